#pragma once

#include "animation/acting/Roles.h"

namespace Quillo::Games {

// An item that itself goes straight to its target, also when the target moves.
class MovingActor : public TransferRole {
public:
    Ref<SceneObject> target;
    float speed = 4; // units a second

    // Where it is now it goes on `Reset`. So it does where it starts.
    void Init() { originalPosition = object->transform.Position(); }

    void SetTarget(Ref<SceneObject> newTarget) override { target = newTarget; }
    Routine Animate() override;
    // It stays hidden, also after `Reset`.
    Routine Hide() override;
    Routine Reset() override;

protected:
    void OnStart() override { Init(); }

private:
    glm::vec3 originalPosition{0};
};

} // namespace Quillo::Games
