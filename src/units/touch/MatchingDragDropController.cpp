/*
 * Stands between the items and the zones of one game and decides whether a drop is right. OnStart
 * makes this the handler of each listed item, whose calls then arrive here. Most are passed on in
 * the same order, first to the item's own event and then to the zones concerned. Picking up hides
 * the other items, and the ways a drag can end decide whether they come back.
 */
#include "units/touch/MatchingDragDropController.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(MatchingDragDropController, Component,
          FIELDS(hideDragItemsOnPickup, showDragItemsOnMatchingDrop, invalidIfNonMatching, disableDragOnMatch,
                 dragItems, dropZones))

void MatchingDragDropController::OnStart() {
    for (const auto& item : dragItems) SetUpListeners(item);
}

void MatchingDragDropController::PickedUpItem(Ref<DragItem> item) {
    item->onPickUpItem.Raise(item);
    ToggleDragItems(item, false);
    TellMatchingZones(item, &SpriteDropController::PickedUpItem);
}

void MatchingDragDropController::ReleasedItem(Ref<DragItem> item) {
    item->onReleaseItem.Raise(item);
    ToggleDragItems(item, true);
    TellMatchingZones(item, &SpriteDropController::ReleasedItem);
}

void MatchingDragDropController::EnteredZone(Ref<DragItem> item, Ref<SpriteDropController> zone) {
    // An item may touch zones that aren't in dropZones; neither it nor the zone raises an event
    // for those.
    if (!ValidZone(zone)) return;
    item->onEnterZone.Raise(item, zone);
    zone->EnteredZone(item);
}

void MatchingDragDropController::ExitedZone(Ref<DragItem> item, Ref<SpriteDropController> zone) {
    if (!ValidZone(zone)) return;
    item->onExitZone.Raise(item, zone);
    zone->ExitedZone(item);
}

void MatchingDragDropController::DroppedItem(Ref<DragItem> item, Ref<SpriteDropController> zone) {
    if (!ValidZone(zone)) {
        Log::Info("Not a valid zone");
        // An unlisted zone is treated like no zone: the others come back and the zones with the
        // item's id hear of a release.
        return ReleasedItem(item);
    }
    if (!MatchingZone(item, zone)) {
        Log::Info("Not a valid zone");
        item->onInvalidDropItem.Raise(item, zone);
        // A wrong zone leaves lastDropZone as it was, and the item can be dragged again.
        return ToggleDragItems(item, true);
    }
    lastDropZone = zone->dropId; // for those who are told now
    item->onDropItem.Raise(item, zone);
    zone->DroppedItem(item);
    // With this flag off the others stay hidden after a right drop, until something toggles them
    // back.
    if (showDragItemsOnMatchingDrop) ToggleDragItems(item, true);
    if (disableDragOnMatch) item->SetEnabled(false);
}

bool MatchingDragDropController::ValidZone(Ref<SpriteDropController> zone) const {
    return std::ranges::find(dropZones, zone) != dropZones.end();
}

bool MatchingDragDropController::MatchingZone(Ref<DragItem> item, Ref<SpriteDropController> zone) const {
    // Item 2 on zone 3 fails with invalidIfNonMatching and passes without it, as the ids then
    // aren't compared.
    return !invalidIfNonMatching || item->dragId == zone->dropId;
}

void MatchingDragDropController::ToggleDragItems(Ref<DragItem> item, bool toEnable) {
    if (!hideDragItemsOnPickup) return;
    for (const auto& other : dragItems) {
        // Items switched off by disableDragOnMatch are skipped, so those already placed stay
        // visible while another is held.
        if (other && other != item && other->IsEnabled()) other->object->SetActive(toEnable);
    }
}

void MatchingDragDropController::TellMatchingZones(Ref<DragItem> item,
                                                   void (SpriteDropController::*what)(Ref<DragItem>)) {
    for (const auto& zone : dropZones) {
        // Goes by id and not by position, so several zones with the same id all hear of it.
        if (zone && zone->dropId == item->dragId) ((*zone).*what)(item);
    }
}

} // namespace Quillo
