#pragma once

#include <functional>

#include "engine/scene/SceneEvent.h"
#include "engine/scene/SceneObject.h"

namespace Quillo {

// A lock that tells when it is tapped, and can shake: it stays closed.
class LockController : public Engine::Component {
public:
    Engine::SceneEvent<Engine::Ref<Engine::SceneObject>> OnClickSendButton; // tells the lock
    std::function<void()> OnClick;

    void ClickLock();
    // One at a time. A lock that can't be seen keeps its turn.
    void AnimateLock(Engine::Ref<Engine::SceneObject> lock);

private:
    Engine::Routine Wobble(Engine::Ref<Engine::SceneObject> lock);

    bool found = false; // a lock has its turn
};

} // namespace Quillo
