#pragma once

#include <memory>

#include "engine/scene/Component.h"

namespace Engine {

class CameraPicture;

// While it is enabled, shows what the device's front camera sees on the raw image of its object, as a mirror would.
class CameraView final : public Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::shared_ptr<CameraPicture> camera;
};

} // namespace Engine
