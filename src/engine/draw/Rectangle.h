#pragma once

#include <array>
#include <cstdint>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

namespace Engine {

// Gives an object of the interface an area, and ties it to the area of its parent.
//
// The two anchors are points of the parent's area, in parts of its width and height. The rectangle keeps its distance
// to them: it follows a corner or the middle, or stretches with its parent when they lie apart. In scene files, the
// object's position is counted from there. The pivot is the point of the rectangle, in the same measure, at which the
// object has its own (0, 0).
class Rectangle final : public Component {
public:
    glm::vec2 size{100}; // beyond the area between the anchors: all of it, when they are one point
    // As scenes set them; code writes them with the operations below.
    glm::vec2 lowerAnchor{0.5f};
    glm::vec2 upperAnchor{0.5f};
    glm::vec2 pivot{0.5f};

    // These keep size and position as they are, seen from the anchors.
    void SetAnchors(glm::vec2 lower, glm::vec2 upper);
    void SetPivot(glm::vec2 value);

    // Of the pivot, from the anchors.
    glm::vec2 AnchoredPosition();
    void SetAnchoredPosition(glm::vec2 value);
    // Of the lower left corner from the lower anchor, and of the upper right one from the upper anchor.
    glm::vec2 LowerOffset() { return AnchoredPosition() - size * pivot; }
    glm::vec2 UpperOffset() { return AnchoredPosition() + size * (1.0f - pivot); }
    void SetLowerOffset(glm::vec2 value);
    void SetUpperOffset(glm::vec2 value);

    // In the object's own units; its scale has no part in it.
    Rect Area();
    float Width() { return Area().Size().x; }
    float Height() { return Area().Size().y; }
    // In the world: lower left, upper left, upper right, lower right.
    std::array<glm::vec3, 4> Corners();

    // Whether place or size have changed since this was last asked.
    bool TakeChange();

    // The point of the parent from which the anchored position was last counted. Copies need it; leave it alone.
    glm::vec2 origin{0};

protected:
    void OnWake() override { Follow(); }

private:
    friend class Layout;
    friend class LayoutGroup;

    void EnterLists() override;
    void LeaveLists() override;
    Ref<Rectangle> Above() const;
    // Moves the object along when its anchors, its pivot or its parent's area have changed.
    void Follow();

    const SceneObject* parentThen = nullptr;
    Rect areaThen;
    std::uint32_t versionThen = 0;
};

} // namespace Engine
