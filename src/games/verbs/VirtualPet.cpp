/*
 * Lets the child guess among shuffled choices, while Bob reacts to the answer. For each question
 * the panel's Set lays out what isn't in done yet, ActivateInput turns the fade mask on, and
 * either answer turns it off and hides the choices. Only a right answer adds to done, so a wrong
 * guess is offered again. The machine holds no state of its own and hands the acting to Bob.
 */
#include "animation/acting/Roles.h"
#include "animation/characters/BobActor.h"
#include "app/Lists.h"
#include "app/widgets/MaskFadeController.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "games/painting/HoopQuilloActor.h"

// Bob wants to do something, and the child finds out what. Then he does it.
namespace Quillo::Prefabs::VirtualPet {

using namespace Games;

// What he could do, each time in another order. What he has done already is left out.
class VirtualPetControlPanelActor : public ControlPanelRole {
public:
    Ref<SwatchesRole> actors;
    Ref<AudioSource> popPlayer;
    Ref<UI::MaskFadeController> canvasMaskFade;

    Routine Set(Interactions available, Units units) override {
        const std::size_t hoops =
            actors->object->GetBelow<Paintbox::HoopQuilloActor>(Engine::SceneObject::Which::All).size();
        // Checked until the first right answer, against the longer of the two lists: 4 hoops with
        // 5 interactions throw, even if there are only 4 units.
        if (done.empty() && hoops < std::max(available.size(), units.size())) {
            throw std::logic_error(
                fmt::format("Too many available({} or units{} to map to virtual pet control panel ({})",
                            available.size(), units.size(), hoops));
        }
        std::vector<std::pair<Interaction, Unit>> choices;
        for (std::size_t i = 0; i < available.size(); ++i) {
            // Interactions and units belong together by index. A choice that isn't done but has no
            // unit makes at() throw, while surplus units are dropped.
            if (std::ranges::find(done, available[i]) == done.end()) choices.emplace_back(available[i], units.at(i));
        }
        // Pairs are shuffled, not the two lists, so each interaction keeps its unit. With A, B and
        // C available and B done, the hoops may get C, A with the units of C and A.
        Utilities::Shuffle(choices);
        available.clear();
        units.clear();
        for (const auto& [interaction, unit] : choices) {
            available.push_back(interaction);
            units.push_back(unit);
        }
        // Needed each time, since the last answer has hidden them.
        Show(actors->object);
        actors->UpdateOptions(available, units);
        canvasMaskFade->SetFadeMaskActive(false);
        popPlayer->Play();
        co_await Seconds(1);
    }

    Routine ActivateInput() override {
        canvasMaskFade->SetFadeMaskActive(true);
        co_return;
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        // Noted before the panel is cleared, so the next Set already leaves it out.
        done.push_back(interaction);
        return AnimateIncorrect(interaction, unit);
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        canvasMaskFade->SetFadeMaskActive(false);
        Hide(actors->object);
        co_return;
    }

    Routine AnimateFinish() override { co_return; }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {popPlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {actors}; }

private:
    // Grows by one with each right answer and is not emptied here, so it lasts as long as the
    // panel.
    Interactions done;
};

class VirtualPetMachineActor : public MachineRole {
public:
    Ref<BobActor> bob;
    Ref<AudioSource> celebration;

    Routine Reset() override {
        bob->Idle();
        co_return;
    }

    // Only checks the question; nothing on stage has to be prepared for it.
    Routine Set(Interactions acceptable, Units units) override {
        if (acceptable.size() != 1 || units.size() != 1) {
            throw std::logic_error("VirtualPet only supports 1 acceptable response");
        }
        co_return;
    }

    Routine AnimateCorrect(Interaction, Unit) override { return bob->BeHappy(); }
    Routine AnimateIncorrect(Interaction, Unit) override { return bob->BeSad(); }

    Routine AnimateFinish() override {
        celebration->Play();
        // A fixed wait, whatever the length of the sound.
        co_await Seconds(2);
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {celebration}; }
    std::vector<Ref<GameActor>> Actors() const override { return {bob}; }
};

// What somebody thinks of. The scene sets the picture, and lets the bubble appear.
class ThoughtBubbleActor : public GameActor {
public:
    SceneObjects bubbles;
    Ref<Engine::Image> stickerHolder;

    void Set(Engine::Asset<Engine::Sprite> sprite) { stickerHolder->sprite = std::move(sprite); }
    // All bubbles come on in one go, in the order of the list. The picture isn't touched, so Set
    // should come before.
    Routine Animate() {
        for (SceneObject& bubble : Present(bubbles)) {
            Engine::Log::Info("Turning on bubbles");
            bubble.SetActive(true);
        }
        // Nothing is awaited here, and this is what makes the function a coroutine.
        co_return;
    }
};

COMPONENT(VirtualPetControlPanelActor, ControlPanelRole, FIELDS(actors, popPlayer, canvasMaskFade))
COMPONENT(VirtualPetMachineActor, MachineRole, FIELDS(bob, celebration))
COMPONENT(ThoughtBubbleActor, GameActor, FIELDS(bubbles, stickerHolder) OPERATIONS(Set, Animate))

} // namespace Quillo::Prefabs::VirtualPet
