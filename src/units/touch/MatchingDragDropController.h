#pragma once

#include "units/touch/DragItem.h"

namespace Quillo {

// Judges where its items are dropped. While one is held the others are hidden.
class MatchingDragDropController : public Engine::Component, public IDragDropEventHandler {
public:
    bool hideDragItemsOnPickup = true;
    bool showDragItemsOnMatchingDrop = true;
    bool invalidIfNonMatching = true; // otherwise each of its zones is right for each item
    bool disableDragOnMatch = false;
    std::vector<Engine::Ref<DragItem>> dragItems;
    std::vector<Engine::Ref<SpriteDropController>> dropZones;

    // The id of the zone of the last matching drop.
    int LastDropZone() const { return lastDropZone; }

    bool ValidZone(Engine::Ref<SpriteDropController> zone) const;
    bool MatchingZone(Engine::Ref<DragItem> item, Engine::Ref<SpriteDropController> zone) const;
    // Shows or hides all others that can be dragged.
    void ToggleDragItems(Engine::Ref<DragItem> item, bool toEnable);
    void SetUpListeners(Engine::Ref<DragItem> item) { item->SetForwardEventHandler(this); }

    void ReleasedItem(Engine::Ref<DragItem> item) override;
    void PickedUpItem(Engine::Ref<DragItem> item) override;
    void EnteredZone(Engine::Ref<DragItem> item, Engine::Ref<SpriteDropController> zone) override;
    void ExitedZone(Engine::Ref<DragItem> item, Engine::Ref<SpriteDropController> zone) override;
    void DroppedItem(Engine::Ref<DragItem> item, Engine::Ref<SpriteDropController> zone) override;

protected:
    void OnStart() override;

private:
    void TellMatchingZones(Engine::Ref<DragItem> item, void (SpriteDropController::*what)(Engine::Ref<DragItem>));

    int lastDropZone = 0;
};

} // namespace Quillo
