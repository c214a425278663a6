#pragma once

#include "app/lesson/GameLoading.h"
#include "engine/scene/SceneObject.h"

namespace Quillo::Functions {

// Lets its object breathe while the child is shown how to play, so that it is tapped.
class TapPromptAnimation : public Engine::Component {
public:
    bool alwaysAnimate = false; // not only in tutorials
    float speed = 0;            // how much the size changes in a second

    void Construct(GameLoading::GameLoadingConfigurationService& configuration) { config = &configuration; }

    Engine::Routine Animate();
    Engine::Routine Scale(glm::vec3 target, glm::vec3 start);
    void Reset() { object->transform.SetLocalScale({1, 1, 1}); }

protected:
    void OnEnabled() override;

private:
    Engine::Ref<GameLoading::GameLoadingConfigurationService> config;
};

} // namespace Quillo::Functions
