#pragma once

#include "animation/acting/GameActor.h"

namespace Quillo::Games {

// Throws an object in an arc, to the place that another has in its own parent.
//
//     arcActor->StartArcMovement(holder, pillow, 150, 2);
//     …
//     co_await arcActor->WaitTillArcFinishes();
class ArcActor : public GameActor {
public:
    float numberOfSeconds = 0; // each counts as 20 frames, however long these are
    float trajectoryHeight = 0;
    bool isUpperCurve = true;

    // Where they are now, the arc begins and ends. When one is missing, nothing flies.
    void InitialiseMovementObjects(const Ref<SceneObject>& startObject, const Ref<SceneObject>& endObject);
    // In place of an arc that has not ended yet.
    void StartArcMovement();
    void StartArcMovement(const Ref<SceneObject>& startObject, const Ref<SceneObject>& endObject, float height,
                          float seconds);
    Routine WaitTillArcFinishes();
    void ResetStartObject();

private:
    Routine Fly();

    Ref<SceneObject> thing;
    glm::vec3 start{0};
    glm::vec3 end{0};
    Engine::RoutineHandle flight;
};

} // namespace Quillo::Games
