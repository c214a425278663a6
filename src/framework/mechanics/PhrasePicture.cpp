/*
 * Turns each word of a phrase into a change of the picture: a character, an animation, a thing, a
 * size, a colour or a time line. One block sets the kind of phrase from the store, and another
 * passes on each chosen word with its index. HandleInputString then looks up the steps for that
 * kind and index and runs them in order with the word's common id. Later steps build on what
 * earlier ones left, such as the thing shown, the time line last played and the object last
 * copied, so words must come in the order of the phrase. ResetWrapController stops and removes
 * such leftovers before the next phrase.
 */
#include <algorithm>

#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Director.h"
#include "engine/motion/Skeleton.h"
#include "engine/scene/Copy.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"
#include "framework/core/StoreComponent.h"
#include "framework/interactions/InteractionSources.h"
#include "framework/interactions/TargetMap.h"
#include "framework/mechanics/PhraseWords.h"
#include "framework/resources/AssetRequest.h"
#include "units/words/UnitMappingShim.h"

// Phrases that the child builds, whose picture grows with each word.
namespace Quillo::Zorbel {

using Engine::Director;
using Engine::Skeleton;
using Engine::SpriteRenderer;

class WrapGameAnimationGenerator : public StoreComponent {
public:
    std::string wrapGameType; // the kind of phrase that the child builds, such as "noun_verb"
    bool startsAgain = false; // after the last word comes the first of another phrase; otherwise nothing more
    // Most steps work on this character; secondSpine is only given a skin and shown, as the second
    // word of "noun_quilloNoun_verb".
    Ref<Skeleton> finalSpine;
    Ref<Skeleton> secondSpine;
    bool loopAnims = true;
    Ref<SceneObject> finalSpriteHolder;    // gets the size of the thing
    Ref<SpriteRenderer> finalSprite;       // has its picture and its colour
    Ref<SceneObject> spriteScaleReference; // shows how big it is; may be left out
    Ref<SceneObject> secondSpriteEmpty;    // where another thing is put
    Ref<AssetResourceLoader> spriteLoader;
    Ref<AssetResourceLoader> unpaintedLoader;  // has what a thing looks like before it gets a colour; may be left out
    Ref<AssetResourceLoader> gameObjectLoader; // has the other things
    std::vector<Ref<Director>> playableDirectorList; // found by the names of their objects

    // This has to come before the first word, since HandleInputString uses the mapping without
    // asking whether it is there.
    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    void SetWrapGameType(const std::string& gameType) {
        Engine::Log::Info("Game Type has been set correctly to : {}", gameType);
        wrapGameType = gameType;
    }

    // The first word has the index 0. Kinds that are not known have no picture.
    void HandleInputString(const std::string& input, std::size_t interactionIndex) {
        using Self = WrapGameAnimationGenerator;
        using Step = void (Self::*)(const std::string& id);
        // Each kind has one inner list for each of its words, and all the steps in that list get
        // the same id. In "noun_verb_noun" the verb "uid_eat" has two steps: Act sets the
        // animation "eat" and PlayTimeline plays the time line "eat". Every inner list is reached
        // by its position, so the order must be that of the words.
        static const Engine::OrderedMap<std::string_view, std::vector<std::vector<Step>>> phrases{
            {"noun_adjective", {{&Self::ShowThing}, {&Self::Change}}},
            {"noun_verb", {{&Self::ShowCharacter}, {&Self::Act}}},
            {"humanNoun_verb", {{&Self::ShowCharacter}, {&Self::ActAsHuman}}},
            {"noun_verb_noun", {{&Self::ShowCharacter}, {&Self::Act, &Self::PlayTimeline}, {&Self::ShowThing}}},
            {"verb_preposition_noun", {{&Self::Act}, {&Self::PlayTimeline, &Self::ShowHolder}, {&Self::ShowThing}}},
            {"noun_verb_preposition_noun",
             {{&Self::ShowCharacter}, {&Self::Act}, {&Self::PlayTimeline, &Self::ShowHolder}, {&Self::ShowThing}}},
            {"properNoun_noun_adjective", {{&Self::ShowCharacter}, {&Self::ShowThing}, {&Self::PlayTimeline}}},
            {"noun_noun_preposition", {{&Self::ShowThing}, {&Self::PutThing}, {&Self::BringThingsTogether}}},
            {"quilloNoun_verb_adverb", {{&Self::ShowCharacter}, {&Self::Act}, {&Self::PlayTimeline}}},
            {"noun_quilloNoun_verb",
             {{&Self::ShowThing}, {&Self::ShowSecondCharacter}, {&Self::BringCharactersTogether}}},
        };
        const auto* phrase = phrases.Find(wrapGameType);
        // For "noun_verb", with two words, index 2 is ignored unless startsAgain is set; then 2 %
        // 2 gives 0 and the word is shown as a character again. A kind that isn't in the table
        // ends here quietly, while an unknown word in a known kind mostly fails in ValueIn.
        if (!phrase || (interactionIndex >= phrase->size() && !startsAgain)) return;
        // Lessons may also name a word by its key, and "jump" as "jumping".
        const std::string id = mapping->CommonName(input);
        for (const Step step : (*phrase)[interactionIndex % phrase->size()]) (this->*step)(id);
    }

