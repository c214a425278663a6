#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// Keeps the shape of its object's rectangle: as large as its parent's has room for.
class AspectFitter final : public Component {
public:
    float aspect = 1;    // width by height
    bool covers = false; // all of the parent's, and more on two sides

    void SetAspect(float value) { aspect = value; }

private:
    friend class Layout;

    void EnterLists() override;
    void LeaveLists() override;
    void Fit();
};

} // namespace Engine
