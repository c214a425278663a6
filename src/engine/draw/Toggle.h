#pragma once

#include "engine/draw/Widget.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

// Each tap turns it on or off.
class Toggle final : public Widget {
public:
    bool isOn = false;     // as scenes set it; code uses `Set`
    Ref<SceneObject> mark; // is there while it is on
    SceneEvent<bool> changed;

    void Set(bool on);

private:
    void Show() override;
    void OnTapped() override { Set(!isOn); }
};

} // namespace Engine