    // For the next phrase. The scene hides what it doesn't need.
    void ResetWrapController() {
        if (lastPlayedDirector) lastPlayedDirector->Stop();
        if (lastInstantiatedObject) Engine::Destroy(lastInstantiatedObject);
        // If this were kept, ShowThing would start the old time line again as soon as the next
        // phrase shows a thing.
        lastPlayedDirector = nullptr;
    }

private:
    // The result refers to the entry in the map itself, so this is meant for maps that outlive the
    // call, as those of PhraseWords do.
    template <class Map>
    const auto& ValueIn(const Map& values, const std::string& id) const {
        if (const auto* value = values.Find(id)) return *value;
        Fail("{} can't show \"{}\" in a \"{}\"", Describe(), id, wrapGameType);
    }
    template <class T>
    Ref<T> Load(AssetResourceLoader& loader, AssetKinds kind, const std::string& id) const {
        // The loader hands over its result through the store, under the resourceId of the request.
        // Both this method and RemovePaint use the same key, so the result is read out right after
        // loading and not looked up again later.
        const AssetRequest request{.kind = kind, .resourceId = {"part of a phrase"}, .ids = id};
        if (loader.Load(request, *store)) return store->First<T>(request.resourceId);
        Fail("Could not find {} Package for {}", Engine::NameOf(kind), id);
    }

    static void Show(Skeleton& character, std::string_view skin) {
        character.object->SetActive(true);
        character.SetSkin(std::string(skin));
    }
    void ShowCharacter(const std::string& id) { Show(*finalSpine, ValueIn(PhraseWords::skins, id)); }
    void ShowSecondCharacter(const std::string& id) { Show(*secondSpine, ValueIn(PhraseWords::skins, id)); }

    void Animate(std::string_view animation) {
        // In "verb_preposition_noun" the verb comes first and no step has shown the character yet,
        // so it is shown here.
        finalSpine->object->SetActive(true);
        finalSpine->Set(0, std::string(animation), loopAnims);
    }
    void Act(const std::string& id) { Animate(ValueIn(PhraseWords::animations, id)); }
    void ActAsHuman(const std::string& id) { Animate(ValueIn(PhraseWords::humanAnimations, id)); }

    void ShowHolder(const std::string&) { finalSpriteHolder->SetActive(true); }
    void ShowThing(const std::string& id) {
        // RemovePaint needs this id later, when the word at hand is the colour and no longer the
        // thing.
        thing = id;
        Load<SpriteResource>(*spriteLoader, AssetKinds::Sprite, id)->look.ApplyTo(*finalSprite);
        finalSpriteHolder->SetActive(true);
        // In "noun_verb_noun" the verb has already started a time line when the thing arrives. In
        // "properNoun_noun_adjective" the thing comes before the time line, so in a fresh phrase
        // there is nothing to start again.
        if (!lastPlayedDirector) return;
        lastPlayedDirector->Stop(); // what is under way begins anew, with the thing
        lastPlayedDirector->Play();
    }
    // A colour on top of others would be another one.
    void RemovePaint() {
        const AssetRequest request{.resourceId = {"part of a phrase"}, .ids = thing};
        // Unlike in Load, a failure here is no error: the thing then keeps the picture it has.
        if (!unpaintedLoader || !unpaintedLoader->Load(request, *store)) return;
        const SpriteLook& unpainted = store->First<SpriteResource>(request.resourceId)->look;
        finalSprite->sprite = unpainted.sprite.value_or(finalSprite->sprite);
    }
    void Change(const std::string& id) {
        // Sizes are looked up before colours, and a word that is neither changes nothing.
        // "uid_big" sets x and y to 0.7 and keeps z. The scale is replaced, not multiplied, so a
        // second "uid_big" makes no difference.
        if (const float* size = PhraseWords::sizes.Find(id)) {
            Engine::Transform& place = finalSpriteHolder->transform;
            place.SetLocalScale({*size, *size, place.LocalScale().z});
            if (spriteScaleReference) spriteScaleReference->SetActive(true);
        } else if (const Engine::Colour* colour = PhraseWords::colours.Find(id)) {
            RemovePaint();
            finalSprite->colour = *colour;
        }
    }

