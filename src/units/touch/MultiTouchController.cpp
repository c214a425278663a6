/*
 * Binds each finger to the target it lands on and passes its later moves and its lifting to that
 * same target, wherever the finger goes. Each frame OnFrame reads the touches, Begin looks for a
 * target under a new finger, and the map of bindings links the two until the touch ends. A
 * draggable item turns these calls into PickUp, MoveTo and LetGo, a tap target into scene events.
 */
#include "units/touch/MultiTouchController.h"

#include <algorithm>

#include "engine/draw/Drawing.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(MultiTouchController, Component, FIELDS(onlyAllowFirstTarget, referenceCamera) OPERATIONS(Enable, Disable))
COMPONENT(MultiTouchDragController, DragItem)
COMPONENT(MultiTouchTapController, Component, FIELDS(onTouchBegan, onTouchEnded, onTouchContinued))
COMPONENT(DisableSimulateMouseAsTouch, Component)

void MultiTouchController::OnFrame() {
    if (!isDetecting) return;
    const std::vector<Touch>& touches = world.System<Input>().Touches();
    // A finger may have left while nobody watched, and come back.
    std::erase_if(current, [&](const auto& bound) {
        const auto touch = std::ranges::find(touches, bound.first, &Touch::finger);
        // Forgets a binding whose target is gone, whose finger is no longer listed, or whose
        // finger number begins a new touch. The old target isn't told that its touch ended.
        return !bound.second || touch == touches.end() || touch->phase == Touch::Phase::Began;
    });
    for (const Touch& touch : touches) {
        const auto bound = current.find(touch.finger);
        switch (touch.phase) {
        case Touch::Phase::Began:
            // A finger that hits no target leaves the map empty, so the next finger can still
            // become the first.
            if (!onlyAllowFirstTarget || current.empty()) Begin(touch.finger, touch.position);
            break;
        case Touch::Phase::Moved:
            // A finger that began on no target has no binding, and its moves are ignored even when
            // it slides over one.
            if (bound != current.end()) bound->second->TouchContinued(touch.position);
            break;
        case Touch::Phase::Ended:
        case Touch::Phase::Cancelled:
            // Takes the binding out before the call, so the target's reaction already finds the
            // finger free. A cancelled touch ends like a lifted one, or a held item would never be
            // let go.
            if (bound != current.end()) current.extract(bound).mapped()->TouchEnded(touch.position);
            break;
        case Touch::Phase::Stationary: break;
        }
    }
}

void MultiTouchController::Begin(int finger, glm::vec2 position) {
    if (!referenceCamera) referenceCamera = world.System<Drawing>().MainCamera();
    const glm::vec2 place =
        referenceCamera ? glm::vec2(referenceCamera->ToWorld(position)) : world.System<Input>().toWorld(position);
    const Ref<Collider> collider = world.System<Physics>().ColliderAt(place);
    if (!collider) return;
    const Ref<RigidBody> body = collider->object->GetAbove<RigidBody>();
    // A collider may be just one part of a body, so the target is sought on the body's object if
    // there is one, else on the collider's own.
    const Ref<IMultiTouchTarget> target = (body ? body->object : collider->object)->Get<IMultiTouchTarget>();
    if (!target) return;
    current[finger] = target;
    target->TouchBegan(position);
}

void MultiTouchDragController::TouchBegan(glm::vec2) {
    Log::Info("touch began");
    PickUp();
}

void MultiTouchDragController::TouchContinued(glm::vec2 position) {
    Log::Info("touch continued");
    MoveTo(position);
}

void MultiTouchDragController::TouchEnded(glm::vec2) {
    Log::Info("touch ended");
    // An item switched off during its drag stays where it is and reports neither a drop nor a
    // release.
    if (IsEnabled()) LetGo();
}

void MultiTouchTapController::TouchBegan(glm::vec2) {
    Log::Info("TouchBegan: {}", object->name);
    onTouchBegan.Raise();
}

void MultiTouchTapController::TouchEnded(glm::vec2) {
    Log::Info("TouchEnded: {}", object->name);
    onTouchEnded.Raise();
}

void MultiTouchTapController::TouchContinued(glm::vec2) {
    Log::Info("TouchContinued: {}", object->name);
    onTouchContinued.Raise();
}

void DisableSimulateMouseAsTouch::OnStart() { world.System<Input>().SeparateFingers(*this); }

} // namespace Quillo
