#include "games/space/Blinds.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using Engine::Rectangle;

COMPONENT(BlindsActor, GameActor, FIELDS(individualBlinds))
COMPONENT(BlindsDirector, GameActor,
          FIELDS(blindsActors)
              OPERATIONS(OpenAllBlinds, CloseAllBlinds, DropAllBlinds, RaiseAllBlinds, CloseBlindsBut, RaiseNounBlind))

Routine BlindsActor::ChangeHeight(float step) {
    constexpr float openHeight = 18;
    constexpr float closedHeight = 60;
    if (individualBlinds.empty()) co_return;
    float height = individualBlinds.front()->size.y;
    while (step < 0 ? height > openHeight : height < closedHeight) {
        if (!paused) {
            for (const Ref<Rectangle>& slat : individualBlinds) slat->size.y = height;
            height += step;
        }
        co_await NextFrame();
    }
}

Routine BlindsActor::MoveTo(Ref<SceneObject> MovementPositions::* place) {
    constexpr float speed = 4;
    return MoveTowards(object, (*object->Get<MovementPositions>()).*place, speed, {.exactly = true});
}

Routine BlindsDirector::MoveAll(Routine (BlindsActor::*movement)(), Filter moves) {
    std::vector<Engine::RoutineHandle> moving;
    for (const Ref<BlindsActor>& blind : blindsActors) {
        if (blind && moves(*blind)) moving.push_back(blind->StartRoutine((blind.Get()->*movement)()));
    }
    for (const Engine::RoutineHandle& each : moving) co_await each;
}

} // namespace Quillo::Games
