#pragma once

#include <vector>

#include "engine/draw/Rectangle.h"
#include "engine/input/HitTarget.h"

namespace Quillo {

// A row of items that is pushed to the side, and comes to rest with one of them in its place. An item that is tapped at
// the side of the screen moves in by itself. What is tapped is shown large, and what it takes the place of small.
//
// It hears of touches on its object, and on the items if they don't listen themselves.
class ProgressScrollingSnapClick : public Engine::Component, public Engine::IPointerListener {
public:
    Engine::Ref<Engine::Rectangle> scrollPanel; // its children are the items

    void StartDrag();
    void EndDrag();
    void StartClickable(int position);
    bool GetDraggingStatus() const { return isDragging; }

    void OnPointerPressed() override;
    void OnPointerDragged() override;
    void OnPointerReleased() override;
    void OnPointerClicked() override;
    bool StaysWithFinger() const override { return true; }

protected:
    void OnStart() override;
    void OnFrame() override;

private:
    float Place() const { return scrollPanel->AnchoredPosition().x; }
    void SetPlace(float x);
    bool Has(int index) const { return index >= 0 && index < static_cast<int>(items.size()); }
    void Scale(int index, float size);
    void Step(int by);

    std::vector<Engine::Ref<Engine::SceneObject>> items;
    int distance = 0; // from one item to the next
    int current = 0;  // the item at which the row comes to rest
    int clicked = 0;  // the item that was tapped last
    bool isDragging = false;
    bool snaps = false; // since it was dragged, until an item is tapped
    float dragStart = 0;
    float pressedAt = 0; // in the world
    float pointer = 0;
    bool wasDragged = false;
};

} // namespace Quillo
