#pragma once

#include "animation/acting/GameActor.h"
#include "app/lesson/PauseService.h"

namespace Quillo::Games {

// Shows the states of an animator, and holds it still while the game is paused.
class UnityAnimatorController : public Component {
public:
    Ref<Engine::Animator> animator;
    bool followsPause = true; // the menu holds animators still in any case, and then their steps go on after it

    void Construct(PauseService* pauseService);

    void StartAnimation(const std::string& animationId); // the state's name
    void Stop() { animator->Stop(); }
    void Pause();
    void Resume();

    // Or to be stopped, paused or hidden.
    Routine WaitForAnimationToFinish();

private:
    std::string state; // that it has started last
    float speed = 1;   // that of the scene, while it is paused
};

} // namespace Quillo::Games
