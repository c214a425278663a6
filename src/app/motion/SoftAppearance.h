#pragma once

#include <cstdint>

#include "engine/scene/SceneObject.h"

namespace Quillo::Functions {

// Lets what its object holds fade in and out, each time that it is shown or hidden; what is hidden and shown again
// within a frame was never gone, and what comes back with its whole scene wasn't, either. With `shownWith`, the object
// stays active and is seen while that other one is active.
class SoftAppearance : public Engine::Component {
public:
    float seconds = 0.2f;
    Engine::Ref<Engine::SceneObject> shownWith; // may be left out

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void Fade(float alpha, float duration) const;

    bool isShown = false;
    std::uint64_t shownIn = 0; // frames
    std::uint64_t hiddenIn = UINT64_MAX;
    bool hasLeftWithScene = false;
    Engine::Ref<Engine::SceneObject> afterimage;
};

} // namespace Quillo::Functions
