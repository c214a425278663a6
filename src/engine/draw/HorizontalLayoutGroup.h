#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// Keeps its object's active children in a row, in their order. Disabled, it leaves them where they are.
class HorizontalLayoutGroup final : public Component {
public:
    float spacing = 0;
    float alignment = 0.5f; // of a row that is shorter than the object's rectangle: 0 left, 1 right

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Layout;

    void Arrange();
};

} // namespace Engine
