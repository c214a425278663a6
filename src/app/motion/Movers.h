#pragma once

#include "engine/scene/SceneEvent.h"
#include "engine/scene/SceneObject.h"

// Components and routines that take objects from one place to another.
namespace Quillo::Functions {

// Flies straight to its target and stays there.
class MoveTowardsBehaviour : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> target;
    float speed = 0;    // units a second
    bool found = false; // it has arrived, or was stopped on the way
    Engine::SceneEvent<> OnFound;

protected:
    void OnFrame() override;
};

class MoveTowards final : public MoveTowardsBehaviour {};

// Moves another object from a start to an end, once.
class MoveBetweenBehaviour : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> startPosition;
    Engine::Ref<Engine::SceneObject> endPosition;
    Engine::Ref<Engine::SceneObject> rectToMove;
    float speed = 0;    // units a second
    bool found = false; // it has arrived

    Engine::Routine Move();
};

// Throws one object to another in a curve.
class ArcBetweenPoints : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> startObject; // flies
    Engine::Ref<Engine::SceneObject> endObject;
    float numberOfSeconds = 0; // a second takes 20 frames
    float trajectoryHeight = 0;
    bool isUpperCurve = true;

    void InitialiseMovementObjects(Engine::Ref<Engine::SceneObject> start, Engine::Ref<Engine::SceneObject> end);
    void InitialiseNumberOfSeconds(float value) { numberOfSeconds = value; }
    // Whatever the number, the curve rises 60 units above the straight line.
    void InitialiseTrajectoryHeight(int) { trajectoryHeight = 60; }
    void ChangeIsUpperCurve(bool value) { isUpperCurve = value; }
    void ChangeStartMovement(bool value) { startMovement = value; }
    void ResetStartObject();

protected:
    void OnStart() override;
    void OnFrame() override;

private:
    glm::vec3 startPosition{0};
    glm::vec3 endPosition{0};
    bool startMovement = false;
    int frames = 0; // on the way
};

} // namespace Quillo::Functions

namespace Quillo::QuilloPhysics {

// Moves the object to a place in its parent. It counts as arrived when its x is right: a way straight up or down is
// taken in one jump.
Engine::Routine MoveTowards(Engine::Ref<Engine::SceneObject> objectToMove, float targetEndPositionX,
                            float targetEndPositionY, float speed);

} // namespace Quillo::QuilloPhysics
