#pragma once

#include "engine/draw/Camera.h"
#include "engine/input/HitTarget.h"
#include "engine/scene/SceneEvent.h"
#include "units/touch/DropTargets.h"

namespace Quillo {

class DragItem;
class SpriteDropController;

using DragEvent = Engine::SceneEvent<Engine::Ref<DragItem>>;
using DragDropEvent = Engine::SceneEvent<Engine::Ref<DragItem>, Engine::Ref<SpriteDropController>>;

// What the scene can react to, at an item or at a zone.
struct DragDropEvents {
    DragEvent onReleaseItem; // let go over no zone
    DragEvent onPickUpItem;
    DragDropEvent onEnterZone;
    DragDropEvent onExitZone;
    DragDropEvent onDropItem;
    DragDropEvent onInvalidDropItem; // the item belongs elsewhere
};

// Somewhere to drop items. It only passes on what it is told.
class SpriteDropController : public Engine::Component, public DragDropEvents {
public:
    int dropId = 0;

    void ReleasedItem(Engine::Ref<DragItem> item) { onReleaseItem.Raise(item); }
    void PickedUpItem(Engine::Ref<DragItem> item) { onPickUpItem.Raise(item); }
    void EnteredZone(Engine::Ref<DragItem> item) { onEnterZone.Raise(item, this); }
    void ExitedZone(Engine::Ref<DragItem> item) { onExitZone.Raise(item, this); }
    void DroppedItem(Engine::Ref<DragItem> item) { onDropItem.Raise(item, this); }
    void InvalidDroppedItem(Engine::Ref<DragItem> item) { onInvalidDropItem.Raise(item, this); }
};

// Hears of items, and decides what comes of it.
class IDragDropEventHandler {
public:
    virtual ~IDragDropEventHandler() = default;
    virtual void ReleasedItem(Engine::Ref<DragItem> item) = 0;
    virtual void PickedUpItem(Engine::Ref<DragItem> item) = 0;
    virtual void EnteredZone(Engine::Ref<DragItem> item, Engine::Ref<SpriteDropController> zone) = 0;
    virtual void ExitedZone(Engine::Ref<DragItem> item, Engine::Ref<SpriteDropController> zone) = 0;
    virtual void DroppedItem(Engine::Ref<DragItem> item, Engine::Ref<SpriteDropController> zone) = 0;
};

// Something to drag. Let go, it stays where it is: what happens then is up to the scene.
//
// Of several zones that it lies on, the one that it entered last counts.
class DragItem : public Engine::Component, public Engine::IContactListener, public DragDropEvents {
public:
    int dragId = 0;
    bool disableImmediateEventHandling = true; // its handler raises the events
    Engine::Ref<Engine::Camera> mainCamera;    // may be left out

    void SetForwardEventHandler(Engine::Ref<IDragDropEventHandler> newHandler) { handler = newHandler; }

    void OnTriggerBegan(const Engine::Contact& contact) override;
    void OnTriggerEnded(const Engine::Contact& contact) override;

protected:
    void PickUp();
    void MoveTo(glm::vec2 pixels);
    void LetGo();

private:
    template <class... Zone>
    void Tell(void (IDragDropEventHandler::*what)(Engine::Ref<DragItem>, Zone...),
              const Engine::SceneEvent<Engine::Ref<DragItem>, Zone...>& event, Zone... zone);

    DropTargets<SpriteDropController> zones;
    Engine::Ref<IDragDropEventHandler> handler;
};

// Follows the pointer while it is held.
class SpriteDragController : public DragItem, public Engine::IPointerListener {
public:
    void OnPointerPressed() override;
    void OnPointerReleased() override;
    bool StaysWithFinger() const override { return true; }

protected:
    void OnFrame() override;
    void OnDisabled() override { isHeld = false; }

private:
    bool isHeld = false;
};

} // namespace Quillo
