#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"
#include "games/body/BodyActor.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// The parts of the body.
namespace Quillo::Games {

// The chosen mascot flies to its part of the body, which appears out of a cloud of dust in the mascot's colour.
class BP1LControlPanelActor : public ControlPanelActor {
public:
    Ref<Engine::Animator> figure; // when it is complete, its state "Rejoice" is shown; may be left out

private:
    void TidyUp() override {
        StartSetClip();
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        if (correct) quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->TurnOnQuilloOnly(interaction);
        nounActor->SaveNoun(unit);
        co_return;
    }

    Routine AnimateFinish() override {
        nounActor->TurnOnAllNouns(true);
        StartRoutine(ShowState(figure, "Rejoice"));
        co_await narratorActor->PlayOnFinish(false, 4);
    }
};

class BP1LMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<BodyActor> bodyActor;

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await NextFrame();
        const Nouns noun = nounActor->currentNounPackage->token;
        co_await quilloActor->MoveQuilloToPosition(bodyActor->GetBodyPartPosition(noun));

        const Ref<SceneObject> dust = bodyActor->GetDustPlaceholder(noun);
        bodyActor->SetDustColor(*quilloActor, dust);
        co_await bodyActor->PlayBodyRevealingClip(false);
        co_await bodyActor->FadeInDustAndBodyPart(bodyActor->GetBodyPart(noun), dust, LengthOf(bodyActor->bodyClip));
        Hide(dust);
        co_await nounActor->PlayNounClip(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor, bodyActor}; }
};

// The chosen part of the body is shown in a frame.
class BP1QControlPanelActor : public ControlPanelActor {
public:
    Ref<SceneObject> nounHolder; // the frame's picture

private:
    void TidyUp() override {
        if (isFirstQuestion) StartSetClip();
        if (correct) quilloActor->RemoveCurrentQuillo();
        nounActor->TurnOnCanvas(false);
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        Hide(nounHolder);
        ShowOnlyNoun(interaction, unit);
        co_return;
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        nounActor->TurnOnAllNouns(false);
        nounActor->RemoveCurrentNoun(); // what has been found is not asked for again
        nounActor->TurnOnCanvas(true);
        nounActor->ShowStickerOn(nounHolder);
    }
};

class BP1QMachineActor : public MachineActor {
public:
    BP1QMachineActor() { resetSeconds = 1; }
};

COMPONENT(BP1LControlPanelActor, ControlPanelActor, FIELDS(figure))
COMPONENT(BP1LMachineActor, MachineActor, FIELDS(quilloActor, nounActor, bodyActor))
COMPONENT(BP1QControlPanelActor, ControlPanelActor, FIELDS(nounHolder))
COMPONENT(BP1QMachineActor, MachineActor)

} // namespace Quillo::Games
