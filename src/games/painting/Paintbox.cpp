#include "animation/acting/Clips.h"
#include "animation/acting/Roles.h"
#include "animation/words/VerbActor.h"
#include "app/Colors.h"
#include "app/widgets/MaskFadeController.h"
#include "engine/scene/ClassTable.h"
#include "games/painting/HoopQuilloActor.h"
#include "units/words/AssetManagers.h"
#include "units/words/PhraseAssetManagers.h"

// The child chooses who is in a picture, paints it, and tells it what to do.
namespace Quillo::Prefabs::Paintbox {

using namespace Games;
namespace Log = Engine::Log;

// A row of hoops to choose from.
class PaintboxSwatchesActor : public SwatchesRole {
public:
    std::vector<Ref<HoopQuilloActor>> swatches;
    Ref<QuilloAssetManager> quillos;
    Ref<AtomicUnitAssetManager> unitAssets;
    Ref<UI::MaskFadeController> maskFadeController;

    int NumberOfOptions() const override { return 3; }

    void UpdateOptions(const Interactions& interactions, const Units& units) override {
        if (swatches.size() < interactions.size()) {
            throw std::logic_error(
                fmt::format("Not enough swatches to represent interactions. {} count: {} vs. Interactions count: {}",
                            Kind(), swatches.size(), interactions.size()));
        }
        if (interactions.size() != units.size()) {
            throw std::logic_error(fmt::format(
                "Number of interactions does not equal number of units. Interactions count: {} vs. Units count: {}",
                interactions.size(), units.size()));
        }
        for (std::size_t i = 0; i < swatches.size(); ++i) {
            const bool isNeeded = i < interactions.size();
            if (isNeeded) Fill(*swatches[i], interactions[i], units[i]);
            swatches[i]->object->SetActive(isNeeded);
        }
        for (std::size_t i = 0; i < interactions.size(); ++i)
            swatches[i]->HideAllBut(quillos->GetQuillo(interactions[i]));
        maskFadeController->SetFadeMaskActive(true);
        Log::Info("Update Options:{} {}", interactions.size(), units.size());
    }

    void PickOption(const Interaction& interaction, const Unit& unit) override {
        Log::Info("Pick Option:{} {}", interaction.Text(), unit.UnitValue());
        maskFadeController->SetFadeMaskActive(false);
        const Ref<SceneObject> mascot = quillos->GetQuillo(interaction);
        for (const auto& hoop : swatches) {
            hoop->object->SetActive(mascot && mascot->Parent() == hoop->quilloParent);
        }
    }

protected:
    virtual const char* Kind() const { return "Swatches"; }
    std::vector<Ref<GameActor>> Actors() const override { return {swatches.begin(), swatches.end()}; }

private:
    void Fill(HoopQuilloActor& hoop, const Interaction& interaction, const Unit& unit) const {
        const auto package = unitAssets->GetPackage(unit);
        hoop.SetColor(Colors::GetColor(interaction));
        hoop.SetImage(package ? package->sticker : nullptr);
        hoop.SetQuillo(quillos->GetQuillo(interaction));
    }
};

ENUMERATION(Directions, Up, Down)

// A soap bubble around a mascot, which floats up and down.
class BubbleBurstBubbleActor : public HoopQuilloActor {
public:
    Ref<SceneObject> bubble; // what floats
    Ref<SceneObject> topPosition;
    Ref<SceneObject> bottomPosition;
    float speed = 0;                       // units a second
    Directions direction = Directions::Up; // where it goes first
    Ref<Engine::Animator> movement;        // with "Rise" and "Burst"

    void Activate() {
        Log::Info("Activate");
        StartRoutine(ShowState(movement, "Rise"));
    }
    // To the other end of its way.
    Routine Float() {
        const bool isRising = direction == Directions::Up;
        direction = isRising ? Directions::Down : Directions::Up;
        co_await MoveTowards(bubble, isRising ? topPosition : bottomPosition, speed, {.within = 0.01f});
    }
    Routine Pop() {
        co_await ShowState(movement, "Burst");
        Hide(object);
    }
};

// The bubbles to choose from. The chosen one bursts, and the others go with it.
class BubbleBurstBubblesActor : public PaintboxSwatchesActor {
public:
    std::vector<Ref<BubbleBurstBubbleActor>> bubbles;
    Ref<AudioSource> popping;

    void UpdateOptions(const Interactions& interactions, const Units& units) override {
        PaintboxSwatchesActor::UpdateOptions(interactions, units);
        for (const auto& bubble : bubbles) {
            if (bubble->IsLive()) bubble->Activate();
        }
        if (!floating.IsRunning()) floating = StartRoutine(Float());
    }

