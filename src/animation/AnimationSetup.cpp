#include "animation/AnimationSetup.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

RECORD(AnimationSetup, FIELDS(animationType, animationId, animationObject, stopAnimation, pauseAnimation,
                              startAnimation, resumeAnimation, waitTillEndOfAnimation, secondsToStartNextAnimation))

AnimationSetup::Action AnimationSetup::ChosenAction() const {
    return stopAnimation     ? Action::Stop
           : startAnimation  ? Action::Start
           : pauseAnimation  ? Action::Pause
           : resumeAnimation ? Action::Resume
                             : Action::None;
}

} // namespace Quillo::Games
