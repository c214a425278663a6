#pragma once

#include <atomic>
#include <memory>

#include <glm/vec3.hpp>

#include "engine/scene/Component.h"

namespace Engine {

// Shows that the child is heard: while it is enabled, its object grows with the loudness at the microphone.
class VoiceMeter final : public Component {
public:
    float growth = 0.5f; // when it is as loud as can be

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;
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

} // namespace Engine
