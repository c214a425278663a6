#pragma once

#include <memory>

#include "engine/draw/LivePicture.h"
#include "engine/draw/RawImage.h"
#include "engine/scene/Component.h"
#include "engine/video/Cameras.h"

namespace Engine {

// While it is enabled, shows what the device's front camera sees on the raw image of its object, as a mirror would.
class CameraView final : public Component {
public:
    Ref<SceneObject> standIn; // seen in its place as long as there is no picture, or it stands still

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override { camera = {}; }
    void OnApplicationPaused(bool isPaused) override;

private:
    void Show(ICameraInput::Picture newest);

    ICameraInput::Camera camera;
    Ref<RawImage> image;
    const std::shared_ptr<LivePicture> picture = std::make_shared<LivePicture>();
    float turn = 0;
    float still = 0; // seconds since the last picture
};

} // namespace Engine
