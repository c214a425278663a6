/*
 * Lets an object follow the pointer while it is held and, on release over a target, sends the pair
 * of drag and drop ids as an answer. Trigger contacts keep track of the target, which
 * OnPointerReleased then reads.
 */
#include "units/touch/DragComponent.h"

#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(DropComponent, Component, FIELDS(dropId) OPERATIONS(Activate))
COMPONENT(DragComponent, Component, FIELDS(dragId) OPERATIONS(ActivateDragging, DeactivateDragging))

void DropComponent::Activate(bool toActivate) { object->Get<Collider>()->SetEnabled(toActivate); }

void DragComponent::Construct(Services::MainCameraService& cameras, Overlays::InteractionOverlay& overlay) {
    cameraService = &cameras;
    interactions = &overlay;
}

void DragComponent::OnStart() {
    // The place must be recorded before ActivateDragging, which moves the object to it.
    ResetPosition = object->transform.Position();
    ActivateDragging();
}

void DragComponent::ActivateDragging() {
    object->transform.SetPosition({ResetPosition, 0});
    object->Get<Collider>()->SetEnabled(true);
}

void DragComponent::DeactivateDragging() { object->Get<Collider>()->SetEnabled(false); }

void DragComponent::OnFrame() {
    if (!isHeld || !TakesInput()) return;
    const ScreenPoint pointer = world.System<Input>().PointerOn(*object);
    const Ref<Camera> camera = cameraService->MainCamera(); // none when nobody has registered one
    const glm::vec2 place = camera ? glm::vec2(camera->ToWorld(pointer.pixels)) : pointer.world;
    object->transform.SetPosition({place, 0});
}

void DragComponent::OnPointerReleased() {
    if (!IsEnabled()) return;
    // Cleared before anything else, so that OnFrame stops moving the object. After an answer it
    // stays where it was let go, until ActivateDragging puts it back.
    isHeld = false;
    if (const Ref<DropComponent> target = targets.Under(*object); target && TakesInput()) {
        interactions->Send(DropInteraction{dragId, target->dropId});
    } else {
        object->transform.SetPosition({ResetPosition, 0});
    }
}

void DragComponent::OnTriggerBegan(const Contact& contact) {
    if (!targets.In(contact)) return;
    // The newest target replaces the earlier one, so only one counts at a time.
    targets.Clear();
    targets.Enter(contact);
}

// Any target with this id counts as the one that it is over.
void DragComponent::OnTriggerEnded(const Contact& contact) {
    const Ref<DropComponent> left = targets.In(contact), last = targets.Under(*object);
    // If the object went from target 1 onto target 2, the end of contact with 1 leaves 2 in place.
    if (left && last && left->dropId == last->dropId) targets.Clear();
}

} // namespace Quillo
