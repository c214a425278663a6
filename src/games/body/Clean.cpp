#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// After each right answer a sponge washes another dirty face.
namespace Quillo::Games {

class CleanControlPanelActor : public MascotPanelActor {
    void TidyUp() override {
        MascotPanelActor::TidyUp();
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
    }
};

class CleanMachineActor : public MachineActor {
public:
    Ref<SceneObject> canvasZoomedOut;            // everybody, dirty in the beginning and clean in the end
    std::vector<Ref<Engine::Animator>> closeUps; // their faces, one for each answer, with a state "Wash"
    Ref<AudioSource> player;
    Recording rubbingClip;
    Recording sparkleClip;

    Routine Reset() override {
        if (std::exchange(isBeginning, false)) co_await Seconds(2);
        Hide(canvasZoomedOut);
        for (std::size_t i = 0; i < closeUps.size(); ++i) Show(closeUps[i]->object, i == count);
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        if (count == closeUps.size()) co_return;
        StartClip(*player, rubbingClip);
        co_await ShowState(closeUps[count++], "Wash");
        co_await PlayOn(*player, sparkleClip, true);
    }

    Routine AnimateFinish() override {
        for (const auto& face : closeUps) Hide(face->object);
        Show(canvasZoomedOut);
        co_await ShowState(canvasZoomedOut->Get<Engine::Animator>(), "Shine");
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {player}; }
    std::vector<Ref<Engine::Animator>> Movements() const override { return closeUps; }

private:
    bool isBeginning = true;
    std::size_t count = 0; // of clean faces
};

COMPONENT(CleanControlPanelActor, MascotPanelActor)
COMPONENT(CleanMachineActor, MachineActor, FIELDS(canvasZoomedOut, closeUps, player, rubbingClip, sparkleClip))

} // namespace Quillo::Games
