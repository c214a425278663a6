#include "app/motion/TapPromptAnimation.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(TapPromptAnimation, Component, FIELDS(alwaysAnimate, speed) OPERATIONS(Reset))

void TapPromptAnimation::OnEnabled() {
    const auto current = config->Current();
    if (alwaysAnimate || (current && current->state == GameLoading::GameStates::Tutorial)) StartRoutine(Animate());
}

Routine TapPromptAnimation::Animate() {
    const glm::vec3 small(1), large(1.25f);
    Reset();
    for (;;) {
        co_await Scale(small, large);
        co_await Scale(large, small);
    }
}

Routine TapPromptAnimation::Scale(glm::vec3 target, glm::vec3 start) {
    const double begin = world.clock.Now();
    const float distance = glm::length(target - start);
    for (float covered = 0; covered < 0.95f;) {
        covered = static_cast<float>(world.clock.Now() - begin) * speed / distance;
        object->transform.SetLocalScale(Blend(start, target, covered));
        co_await NextFrame();
    }
}

} // namespace Quillo::Functions
