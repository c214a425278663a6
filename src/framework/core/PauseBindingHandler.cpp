#include <algorithm>

#include "app/lesson/GameUiOverlay.h"
#include "app/lesson/PauseService.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "framework/core/GameSceneController.h"

namespace Quillo::Zorbel {

using namespace Engine;

// Lets the pause of the menu hold the whole activity, with all its figures.
class PauseBindingHandler : public Component {
public:
    void Construct(PauseService& pause, Overlays::GameUiOverlay& ui) {
        pauseService = &pause;
        gameUi = &ui;
    }

    void Load() {
        gameUi->OnPaused.Add(this, &PauseBindingHandler::Pause);
        gameUi->OnResumed.Add(this, &PauseBindingHandler::Resume);
    }
    void Unload() {
        gameUi->OnPaused.Remove(this, &PauseBindingHandler::Pause);
        gameUi->OnResumed.Remove(this, &PauseBindingHandler::Resume);
        gameUi->Exit();
    }

    void Pause() {
        Hold(figures, &Skeleton::timeScale);
        Hold(movements, &Animator::speed);
        pauseService->OnGamePaused();
    }
    void Resume() {
        pauseService->OnGameResumed();
        Release(figures, &Skeleton::timeScale);
        Release(movements, &Animator::speed);
    }

private:
    template <class T>
    using Held = std::vector<std::pair<Ref<T>, float>>; // with the speed that it had

    template <class T>
    void Hold(Held<T>& held, float T::* speed) const {
        for (const Ref<T>& each : world.FindAll<T>()) {
            if (!IsOurs(each->object->InScene())) continue; // the menu may still lead elsewhere
            if (const float before = std::exchange((*each).*speed, 0.0f); before > 0) held.emplace_back(each, before);
        }
    }
    bool IsOurs(const Scene& scene) const {
        return &scene == &object->InScene() ||
               std::ranges::any_of(world.FindAll<GameSceneController>(),
                                   [&](const auto& each) { return &each->object->InScene() == &scene; });
    }
    template <class T>
    static void Release(Held<T>& held, float T::* speed) {
        for (const auto& [each, before] : std::exchange(held, {})) {
            if (each) (*each).*speed = before;
        }
    }

    Held<Skeleton> figures;
    Held<Animator> movements;
    Ref<PauseService> pauseService;
    Ref<Overlays::GameUiOverlay> gameUi;
};

COMPONENT(PauseBindingHandler, Component, OPERATIONS(Load, Unload, Pause, Resume))

} // namespace Quillo::Zorbel