    void PickOption(const Interaction& interaction, const Unit& unit) override {
        PaintboxSwatchesActor::PickOption(interaction, unit);
        popping->Play();
        for (const auto& bubble : bubbles) bubble->StartRoutine(bubble->Pop());
    }

protected:
    void OnWake() override { swatches.assign(bubbles.begin(), bubbles.end()); }
    const char* Kind() const override { return "Bubbles"; }
    std::vector<Ref<AudioSource>> Players() const override { return {popping}; }

private:
    // In turn, with a rest in between: what moves all the time costs a lot while the child only thinks.
    Routine Float() {
        for (;; co_await NextFrame()) {
            for (const auto& bubble : bubbles) {
                if (bubble->IsLive()) co_await bubble->Float();
                co_await Rest(2);
            }
        }
    }

    Engine::RoutineHandle floating;
};

// The picture, which grows with each choice. In the end it acts the whole phrase out.
class PaintboxCanvasActor : public CanvasRole {
public:
    Ref<Engine::Rectangle> nounPlaceholder;
    Ref<SceneObject> verbCanvas;
    Ref<NounActor> anyNoun; // stands in for those without an actor of their own
    Ref<NounAssetManager> nounAssets;
    Ref<VerbAssetManager> verbAssets;
    Ref<PhraseAssetManager> phraseAssets;
    Ref<AudioSource> revealPrefab;
    Ref<Engine::Animator> movement; // with "Grow", when the phrase is acted out, and "Shrink"; may be left out

    Routine UpdateCanvas(Interaction interaction, Unit unit) override {
        Log::Info("Update {} {}", interaction.Text(), unit.UnitValue());
        if (const Noun* noun = unit.As<Noun>()) {
            actor = ActorOf(*nounAssets->GetPackage(*noun), anyNoun);
            actor->ChangeColor(Engine::Colour());
            actor->MoveTo(nounPlaceholder);
        } else if (const Adjective* adjective = unit.As<Adjective>()) {
            actor->AdjustForAdjective(*adjective);
        }
        return Reveal();
    }

    void Reset() override {
        Log::Info("Reset");
        if (!verbActor) return;
        Hide(verbActor->object);
        StartRoutine(ShowState(movement, "Shrink"));
    }

    Routine UpdateCanvas(Phrase phrase) override {
        Log::Info("ChangeCanvas Phrase: {}", phrase.UnitValue());
        if (const auto* verb = phrase.As<VerbPhrase>()) {
            Log::Info("Update canvas");
            co_await Reveal();
            co_await ActOut(verb->verb, std::nullopt, false);
        } else if (const auto* nounVerb = phrase.As<NounVerbPhrase>()) {
            co_await ActOut(nounVerb->verb, nounVerb->noun, NounIsObject<NounVerbPhrasePackage>(phrase));
        } else if (const auto* all = phrase.As<NounAdjectiveVerbPhrase>()) {
            Log::Info("ChangeCanvas NounAdjectiveVerbPhrase: {}", phrase.UnitValue());
            co_await ActOut(all->verb, all->noun, NounIsObject<NounAdjectiveVerbPhrasePackage>(phrase));
        }
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {revealPrefab}; }
    std::vector<Ref<GameActor>> Actors() const override { return {actor, verbActor}; }

private:
    Routine Reveal() {
        revealPrefab->Play();
        co_await Seconds(LengthOf(revealPrefab->clip));
    }

    Routine ActOut(std::optional<Verb> verb, std::optional<Noun> noun, bool nounIsObject) {
        const auto package = verb ? verbAssets->GetPackage(*verb) : nullptr;
        verbActor = package ? GetOn<VerbActor>(package->actor) : nullptr;
        if (!verbActor) co_return;
        verbActor->Reset();
        if (noun) {
            if (nounIsObject) Log::Info("Noun is object");
            actor = ActorOf(*nounAssets->GetPackage(*noun), anyNoun);
            nounIsObject ? verbActor->AcceptObject(actor) : verbActor->AcceptSubject(actor);
        }
        verbActor->MoveTo(verbCanvas);
        StartRoutine(ShowState(movement, "Grow"));
        co_await verbActor->Animate();
    }

    template <class Package>
    bool NounIsObject(const Phrase& phrase) const {
        const auto package = phraseAssets->GetPackage(phrase);
        const auto kind = package ? package->object->Get<Package>() : nullptr;
        return kind && kind->nounIsObject;
    }

    Ref<NounActor> actor;
    Ref<VerbActor> verbActor;
};

COMPONENT(PaintboxSwatchesActor, SwatchesRole, FIELDS(swatches, quillos, unitAssets, maskFadeController))
COMPONENT(BubbleBurstBubbleActor, HoopQuilloActor,
          FIELDS(bubble, topPosition, bottomPosition, speed, direction, movement))
COMPONENT(BubbleBurstBubblesActor, PaintboxSwatchesActor, FIELDS(bubbles, popping))
COMPONENT(PaintboxCanvasActor, CanvasRole,
          FIELDS(nounPlaceholder, verbCanvas, anyNoun, nounAssets, verbAssets, phraseAssets, revealPrefab, movement))

} // namespace Quillo::Prefabs::Paintbox
