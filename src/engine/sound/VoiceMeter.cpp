#include <algorithm>
#include <atomic>
#include <cmath>
#include <memory>

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/sound/Microphone.h"

namespace Engine {

// Shows that the child is heard: while it is enabled, its object grows with the loudness at the microphone.
class VoiceMeter final : public Component {
public:
    float growth = 0.5f; // when it is as loud as can be

protected:
    void OnEnabled() override {
        usualScale = object->transform.LocalScale();
        ISoundInput& input = *world.System<Microphone>().input;
        const auto devices = input.Devices();
        if (devices.empty()) return Log::Warning("{} hears nothing: there is no microphone", Describe());
        listening = input.Open(devices.front(), {}, [loudest = loudest](std::span<const float> values) {
            for (const float value : values) *loudest = std::max(loudest->load(), std::abs(value));
        });
    }
    void OnFrame() override {
        shown = std::max(loudest->exchange(0), shown * 0.9f);
        object->transform.SetLocalScale(usualScale * (1 + growth * shown));
    }
    void OnDisabled() override {
        listening.reset();
        object->transform.SetLocalScale(usualScale);
    }
    // Nobody is listened to while the app is hidden.
    void OnApplicationPaused(bool isPaused) override {
        if (IsLive()) isPaused ? OnDisabled() : OnEnabled();
    }

private:
    const std::shared_ptr<std::atomic<float>> loudest = std::make_shared<std::atomic<float>>(0); // since the last frame
    std::shared_ptr<void> listening;
    glm::vec3 usualScale{1};
    float shown = 0;
};

COMPONENT(VoiceMeter, Component, FIELDS(growth))

} // namespace Engine
