#include "animation/acting/Clips.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// What is it like outdoors? The baby lets the curtain roll up, grandad steps into view, and a photo of it stays on the
// wall.
namespace Quillo::Games {

class OutdoorsControlPanelActor : public MascotPanelActor {
public:
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);
        quilloActor->RemoveCurrentQuilloHolder();
    }
};

class OutdoorsMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> weather;       // behind the curtain
    SceneObjects photos;            // on the wall, taken in this order
    Ref<Engine::Animator> movement; // "Close" and "Open" of the curtain, and "Photograph"
    Ref<AudioSource> player;
    Recording weeClip, flashClip, tingClip;

    Routine Reset() override {
        if (!std::exchange(isClosed, true)) co_await ShowState(movement, "Close");
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        nounActor->ShowStickerOn(weather);
        StartClip(*player, weeClip);
        isClosed = false;
        co_await ShowState(movement, "Open");
        co_await nounActor->PlayNounClip(true);

        StartClip(*player, flashClip);
        co_await ShowState(movement, "Photograph");
        co_await nounActor->PlayNounClip(true);

        nounActor->ShowStickerOn(Utilities::ItemAt(photos, taken++));
        co_await PlayOn(*player, tingClip, true);
        co_await nounActor->PlayNounClip(true);
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {player}; }

private:
    std::size_t taken = 0;
    bool isClosed = false;
};

COMPONENT(OutdoorsControlPanelActor, MascotPanelActor)
COMPONENT(OutdoorsMachineActor, MachineActor,
          FIELDS(nounActor, weather, photos, movement, player, weeClip, flashClip, tingClip))

} // namespace Quillo::Games
