#include "app/Colors.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Director.h"
#include "engine/motion/Skeleton.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"
#include "framework/interactions/InteractionSources.h"
#include "framework/interactions/TargetMap.h"
#include "framework/resources/SpriteLook.h"
#include "units/words/AssetManagers.h"
#include "units/words/UnitMappingShim.h"

// Phrases that the child builds, whose picture grows with each word.
namespace Quillo::Zorbel {

using Engine::Director;
using Engine::OrderedMap;
using Engine::Skeleton;
using Engine::SpriteRenderer;

// What a word of a phrase changes in the picture.
struct WordInPicture {
    Ref<Skeleton> who;                            // gets the skin that is called like the word
    Ref<Skeleton> does;                           // plays the animation of this name
    Ref<SpriteRenderer> shows;                    // has its picture
    Ref<SpriteRenderer> looks;                    // gets its size or colour
    OrderedMap<std::string, Ref<Director>> plays; // by the words that they are for
};

RECORD(WordInPicture, FIELDS(who, does, shows, looks, plays))

class WrapGameAnimationGenerator : public Component {
public:
    OrderedMap<std::string, std::vector<WordInPicture>> phrases; // by their kinds, such as "noun_verb"
    std::string wrapGameType;                                    // the kind that the child builds
    Ref<IUnitPackageController> words;

    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    void SetWrapGameType(const InputVariable& variable) {
        if (phrases.Find(variable.variableValue)) {
            wrapGameType = variable.variableValue;
        } else {
            Engine::Log::Warning("{} knows no phrase \"{}\"", Describe(), variable.variableValue);
        }
    }

    // The first word has the index 0. After the last one another phrase begins.
    void Show(const std::string& id, std::size_t index) {
        const auto* known = phrases.Find(wrapGameType);
        if (!known) throw std::runtime_error(fmt::format("{} knows no phrase \"{}\"", Describe(), wrapGameType));
        const std::vector<WordInPicture>& phrase = *known;
        if (index % phrase.size() == 0) ResetWrapController();
        const Ref<AtomicUnitPackage> word = words->GetPackage(mapping->FindWord(id));
        if (!word) throw std::runtime_error(fmt::format("{} knows no word \"{}\"", Describe(), id));

        const WordInPicture& part = phrase[index % phrase.size()];
        const std::string name = word->String();
        if (part.who) Appear(*part.who)->SetSkin(name);
        if (part.does) Appear(*part.does)->SetAnimation(name);
        if (part.shows) Appear(*part.shows)->sprite = word->sticker;
        if (part.looks) Dress(*Appear(*part.looks), *word);
        if (const auto* director = part.plays.Find(name)) Appear(**director)->Play();
    }

    // An empty picture.
    void ResetWrapController() {
        for (const Ref<SceneObject>& each : std::exchange(shown, {})) each->SetActive(false);
        for (const auto& [picture, look] : std::exchange(dressed, {})) look.ApplyTo(*picture);
    }

private:
    template <class Part>
    Part* Appear(Part& part) {
        part.object->SetActive(true);
        shown.push_back(part.object);
        return &part;
    }

    void Dress(SpriteRenderer& picture, const AtomicUnitPackage& word) {
        static const OrderedMap<Adjectives, float> sizes{
            {Adjectives::Tiny, 0.3f}, {Adjectives::Small, 0.5f}, {Adjectives::Big, 1.3f}, {Adjectives::Huge, 1.6f}};
        const Unit unit = word.Unit();
        const auto* adjective = unit.As<Adjective>();
        if (!adjective) return;
        dressed.emplace_back(&picture, SpriteLook::Of(picture));
        Engine::Transform& place = picture.object->transform;
        if (const float* size = sizes.Find(adjective->token)) place.SetLocalScale(place.LocalScale() * *size);
        if (const auto colour = Colors::GetColor(adjective->token)) picture.colour = *colour;
    }

    std::vector<Ref<SceneObject>> shown;
    std::vector<std::pair<Ref<SpriteRenderer>, SpriteLook>> dressed; // and how they looked before
    Ref<UnitMappingShim> mapping;
};

COMPONENT(WrapGameAnimationGenerator, Component,
          FIELDS(phrases, wrapGameType, words) OPERATIONS(SetWrapGameType, ResetWrapController))

// Shows the word that the child has chosen.
class PassFetchedObjectToWrapControllerBlock : public CommandBlock {
public:
    Ref<WrapGameAnimationGenerator> wrapAnimGenerator;
    InteractionControllerProperty collectionConfig;
    InteractionSources option = InteractionSources::LastInteraction;
    StoredObjectProperty mapperConfig;

    void Run() override {
        const Ref<InteractionCollectionController> controller = collectionConfig.Fetch(store);
        const Interaction chosen = InteractionOf(*controller, option, 0);
        const std::string* word = mapperConfig.Fetch<TargetMap>(store)->Find(chosen);
        if (!word) throw std::runtime_error(fmt::format("No such interaction ({}) in mapper", chosen.Text()));
        wrapAnimGenerator->Show(*word, static_cast<std::size_t>(controller->Collection().PreviousLayerIndex()));
    }
};

COMPONENT(PassFetchedObjectToWrapControllerBlock, CommandBlock,
          FIELDS(wrapAnimGenerator, collectionConfig, option, mapperConfig))

} // namespace Quillo::Zorbel
