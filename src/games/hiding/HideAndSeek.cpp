#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// Hide and seek: each mascot knows where somebody hides. Whoever is found comes out and stays until the next question.
namespace Quillo::Games {

class HideAndSeekControlPanelActor : public ControlPanelActor {
public:
    Routine AnimateFinish() override { co_await narratorActor->PlayOnFinish(false, 3); }

private:
    void TidyUp() override {
        if (isFirstQuestion) StartSetClip();
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        ShowOnlyNoun(interaction, unit);
        quilloActor->ToggleCanvasMaskFade(false);
        guardianActor->React(correct);
        co_return;
    }
};

class HideAndSeekMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> canvasForeground;
    Ref<Engine::Image> foregroundPerson;

    Routine Reset() override {
        co_await NextFrame();
        Hide(canvasForeground);
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await NextFrame();
        quilloActor->RemoveCurrentQuilloHolder();
        nounActor->RemoveCurrentNoun();
        foregroundPerson->sprite = nounActor->currentNounPackage->sticker;
        Show(canvasForeground);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor}; }
};

COMPONENT(HideAndSeekControlPanelActor, ControlPanelActor)
COMPONENT(HideAndSeekMachineActor, MachineActor, FIELDS(quilloActor, nounActor, canvasForeground, foregroundPerson))

} // namespace Quillo::Games
