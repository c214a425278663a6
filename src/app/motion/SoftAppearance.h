#pragma once

#include <cstdint>

#include "engine/scene/SceneObject.h"

namespace Quillo::Functions {

// Fades in what its object holds, each time that it appears; what is hidden and shown again within a frame was never
// gone. With `shownWith`, the object stays active and is seen while that other one is active, so that it can fade out,
// too.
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
    std::uint64_t hiddenIn = UINT64_MAX; // this frame
};

} // namespace Quillo::Functions
