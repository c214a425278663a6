#include "engine/scene/ClassTable.h"
#include "games/space/Blinds.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// The windows of a spaceship, with a blind each. When the child has found the right one its blind goes up, the others
// close, and the ship flies there: before the next question, what was found is seen large.
namespace Quillo::Games {

class UniverseCheckControlPanelActor : public ControlPanelActor {
public:
    Ref<BlindsDirector> blindsDirector;

    Routine Set(Interactions available, Units units) override {
        co_await NextFrame();
        Invite(available, units);
        nounActor->TurnOnAllNouns(true);
        if (isFirstQuestion) {
            co_await blindsDirector->DropAllBlinds();
            co_await narratorActor->PlayOnSet(true);
        } else {
            if (correct) {
                nounActor->RemoveCurrentNoun();
                quilloActor->RemoveCurrentQuillo();
            }
            co_await blindsDirector->DropAllBlinds();
            co_await blindsDirector->OpenAllBlinds();
            StartSetClip();
        }
        isFirstQuestion = false;
        ShowAll();
    }

    Routine AnimateFinish() override { co_await NextFrame(); }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {quilloActor, nounActor, narratorActor, blindsDirector};
    }

private:
    void Deal(const Interactions& available, const Units& units) override {
        ControlPanelActor::Deal(available, units);
        for (std::size_t i = 0; i < nounActor->nouns.size(); ++i) {
            const auto word = GetOn<SingleNoun>(nounActor->nouns[i]);
            if (word) blindsDirector->blindsActors.at(i)->AttachNounToBlind(word->noun);
        }
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        ShowOnlyNoun(interaction, unit);
        co_return;
    }
};

class UniverseCheckMachineActor : public MachineActor {
public:
    Ref<PWNounActor> spaceshipNounActor; // that of the panel
    Ref<PWNounActor> zoomedInNounActor;
    Ref<BlindsDirector> blindsDirector;
    Ref<NarratorActor> narratorActor;

    Routine Reset() override {
        co_await NextFrame();
        if (correct) co_await ViewZoomedInNoun();
    }

    Routine AnimateCorrect(Interaction, Unit unit) override {
        correct = true;
        zoomedInNounActor->SetNounsToObjects({unit});
        const Nouns noun = spaceshipNounActor->currentNounPackage->token;
        co_await blindsDirector->CloseBlindsBut(noun);
        co_await blindsDirector->RaiseNounBlind(noun);
    }

    Routine AnimateIncorrect(Interaction, Unit unit) override {
        correct = false;
        zoomedInNounActor->SetNounsToObjects({unit});
        co_return;
    }

    Routine AnimateFinish() override {
        co_await ViewZoomedInNoun();
        co_await narratorActor->PlayOnFinish(false, 2);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {spaceshipNounActor, blindsDirector}; }

private:
    Routine ViewZoomedInNoun() {
        zoomedInNounActor->TurnOnCanvas(true);
        co_await Rest(1);
        co_await spaceshipNounActor->PlayNounClip(true);
        co_await Rest(1);
        zoomedInNounActor->TurnOnCanvas(false);
        spaceshipNounActor->TurnOnCanvas(true);
    }

    bool correct = false; // the last answer
};

COMPONENT(UniverseCheckControlPanelActor, ControlPanelActor, FIELDS(blindsDirector))
COMPONENT(UniverseCheckMachineActor, MachineActor,
          FIELDS(spaceshipNounActor, zoomedInNounActor, blindsDirector, narratorActor))

} // namespace Quillo::Games
