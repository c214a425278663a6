#include "animation/Clips.h"
#include "animation/Roles.h"
#include "animation/VerbActor.h"
#include "app/Colors.h"
#include "app/widgets/MaskFadeController.h"
#include "engine/scene/ClassTable.h"
#include "games/painting/HoopQuilloActor.h"
#include "units/AssetManagers.h"
#include "units/PhraseAssetManagers.h"

// The child chooses who is in a picture, paints it, and tells it what to do.
namespace Quillo::Prefabs::Paintbox {

using namespace Games;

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
            throw std::logic_error(fmt::format(
                "Not enough swatches to represent interactions. Swatches count: {} vs. Interactions count: {}",
                swatches.size(), interactions.size()));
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
        maskFadeController->SetFadeMaskActive(true);
    }

    void PickOption(const Interaction& interaction, const Unit&) override {
        maskFadeController->SetFadeMaskActive(false);
        const Ref<SceneObject> mascot = quillos->GetQuillo(interaction);
        for (const auto& hoop : swatches) {
            hoop->object->SetActive(mascot && mascot->Parent() == hoop->quilloParent);
        }
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {swatches.begin(), swatches.end()}; }

private:
    void Fill(HoopQuilloActor& hoop, const Interaction& interaction, const Unit& unit) const {
        const auto package = unitAssets->GetPackage(unit);
        hoop.SetColor(Colors::GetColor(interaction));
        hoop.SetImage(package ? package->sticker : nullptr);
        hoop.SetQuillo(quillos->GetQuillo(interaction));
    }
};

// The picture, which grows with each choice.
class PaintboxCanvasActor : public CanvasRole {
public:
    Ref<Engine::Rectangle> nounPlaceholder;
    Ref<SceneObject> verbCanvas;
    Ref<NounAssetManager> nounAssets;
    Ref<VerbAssetManager> verbAssets;
    Ref<PhraseAssetManager> phraseAssets;
    Ref<AudioSource> revealPrefab;

    Routine UpdateCanvas(Interaction, Unit unit) override {
        if (const Noun* noun = unit.As<Noun>()) {
            actor = GetOn<NounActor>(nounAssets->GetPackage(*noun)->actor);
            actor->ChangeColor(Engine::Colour());
            actor->MoveTo(nounPlaceholder);
        } else if (const Adjective* adjective = unit.As<Adjective>()) {
            actor->AdjustForAdjective(*adjective);
        }
        revealPrefab->Play();
        co_await Seconds(LengthOf(revealPrefab->clip));
    }

    void Reset() override {}

    Routine UpdateCanvas(Phrase phrase) override {
        const auto* sentence = phrase.As<NounAdjectiveVerbPhrase>();
        if (!sentence || !sentence->verb) co_return;
        verbActor = GetOn<VerbActor>(verbAssets->GetPackage(*sentence->verb)->actor);
        const auto package = phraseAssets->GetPackage(phrase);
        const auto kind = package ? package->object->Get<NounAdjectiveVerbPhrasePackage>() : nullptr;
        if (kind && kind->nounIsObject) {
            verbActor->AcceptObject(actor);
        } else {
            verbActor->AcceptSubject(actor);
        }
        verbActor->MoveTo(verbCanvas);
        co_await verbActor->Animate();
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {revealPrefab}; }
    std::vector<Ref<GameActor>> Actors() const override { return {actor, verbActor}; }

private:
    Ref<NounActor> actor;
    Ref<VerbActor> verbActor;
};

COMPONENT(PaintboxSwatchesActor, SwatchesRole, FIELDS(swatches, quillos, unitAssets, maskFadeController))
COMPONENT(PaintboxCanvasActor, CanvasRole,
          FIELDS(nounPlaceholder, verbCanvas, nounAssets, verbAssets, phraseAssets, revealPrefab))

} // namespace Quillo::Prefabs::Paintbox
