#pragma once

#include "animation/movement/TweenMovement.h"

namespace Quillo::Games {

// The bounce of a mascot that was tapped: its object shrinks to the scale of its tween, and grows back.
class QuilloTappingAnimation : public Component {
public:
    Engine::Event<> OnQuilloTappedAnimationCompletedEventHandler;

    Routine AnimateQuillo();

protected:
    void OnStart() override;
    void OnDisabled() override;

private:
    Routine ScaleTo(glm::vec3 scale);

    Ref<TweenScaleTo> scaleToTween;
    glm::vec3 upperScaleValues{1};
    glm::vec3 lowerScaleValues{1};
};

} // namespace Quillo::Games
