#include <cmath>
#include <memory>

#include "engine/draw/LivePicture.h"
#include "engine/draw/RawImage.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/video/Cameras.h"

namespace Engine {

// While it is enabled, shows what the device's front camera sees on the raw image of its object, as a mirror would.
class CameraView final : public Component {
public:
    Ref<SceneObject> standIn; // seen in its place as long as there is no picture, or it stands still

protected:
    void OnEnabled() override {
        image = object->Get<RawImage>();
        image->picture = picture;
        image->partFrom = {1, 0};
        image->partTo = {0, 1};
        image->SetEnabled(false); // until there is something to see
        const auto& input = world.System<Cameras>().input;
        const auto devices = input ? input->Devices() : std::vector<std::string>();
        if (!devices.empty()) camera = input->Open(devices[devices.size() > 1 ? 1 : 0]);
    }
    void OnFrame() override {
        constexpr float patience = 3; // seconds without a new picture, as when the camera breaks off
        still += world.clock.FrameSeconds();
        if (auto newest = camera ? camera() : std::nullopt) Show(std::move(*newest));
        if (still > patience) image->SetEnabled(false);
        if (standIn) standIn->SetActive(!image->IsEnabled());
    }
    void OnDisabled() override { camera = {}; }
    // While nobody sees the app, the camera is off. It may be gone when the app is seen again.
    void OnApplicationPaused(bool isPaused) override {
        if (IsLive()) isPaused ? OnDisabled() : OnEnabled();
    }

private:
    void Show(ICameraInput::Picture newest) {
        picture->Replace(std::move(newest.pixels));
        image->SetEnabled(true);
        still = 0;
        if (newest.turn == turn) return;
        // What is mirrored turns the other way round. On its side, a picture has the area's height for its width.
        const float change = newest.turn - std::exchange(turn, newest.turn);
        object->transform.Turn(change);
        const auto area = object->Get<Rectangle>();
        if (std::lround(change / 90) % 2 != 0) area->size = {area->size.y, area->size.x};
    }

    ICameraInput::Camera camera;
    Ref<RawImage> image;
    const std::shared_ptr<LivePicture> picture = std::make_shared<LivePicture>();
    float turn = 0;
    float still = 0; // seconds since the last picture
};

COMPONENT(CameraView, Component, FIELDS(standIn))

} // namespace Engine
