#include "app/motion/Movers.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(MoveTowardsBehaviour, Component, FIELDS(target, speed, found, OnFound))
COMPONENT(MoveTowards, MoveTowardsBehaviour)
COMPONENT(MoveBetweenBehaviour, Component,
          FIELDS(startPosition, endPosition, rectToMove, speed, found) OPERATIONS(Move))
COMPONENT(ArcBetweenPoints, Component,
          FIELDS(startObject, endObject, numberOfSeconds, trajectoryHeight, isUpperCurve)
              OPERATIONS(InitialiseNumberOfSeconds, InitialiseTrajectoryHeight, ChangeIsUpperCurve, ChangeStartMovement,
                         ResetStartObject))

namespace {

// As far as the object gets in this frame. True when it is there.
bool Step(SceneObject& object, const SceneObject& target, float speed) {
    const glm::vec3 end = target.transform.Position();
    const float distance = speed * object.world.clock.FrameSeconds();
    object.transform.SetPosition(Engine::MoveTowards(object.transform.Position(), end, distance));
    return NearlyEqual(object.transform.Position(), end);
}

} // namespace

void MoveTowardsBehaviour::OnFrame() {
    if (found || !target) return;
    found = Step(*object, *target, speed);
    if (found) OnFound.Raise();
}

Routine MoveBetweenBehaviour::Move() {
    rectToMove->transform.SetPosition(startPosition->transform.Position());
    while (!found) {
        found = Step(*rectToMove, *endPosition, speed);
        if (!found) co_await NextFrame();
    }
}

void ArcBetweenPoints::OnStart() {
    if (startObject && endObject) InitialiseMovementObjects(startObject, endObject);
}

void ArcBetweenPoints::InitialiseMovementObjects(Ref<SceneObject> start, Ref<SceneObject> end) {
    startObject = start;
    endObject = end;
    startPosition = start->transform.LocalPosition();
    endPosition = end->transform.LocalPosition();
}

void ArcBetweenPoints::ResetStartObject() {
    startMovement = false;
    frames = 0;
    startObject->transform.SetLocalPosition({startPosition.x, startPosition.y, 0});
}

void ArcBetweenPoints::OnFrame() {
    if (!startMovement) return;
    ++frames;
    const float allFrames = numberOfSeconds * 20;
    const float part = std::clamp(static_cast<float>(frames) / allFrames, 0.0f, 1.0f);
    const float height = trajectoryHeight * std::sin(part * std::numbers::pi_v<float>);
    const glm::vec3 place = Blend(startPosition, endPosition, part);
    startObject->transform.SetLocalPosition(place + glm::vec3(0, isUpperCurve ? height : -height, 0));
    if (static_cast<float>(frames) != allFrames) return;
    frames = 0;
    startMovement = false;
}

} // namespace Quillo::Functions

namespace Quillo::QuilloPhysics {

using namespace Engine;

Routine MoveTowards(Ref<SceneObject> objectToMove, float targetEndPositionX, float targetEndPositionY, float speed) {
    const auto place = [&] { return objectToMove->transform.LocalPosition(); };
    const glm::vec3 end(targetEndPositionX, targetEndPositionY, place().z);
    while (place().x != end.x) {
        const float distance = speed * objectToMove->world.clock.FrameSeconds();
        objectToMove->transform.SetLocalPosition(Engine::MoveTowards(place(), end, distance));
        co_await NextFrame();
    }
    objectToMove->transform.SetLocalPosition(end);
}

} // namespace Quillo::QuilloPhysics
