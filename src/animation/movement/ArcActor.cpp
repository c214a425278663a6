/*
 * Flies an object along half a sine wave between two local positions. InitialiseMovementObjects
 * notes the object and both ends, StartArcMovement replaces the present flight with a new one, and
 * Fly takes one step a frame, while WaitTillArcFinishes watches the handle of that flight.
 */
#include "animation/movement/ArcActor.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(ArcActor, GameActor, FIELDS(numberOfSeconds))

void ArcActor::InitialiseMovementObjects(const Ref<SceneObject>& startObject, const Ref<SceneObject>& endObject) {
    // Cleared first, so that after a missing end Fly finds nothing to move and ends at once.
    thing = nullptr;
    if (!Has(startObject) || !Has(endObject)) return;
    thing = startObject;
    start = startObject->transform.LocalPosition();
    end = endObject->transform.LocalPosition();
}

void ArcActor::StartArcMovement() {
    flight.Stop();
    flight = StartRoutine(Fly());
}

void ArcActor::StartArcMovement(const Ref<SceneObject>& startObject, const Ref<SceneObject>& endObject, float height,
                                float seconds) {
    InitialiseMovementObjects(startObject, endObject);
    trajectoryHeight = height;
    numberOfSeconds = seconds;
    StartArcMovement();
}

Routine ArcActor::Fly() {
    // 2 seconds make 40 steps. At least one step keeps the division below from dividing by 0, and
    // a time of 0 goes straight to the end.
    const int steps = std::max(1, static_cast<int>(std::lround(numberOfSeconds * 20)));
    for (int step = 1; step <= steps && thing; co_await NextFrame()) {
        // A paused frame still waits for the next one but leaves `step` as it is, so the flight
        // goes on where it was.
        if (paused) continue;
        const float part = static_cast<float>(step++) / static_cast<float>(steps);
        // Nothing at the end and most halfway: with a height of 150, step 20 of 40 lifts by 150.
        const auto lift = static_cast<float>(trajectoryHeight * std::sin(std::numbers::pi * part));
        thing->transform.SetLocalPosition(Engine::Blend(start, end, part) +
                                          glm::vec3(0, isUpperCurve ? lift : -lift, 0));
    }
}

Routine ArcActor::WaitTillArcFinishes() {
    co_await Until([this] { return !flight.IsRunning(); });
}

void ArcActor::ResetStartObject() {
    if (thing) thing->transform.SetLocalPosition({start.x, start.y, 0});
}

} // namespace Quillo::Games
