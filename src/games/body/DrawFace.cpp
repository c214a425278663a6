#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "games/body/FaceActor.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"
#include "gamescene/panels/NounPanelActor.h"

// The parts of a face.
namespace Quillo::Games {

// A crayon draws what the child chooses.
class BP2LControlPanelActor : public MascotPanelActor {
    void TidyUp() override {
        MascotPanelActor::TidyUp();
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
    }

    Routine AnimateFinish() override {
        quilloActor->TurnOnAllQuillos(false);
        return MascotPanelActor::AnimateFinish();
    }
};

class BP2LMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor; // with the pictures on the paper
    Ref<FaceActor> faceActor;
    Ref<SceneObject> crayon;

    Routine AnimateCorrect(Interaction, Unit unit) override {
        const glm::vec3 place = crayon->transform.LocalPosition();
        nounActor->SaveNoun(unit);
        co_await faceActor->MoveCrayonToFace(nounActor->GetCurrentNounFromList(), crayon);
        crayon->transform.SetLocalPosition(place);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor, faceActor}; }
};

// A hand takes what the child chooses to a face. What is wrong there vanishes before the next question.
class BP2QControlPanelActor : public NounPanelActor {
public:
    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        return ShowWithSetClip(interaction, unit, false);
    }

private:
    void TidyUp() override {
        if (!isFirstQuestion && !correct) StartSetClip();
        NounPanelActor::TidyUp();
    }
};

class BP2QMachineActor : public MachineActor {
public:
    Ref<NarratorActor> narratorActor;
    Ref<PWNounActor> nounPickerActor;
    Ref<PWNounActor> nounPaperActor; // with the pictures on the face, which are hidden until they are chosen
    Ref<SceneObject> finger;
    Ref<Engine::Image> fingerNoun; // what the hand carries

    Routine AnimateCorrect(Interaction, Unit unit) override {
        co_await AnimateFinger(unit);
        co_await nounPickerActor->PlayNounClip(true);
        finger->transform.SetLocalPosition(start);
    }

    Routine AnimateIncorrect(Interaction, Unit unit) override {
        co_await AnimateFinger(unit);
        co_await narratorActor->PlayOnIncorrect(true);
        finger->transform.SetLocalPosition(start);
        wrong = nounPaperActor->currentNoun;
    }

    Routine Reset() override {
        co_await NextFrame();
        Hide(std::exchange(wrong, nullptr));
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {narratorActor, nounPickerActor, nounPaperActor}; }

private:
    Routine AnimateFinger(Unit unit) {
        start = finger->transform.LocalPosition();
        nounPaperActor->SaveNoun(unit);
        co_await MoveTowards(finger, nounPickerActor->currentNoun, 12, {.exactly = true});
        nounPickerActor->TurnOnNoun(false);
        fingerNoun->sprite = nounPickerActor->currentNounPackage->sticker;
        Show(fingerNoun->object);

        co_await MoveTowards(finger, nounPaperActor->currentNoun, 8, {.exactly = true});
        Hide(fingerNoun->object);
        nounPaperActor->TurnOnNoun(true);
    }

    glm::vec3 start{0};
    Ref<SceneObject> wrong;
};

COMPONENT(BP2LControlPanelActor, MascotPanelActor)
COMPONENT(BP2LMachineActor, MachineActor, FIELDS(nounActor, faceActor, crayon))
COMPONENT(BP2QControlPanelActor, NounPanelActor)
COMPONENT(BP2QMachineActor, MachineActor, FIELDS(narratorActor, nounPickerActor, nounPaperActor, finger, fingerNoun))

} // namespace Quillo::Games
