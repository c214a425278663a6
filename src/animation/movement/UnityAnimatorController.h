#pragma once

#include "animation/acting/GameActor.h"
#include "app/lesson/PauseService.h"

namespace Quillo::Games {

// Shows the states of an animator, and holds it still while the game is paused.
class UnityAnimatorController : public Component {
public:
    Ref<Engine::Animator> animator;

    void Construct(PauseService* pauseService);

    void StartAnimation(const std::string& animationId) { animator->Play(animationId); } // the state's name
    void Stop() { animator->Stop(); }
    void Pause();
    void Resume();

    // Or to be stopped, paused or hidden.
    Routine WaitForAnimationToFinish();
};

} // namespace Quillo::Games
