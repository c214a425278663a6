/*
 * Stages one throw per question, with the asked colour deciding who is on stage. Set has to come
 * first: it keeps the colour in asked, shows one of the two players and fills in the sticker.
 * Highlight then brings out the mascot of that colour, and AnimateCorrect hides it and lets the
 * player throw.
 */
#include "animation/acting/Roles.h"
#include "animation/characters/BobActor.h"
#include "app/Colors.h"
#include "app/scenes/SceneHelpers.h"
#include "app/widgets/MaskFadeController.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "units/words/AssetManagers.h"

// With each ball that goes through the hoop the child earns a word. In the end the words make a phrase.
namespace Quillo::Prefabs::Basketball {

using namespace Games;

class BasketballSpotlightActor : public SpotlightRole {
public:
    Ref<QuilloAssetManager> quillos;
    Ref<AtomicUnitAssetManager> assets;
    std::vector<Ref<Engine::Visual>> inItsColour; // as the mascot of the word
    Ref<Engine::Image> stickerHolder;             // shows the word
    Ref<BobActor> dot;                            // throws for the yellow mascot
    Ref<BobActor> otto;                           // and for the red one
    Ref<SceneObject> quilloPlaceholder;           // where the mascot waits
    // One list serves both players, as they throw at the same hoop with the same animator.
    std::vector<BobActor::Step> steps;            // of a throw
    Ref<Engine::Animator> basketball;             // with their states, and "Ready"
    Ref<AudioSource> incorrectVerbChosen;
    Ref<UI::MaskFadeController> maskFadeController;

    void Set(const Interactions& acceptable, const Interactions& available, const Units& units) override {
        // The checks come before anything on stage is changed, and front() below needs at least
        // one element.
        if (acceptable.size() != 1) throw std::logic_error("Basketball only supports 1 acceptable interaction");
        const auto isFound = [&](QuilloColors mascot) {
            return acceptable.front() == QuilloInteraction{.color = mascot};
        };
        // For a yellow question this is true, so dot is shown and otto hidden. Since other colours
        // throw below, false can only mean red from there on.
        const bool isYellow = isFound(QuilloColors::Yellow);
        if (!isYellow && !isFound(QuilloColors::Red)) {
            throw std::logic_error("Only accept Yellow and Red interactions");
        }
        Engine::Log::Info("{}", isYellow ? "Yellow" : "Red");
        asked = acceptable.front();
        Show(dot->object, isYellow);
        Show(otto->object, !isYellow);
        // Only the hue changes: each visual keeps its own alpha, so a half transparent one stays
        // so.
        for (const auto& visual : inItsColour) visual->colour = Colors::GetColor(asked).WithAlpha(visual->colour.alpha);

        StartRoutine(ShowState(basketball, "Ready"));

        const auto package = assets->GetPackage(WordOf(asked, available, units));
        // A word without a package clears the sticker, so that the one from the last question
        // doesn't stay.
        stickerHolder->sprite = package ? package->sticker : nullptr;
        maskFadeController->SetFadeMaskActive(true);
    }

    Routine Highlight() override {
        co_await Seconds(0.5f);
        const Ref<SceneObject> mascot = quillos->GetQuillo(asked);
        // Without a mascot for this colour the routine ends here, and the placeholder stays as it
        // is.
        if (!mascot) co_return;
        Utilities::MoveToParentAndStretch(*mascot->Get<Engine::Rectangle>(), quilloPlaceholder);
        Show(mascot);
    }

    Routine AnimateCorrect(Interaction interaction, Unit) override {
        maskFadeController->SetFadeMaskActive(false);
        Hide(quillos->GetQuillo(interaction));
        // Set has left just one of the two shown, so whether dot is live tells who throws. Idle
        // has to wait for the end of the throw, or it would cut into the steps.
        const Ref<BobActor> player = dot->IsLive() ? dot : otto;
        co_await player->ActOut(steps, basketball, nullptr);
        player->Idle();
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        incorrectVerbChosen->Play();
        co_return;
    }

    Routine AnimateFinish() override { co_return; }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {incorrectVerbChosen}; }
    std::vector<Ref<GameActor>> Actors() const override { return {dot, otto}; }

private:
    // Kept because Highlight gets no arguments.
    Interaction asked;
};

COMPONENT(BasketballSpotlightActor, SpotlightRole,
          FIELDS(quillos, assets, inItsColour, stickerHolder, dot, otto, quilloPlaceholder, steps, basketball,
                 incorrectVerbChosen, maskFadeController))

} // namespace Quillo::Prefabs::Basketball
