/*
 * Turns presses, moves and releases into events about an item and the zones it lies on. The
 * subclass that reads the input calls PickUp, MoveTo and LetGo, while contacts come in through the
 * trigger methods. Apart from MoveTo, they end in Tell, which reaches the item's own events, the
 * handler or both. The zones entered are gathered in one list, which LetGo reads and then empties.
 */
#include "units/touch/DragItem.h"

#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(SpriteDropController, Component,
          FIELDS(dropId, onReleaseItem, onPickUpItem, onEnterZone, onExitZone, onDropItem, onInvalidDropItem)
              OPERATIONS(ReleasedItem, PickedUpItem, EnteredZone, ExitedZone, DroppedItem, InvalidDroppedItem))
COMPONENT(DragItem, Component,
          FIELDS(dragId, disableImmediateEventHandling, mainCamera, onReleaseItem, onPickUpItem = "onPickupItem",
                 onEnterZone, onExitZone, onDropItem, onInvalidDropItem = "onInvalidDroppedItem"))
COMPONENT(SpriteDragController, DragItem)

template <class... Zone>
void DragItem::Tell(void (IDragDropEventHandler::*what)(Ref<DragItem>, Zone...),
                    const SceneEvent<Ref<DragItem>, Zone...>& event, Zone... zone) {
    // By default only the handler hears. MatchingDragDropController raises the item's events
    // itself, so with this flag off the scene would hear them twice.
    if (!disableImmediateEventHandling) event.Raise(this, zone...);
    if (handler) ((*handler).*what)(this, zone...);
}

void DragItem::PickUp() { Tell(&IDragDropEventHandler::PickedUpItem, onPickUpItem); }

void DragItem::MoveTo(glm::vec2 pixels) {
    const glm::vec2 place = mainCamera ? glm::vec2(mainCamera->ToWorld(pixels)) : world.System<Input>().toWorld(pixels);
    object->transform.SetPosition({place, 0});
}

void DragItem::LetGo() {
    const Ref<SpriteDropController> zone = zones.Under(*object);
    // Looked up before the list is emptied, or each drop would count as a release.
    zones.Clear();
    if (zone) {
        Tell(&IDragDropEventHandler::DroppedItem, onDropItem, zone);
    } else {
        Tell(&IDragDropEventHandler::ReleasedItem, onReleaseItem);
    }
}

void DragItem::OnTriggerBegan(const Contact& contact) {
    const Ref<SpriteDropController> zone = zones.In(contact);
    if (!zone) return;
    // A zone already listed moves to the end: after A, B, A the last one entered is A.
    zones.Enter(contact);
    Tell(&IDragDropEventHandler::EnteredZone, onEnterZone, zone);
}

void DragItem::OnTriggerEnded(const Contact& contact) {
    const Ref<SpriteDropController> zone = zones.In(contact);
    if (!zone) return;
    Tell(&IDragDropEventHandler::ExitedZone, onExitZone, zone);
    zones.Leave(zone);
}

void SpriteDragController::OnPointerPressed() {
    if (!IsEnabled()) return;
    if (!isHeld) PickUp();
    isHeld = true;
}

void SpriteDragController::OnPointerReleased() {
    // OnDisabled has already forgotten the hold, so a release that comes afterwards drops nothing.
    if (!IsEnabled()) return;
    isHeld = false;
    LetGo();
}

void SpriteDragController::OnFrame() {
    if (isHeld) MoveTo(world.System<Input>().PointerOn(*object).pixels);
}

} // namespace Quillo
