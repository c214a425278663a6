/*
 * Passes a tap on to a callback and then to a scene event, and wobbles a lock on request. The flag
 * found drops further requests until Wobble has ended.
 */
#include "app/widgets/LockController.h"

#include "app/motion/Jiggle.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(LockController, Component, FIELDS(OnClickSendButton) OPERATIONS(ClickLock, AnimateLock))

void LockController::ClickLock() {
    // The callback is optional, and calling an empty std::function would throw.
    if (OnClick) OnClick();
    OnClickSendButton.Raise(object);
}

void LockController::AnimateLock(Ref<SceneObject> lock) {
    if (std::exchange(found, true)) return;
    if (lock->IsActiveInScene()) StartRoutine(Wobble(lock));
}

Routine LockController::Wobble(Ref<SceneObject> lock) {
    co_await NextFrame();
    co_await Functions::Rock(lock, 20, 200);
    found = false;
}

} // namespace Quillo