    void Play(const PhraseWords::Names& timelines, const std::string& id) {
        const std::string_view name = ValueIn(timelines, id);
        const auto found =
            std::ranges::find_if(playableDirectorList, [&](const auto& each) { return each->object->name == name; });
        // A missing word already failed in ValueIn; this failure means that the table names a time
        // line which no object in playableDirectorList has.
        if (found == playableDirectorList.end()) Fail("{} has no time line \"{}\"", Describe(), name);
        // It is remembered so that ShowThing can start it again and ResetWrapController can stop
        // it.
        lastPlayedDirector = *found;
        lastPlayedDirector->Play();
    }
    void PlayTimeline(const std::string& id) {
        // "uid_red" is a colour and also has the time line "properNoun_red", so the unpainted
        // picture is put in before that plays. "uid_big" has only its time line and leaves the
        // picture alone.
        if (PhraseWords::colours.Find(id)) RemovePaint();
        Play(PhraseWords::timelines, id);
    }
    void BringCharactersTogether(const std::string& id) {
        // The words before this one have shown a thing and the second character, but not this one.
        finalSpine->object->SetActive(true);
        Play(PhraseWords::twoCharacterTimelines, id);
    }

    void PutThing(const std::string& id) {
        const auto original = Load<SceneObject>(*gameObjectLoader, AssetKinds::Object, id);
        // The copy is what gets shown and later destroyed; the loaded original is left for further
        // phrases.
        lastInstantiatedObject = Engine::Copy(original, secondSpriteEmpty);
        lastInstantiatedObject->SetActive(true);
    }
    void BringThingsTogether(const std::string& id) {
        // "uid_in" has no entry in twoThingTimelines, so it must be picked out before Play, which
        // would fail on it.
        id == "uid_in" ? PutInside() : Play(PhraseWords::twoThingTimelines, id);
    }
    // Of the first thing only what sticks out of the other one is seen.
    void PutInside() {
        secondSpriteEmpty->transform.SetLocalPosition({0, 0, 0});
        secondSpriteEmpty->transform.SetLocalRotation({0, 0, 0});
        const Ref<SceneObject> inside = lastInstantiatedObject->Child("InsideTransform");
        // The object must bring a child of this name to mark where its inside is. Without it the
        // method ends before the first thing is hidden, so both things stay in view.
        if (!inside) {
            Engine::Log::Warning("Could not find child Object named 'InsideTransform' on instantiated object: {}",
                                 lastInstantiatedObject->Describe());
            return;
        }
        const Ref<SpriteRenderer> picture = Engine::Copy(finalSprite, inside);
        picture->maskInteraction = Engine::MaskInteraction::VisibleInsideMask;
        picture->object->transform.SetLocalPosition({0, 0, 0});
        picture->object->transform.SetLocalRotation({0, 0, 0});
        // With no offset, no turn and a scale of 1, the copied picture takes its place, direction
        // and size from InsideTransform alone.
        picture->object->transform.SetLocalScale({1, 1, 1});
        // The copy now stands for the first thing, which would otherwise be seen twice.
        finalSpriteHolder->SetActive(false);
    }

    std::string thing; // its id
    Ref<Director> lastPlayedDirector;
    Ref<SceneObject> lastInstantiatedObject;
    Ref<UnitMappingShim> mapping;
};

COMPONENT(WrapGameAnimationGenerator, StoreComponent,
          FIELDS(wrapGameType, startsAgain, finalSpine, secondSpine, loopAnims, finalSpriteHolder, finalSprite,
                 spriteScaleReference, secondSpriteEmpty, spriteLoader, unpaintedLoader, gameObjectLoader,
                 playableDirectorList) OPERATIONS(SetWrapGameType, ResetWrapController))

// The lesson decides which kind of phrase the child builds.
class InitialiseWrapConfigBlock : public CommandBlock {
public:
    Ref<WrapGameAnimationGenerator> wrapAnimGenerator;
    StoreKeyProperty storeKeyForStringResource;

    void Run() override {
        // This has to run before the first word of the phrase, because the kind decides what each
        // word does. Until then the generator goes by the wrapGameType it already has.
        wrapAnimGenerator->SetWrapGameType(InputVariable::ValueIn(*store, storeKeyForStringResource));
    }
};

COMPONENT(InitialiseWrapConfigBlock, CommandBlock, FIELDS(wrapAnimGenerator, storeKeyForStringResource))

// Shows the word that the child has chosen.
class PassFetchedObjectToWrapControllerBlock : public CommandBlock {
public:
    Ref<WrapGameAnimationGenerator> wrapAnimGenerator;
    InteractionControllerProperty collectionConfig;
    InteractionSources option = InteractionSources::LastInteraction;
    StoredObjectProperty mapperConfig;

    void Run() override {
        const Ref<InteractionCollectionController> controller = collectionConfig.Fetch(store);
        const int latest = option == InteractionSources::Accepted ? -1 : 0;
        const Interaction chosen = InteractionOf(*controller, option, latest);
        // The map gives the word for the chosen interaction, and the index tells its position in
        // the phrase, where 0 is the first word.
        wrapAnimGenerator->HandleInputString(mapperConfig.Fetch<TargetMap>(store)->TargetOf(chosen),
                                             static_cast<std::size_t>(controller->Collection().PreviousLayerIndex()));
    }
};

COMPONENT(PassFetchedObjectToWrapControllerBlock, CommandBlock,
          FIELDS(wrapAnimGenerator, collectionConfig, option, mapperConfig))

} // namespace Quillo::Zorbel
