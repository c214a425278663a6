#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// Keeps its object's active children in a line, in their order. Disabled, it leaves them where they are.
class LayoutGroup : public Component {
public:
    float spacing = 0;
    float alignment = 0.5f; // of a line that is shorter than the object's rectangle: 0 at the beginning, 1 at the end

protected:
    enum class Line { Row, Column };
    explicit LayoutGroup(Line line) : line(line) {}

private:
    friend class Layout;

    void EnterLists() final;
    void LeaveLists() final;
    void Arrange();

    const Line line;
};

// From left to right.
class HorizontalLayoutGroup final : public LayoutGroup {
public:
    HorizontalLayoutGroup() : LayoutGroup(Line::Row) {}
};

// From top to bottom.
class VerticalLayoutGroup final : public LayoutGroup {
public:
    VerticalLayoutGroup() : LayoutGroup(Line::Column) {}
};

} // namespace Engine
