#include "animation/acting/Clips.h"
#include "app/Lists.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"
#include "units/words/IconDirectories.h"

// Animals live in a bush. At first they come up one after the other, and can be heard. Then the child calls them: each
// jumps, and the one that was asked for leaves with its mascot. A card with its picture stays into the next question.
namespace Quillo::Games {

using Directories::AnimalStatesDirectory;

class JackInTheBushControlPanelActor : public ControlPanelActor {
public:
    Ref<AnimalStatesDirectory> animalStatesDirectory; // whatever isn't in there looks the same all the time

    Routine Set(Interactions available, Units units) override {
        const bool isBeginning = isFirstQuestion;
        co_await ControlPanelActor::Set(available, units);
        if (isBeginning) co_await IntroduceAnimals(units);
        StartSetClip();
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        co_await nounActor->PlayNounClip(false);
        co_await AnimateJumpingAnimal();
    }

    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateIncorrect(interaction, unit);
        co_await AnimateJumpingAnimal();
    }

    Routine AnimateFinish() override { co_await NextFrame(); } // it is the machine's turn

private:
    using Pose = AnimalStatesDirectory::Sprite (AnimalStatesDirectory::*)(Nouns) const;
    static constexpr Pose Idle = &AnimalStatesDirectory::ConvertNounToIdleSprite;
    static constexpr Pose Hiding = &AnimalStatesDirectory::ConvertNounToHidingSprite;
    static constexpr Pose Jumping = &AnimalStatesDirectory::ConvertNounToJumpingSprite;

    Routine IntroduceAnimals(Units units) {
        quilloActor->TurnOnAllQuillos(false);
        nounActor->TurnOnAllNouns(false);
        Engine::RoutineHandle sinking;
        // By chance, or their order would be that of the questions.
        for (const Unit& unit : Utilities::Randomise(units)) {
            nounActor->ActivateNoun(unit);
            ActivateState(Idle);
            co_await Move("Rise");
            const Engine::RoutineHandle call = StartRoutine(nounActor->PlayNounAssociatedClip(true));
            co_await Seconds(1);
            co_await call; // some take longer
            ActivateState(Hiding);
            sinking = StartRoutine(Move("Sink")); // while the next one comes up
        }
        co_await sinking;
        quilloActor->TurnOnAllQuillos(true);
    }

    void TidyUp() override {
        if (isFirstQuestion) return;
        if (correct) {
            nounActor->TurnOnNoun(false); // it fades
            nounActor->StayWith(nounActor->object);
            quilloActor->RemoveCurrentQuillo();
        } else {
            ActivateState(Hiding);
        }
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        ShowOnlyNoun(interaction, unit);
        co_return;
    }

    Routine AnimateJumpingAnimal() {
        ActivateState(Jumping);
        co_await Move("Jump");
        ActivateState(Idle);
        co_await Seconds(1);
    }

    // Of the current animal, unless that has left.
    void ActivateState(Pose pose) const {
        const auto picture = GetOn<Engine::Image>(nounActor->currentNoun);
        if (!picture) return;
        const AnimalStatesDirectory::Sprite look = (*animalStatesDirectory.*pose)(nounActor->currentNounPackage->token);
        picture->sprite = look ? look : nounActor->currentNounPackage->sticker;
    }
    Routine Move(std::string movement) const {
        return ShowState(GetOn<Engine::Animator>(nounActor->currentNoun), movement);
    }
};

class JackInTheBushMachineActor : public MachineActor {
public:
    Ref<PWNounActor> switchNounActor; // its only picture is on the card
    Ref<NarratorActor> narratorActor;

    Routine AnimateCorrect(Interaction, Unit unit) override {
        switchNounActor->SetNounsToObjects({unit});
        switchNounActor->SaveNoun(unit);
        switchNounActor->TurnOnCanvas(true);
        isCardShown = true;
        co_await NextFrame();
    }

    Routine Reset() override {
        if (std::exchange(isCardShown, false)) {
            co_await LookAtCard();
            switchNounActor->TurnOnCanvas(false);
        }
        co_await NextFrame();
    }

    Routine AnimateFinish() override {
        co_await LookAtCard();
        co_await narratorActor->PlayOnFinish(false, 2);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {switchNounActor}; }

private:
    // As long as its word takes, and a moment.
    Routine LookAtCard() const {
        const Ref<NounPackage> package = switchNounActor->currentNounPackage;
        co_await Seconds((package ? LengthOf(package->AudioClip()) : 0) + 0.5f);
    }

    bool isCardShown = false;
};

COMPONENT(JackInTheBushControlPanelActor, ControlPanelActor, FIELDS(animalStatesDirectory))
COMPONENT(JackInTheBushMachineActor, MachineActor, FIELDS(switchNounActor, narratorActor))

} // namespace Quillo::Games
