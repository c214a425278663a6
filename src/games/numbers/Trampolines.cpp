#include "animation/acting/Clips.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "games/home/HoppingMachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The mascot bounces from trampoline to trampoline, and at each the number is seen and heard.
namespace Quillo::Games {

class NumbersTrampolineControlPanelActor : public MascotPanelActor {};

class NumbersTrampolineMachineActor : public HoppingMachineActor {
public:
    SceneObjects trampolines;
    SceneObjects seats; // taken in this order
    Ref<SceneObject> number;
    Recording boing;

    Routine AnimateCorrect(Interaction, Unit) override {
        const Ref<SceneObject> seat = Utilities::ItemAt(seats, position);
        co_await JumpOffTo(Utilities::ItemAt(trampolines, 0));
        nounActor->TurnOnNoun(false);
        nounActor->ShowStickerOn(number);
        for (std::size_t next = 1; next <= trampolines.size(); ++next) {
            StartRoutine(PlayOn(*machinePlayer, boing, false));
            StartRoutine(nounActor->PlayNounClip(false));
            co_await HopTo(next < trampolines.size() ? trampolines[next] : seat, 1.5f);
        }
        co_await StayAt(seat);
        Hide(number);
    }
};

COMPONENT(NumbersTrampolineControlPanelActor, MascotPanelActor)
COMPONENT(NumbersTrampolineMachineActor, HoppingMachineActor, FIELDS(trampolines, seats, number, boing))

} // namespace Quillo::Games
