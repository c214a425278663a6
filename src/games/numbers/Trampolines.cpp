#include "animation/acting/Clips.h"
#include "app/Lists.h"
#include "engine/draw/Image.h"
#include "engine/draw/Rectangle.h"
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
    Ref<Engine::Image> card; // with the number, in the colour of the mascot
    Recording boing;

    Routine AnimateCorrect(Interaction, Unit) override {
        const Ref<SceneObject> seat = Utilities::ItemAt(seats, position);
        const bool isScreenWide = quilloActor->quilloCanvas->Get<Engine::Rectangle>()->Width() >= 900;
        co_await JumpOffTo(Utilities::ItemAt(trampolines, 0), isScreenWide ? 3 : 2);
        card->colour = quilloActor->GetQuilloColor();
        Show(card->object);
        nounActor->ShowStickerOn(number);
        for (std::size_t next = 1; next <= trampolines.size(); ++next) {
            StartRoutine(PlayOn(*machinePlayer, boing, false));
            StartRoutine(nounActor->PlayNounClip(false));
            co_await HopInSilenceTo(next < trampolines.size() ? trampolines[next] : seat);
        }
        StayAt(seat);
    }

    // The card is seen until the next question: "Here is two."
    Routine Reset() override {
        Hide(card->object);
        return HoppingMachineActor::Reset();
    }
};

COMPONENT(NumbersTrampolineControlPanelActor, MascotPanelActor)
COMPONENT(NumbersTrampolineMachineActor, HoppingMachineActor, FIELDS(trampolines, seats, number, card, boing))

} // namespace Quillo::Games
