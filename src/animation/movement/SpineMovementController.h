#pragma once

#include <string>
#include <vector>

#include "animation/acting/GameActor.h"
#include "app/lesson/PauseService.h"
#include "engine/motion/Skeleton.h"

namespace Quillo::Games {

// One of the animations that a character plays in turn.
struct SpineAnimationProperties {
    std::string animationName;
    float timeScale = 1;            // its speed
    float delayToNextAnimation = 0; // seconds before it; the first one begins at once
    bool flipX = false;             // the first one turns the character about, for good
    bool loop = false;
    bool unlimitedLoop = false; // the first one then goes on for ever
    int numberOfAnimations = 1; // how often it is played
};

// Has a character play some animations, one after the other, when it is told to or when the scene starts.
class SpineMovementController : public Component {
public:
    Ref<Engine::Skeleton> skeletonAnimation;
    bool animateOnStart = false;
    std::vector<SpineAnimationProperties> spineAnimationProperties;

    void Construct(PauseService* pauseService);

    void StartAnimation();
    void Stop(); // back in its first pose
    void Pause() { skeletonAnimation->timeScale = 0; }
    void Resume();
    // Begins the present animation anew.
    void Reset();
    // For the next start. Until then it does what Reset does.
    void SetAnimations(std::vector<SpineAnimationProperties> animations);

    // Or to be stopped or hidden.
    Routine WaitForAnimationToFinish();

protected:
    void OnStart() override;

private:
    const SpineAnimationProperties* Current() const;
    void OnCompleted(Engine::Skeleton::EntryPtr completed);
    void GoOn();

    Engine::Skeleton::EntryPtr playing;
    std::size_t currentAnimation = 0;
    int animationCount = 0; // how often the current one has been played
    bool hasFinished = false;
};

} // namespace Quillo::Games
