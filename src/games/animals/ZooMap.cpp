#include "animation/acting/Clips.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// The guardian looks for animals on the map of a zoo. The right one comes for a photo of the two.
namespace Quillo::Games {

class AnimalsNewQuestionControlPanelActor : public ControlPanelActor {
public:
    Ref<SceneObject> initialMap;  // seen for a moment before the first question
    Ref<SceneObject> questionMap; // with all that can be tapped
    Ref<SceneObject> selfie;

    Routine Set(Interactions available, Units units) override {
        if (isFirstQuestion) {
            Hide(questionMap);
            co_await Rest(2);
            Hide(initialMap);
            Show(questionMap);
        }
        co_await ControlPanelActor::Set(available, units);
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        quilloActor->RemoveCurrentQuilloHolder();
    }

private:
    void TidyUp() override {
        Hide(selfie);
        if (!isFirstQuestion) nounActor->ResetNounPosition();
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->TurnOnQuilloOnly(interaction);
        nounActor->SaveNoun(unit);
        nounActor->SaveNounPosition();
        guardianActor->React(correct);
        co_return;
    }
};

class AnimalsQuestionSelfieActor : public GameActor {
public:
    Ref<SceneObject> canvasSelfie;
    Ref<Engine::Image> selfieAnimal;
    Ref<Engine::Image> selfieWhiteBackground; // the flash
    Ref<AudioSource> selfiePlayer;
    Recording cameraFlash;

    Routine CameraSnapshot(Ref<NounPackage> animal) {
        if (animal) selfieAnimal->sprite = animal->sticker;
        Show(canvasSelfie);
        Show(selfieWhiteBackground->object);
        co_await PlayOn(*selfiePlayer, cameraFlash, false);
        selfieWhiteBackground->FadeTo(0, LengthOf(cameraFlash));
        co_await Rest(LengthOf(cameraFlash));
        Hide(selfieWhiteBackground->object);
        selfieWhiteBackground->FadeTo(1, 0);
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {selfiePlayer}; }
};

class AnimalsNewQuestionMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<AnimalsQuestionSelfieActor> selfieActor;

    Routine AnimateCorrect(Interaction, Unit) override {
        StartRoutine(nounActor->MoveNounToPosition());
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await nounActor->PlayNounClip(true);
        co_await nounActor->NounIsAnimating();
        co_await Rest(0.5f);
        co_await selfieActor->CameraSnapshot(nounActor->currentNounPackage);
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        StartRoutine(nounActor->MoveNounToPosition());
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await nounActor->NounIsAnimating();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor, selfieActor}; }
};

COMPONENT(AnimalsNewQuestionControlPanelActor, ControlPanelActor, FIELDS(initialMap, questionMap, selfie))
COMPONENT(AnimalsQuestionSelfieActor, GameActor,
          FIELDS(canvasSelfie, selfieAnimal, selfieWhiteBackground, selfiePlayer, cameraFlash))
COMPONENT(AnimalsNewQuestionMachineActor, MachineActor, FIELDS(nounActor, selfieActor))

} // namespace Quillo::Games
