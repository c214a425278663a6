#include "app/lesson/GameLoading.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Functions {

using namespace Engine;

// Lets its object breathe while the child is shown how to play, so that it is tapped.
class TapPromptAnimation : public Component {
public:
    bool alwaysAnimate = false; // not only in tutorials
    float speed = 0;            // how much the size changes in a second

    void Construct(GameLoading::GameLoadingConfigurationService& configuration) { config = &configuration; }

    Routine Animate() {
        const glm::vec3 small(1), large(1.25f);
        Reset();
        for (;;) {
            co_await Scale(small, large);
            co_await Scale(large, small);
        }
    }
    Routine Scale(glm::vec3 target, glm::vec3 start) {
        const double begin = world.clock.Now();
        const float distance = glm::length(target - start);
        for (float covered = 0; covered < 0.95f;) {
            covered = static_cast<float>(world.clock.Now() - begin) * speed / distance;
            object->transform.SetLocalScale(Blend(start, target, covered));
            co_await NextFrame();
        }
    }
    void Reset() { object->transform.SetLocalScale({1, 1, 1}); }

protected:
    void OnEnabled() override {
        const auto current = config->Current();
        if (alwaysAnimate || (current && current->state == GameLoading::GameStates::Tutorial)) StartRoutine(Animate());
    }

private:
    Ref<GameLoading::GameLoadingConfigurationService> config;
};

COMPONENT(TapPromptAnimation, Component, FIELDS(alwaysAnimate, speed) OPERATIONS(Reset))

} // namespace Quillo::Functions
