#include <algorithm>

#include "animation/movement/AnimationSetup.h"
#include "app/lesson/PauseService.h"
#include "framework/core/Block.h"

// Blocks that play the steps of an animation. A step that fails is logged, and keeps nobody waiting.
namespace Quillo::Games {

using Zorbel::VisualController;

// One after the other. While the game is paused, none begins.
class AnimationController : public VisualController {
public:
    std::vector<AnimationSetup> animations;

    void Construct(PauseService* pauseService) {
        if (pauseService) isPaused.Follow(*pauseService);
    }

    Routine Activate() override {
        for (const AnimationSetup& each : animations) {
            co_await Until([this] { return !isPaused; });
            const Engine::RoutineHandle step = StartRoutine(Animate(each));
            co_await Until([&] { return !step.IsRunning(); });
        }
    }

private:
    PauseFlag isPaused;
};

COMPONENT(AnimationController, VisualController, FIELDS(animations))

// All at the same time.
class AnimationMultipleController : public VisualController {
public:
    std::vector<AnimationSetup> animations;

    Routine Activate() override {
        co_await NextFrame();
        std::vector<Engine::RoutineHandle> steps;
        for (const AnimationSetup& each : animations) steps.push_back(StartRoutine(Animate(each)));
        co_await Until([&] { return std::ranges::none_of(steps, &Engine::RoutineHandle::IsRunning); });
    }
};

COMPONENT(AnimationMultipleController, VisualController, FIELDS(animations))

} // namespace Quillo::Games
