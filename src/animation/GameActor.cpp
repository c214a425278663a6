#include "animation/GameActor.h"

#include <glm/geometric.hpp>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

void GameActor::Pause() {
    paused = true;
    for (const Ref<GameActor>& actor : Actors()) {
        if (actor) actor->Pause();
    }
}

void GameActor::Resume() {
    paused = false;
    for (const Ref<GameActor>& actor : Actors()) {
        if (actor) actor->Resume();
    }
}

COMPONENT(GameActor, Component, OPERATIONS(Pause, Resume))

Routine GameActor::MoveTowards(Ref<SceneObject> thing, Ref<SceneObject> target, float speed, Arrival arrival) {
    const auto distance = [&] { return glm::distance(thing->transform.Position(), target->transform.Position()); };
    while (thing && target && distance() > arrival.within) {
        if (!paused) {
            const float step = speed * world.clock.FrameSeconds();
            thing->transform.SetPosition(
                Engine::MoveTowards(thing->transform.Position(), target->transform.Position(), step));
        }
        co_await NextFrame();
    }
    if (thing && target && arrival.exactly) thing->transform.SetPosition(target->transform.Position());
}

} // namespace Quillo::Games
