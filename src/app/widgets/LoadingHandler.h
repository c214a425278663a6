#pragma once

#include <vector>

#include "app/lesson/ILoadingHandler.h"
#include "app/widgets/ScreenWipe.h"
#include "engine/draw/Image.h"

namespace Quillo::Handlers {

// The cover over changes of scenes. It keeps touches away at once, darkens the screen after a while and shows its
// picture later still, so that nothing flashes up when a scene opens quickly.
class LoadingHandler : public Engine::Component, public ILoadingHandler {
public:
    Engine::Ref<Engine::Image> blocker; // fills the screen; may be absent
    Engine::Ref<Engine::SceneObject> animatingScreen;
    Engine::Ref<Engine::SceneObject> loadingScreen; // all of it
    std::vector<Engine::Ref<Engine::Image>> squares;
    Engine::Ref<UI::ScreenWipe> wipe; // leads from scene to scene; may be absent

    void ShowLoading() override;
    void HideLoading() override;
    float Cover() override;

protected:
    void OnEnabled() override { ShowLoading(); }

private:
    Engine::Routine Animate();
    Engine::Routine Uncover();
    void ToggleBlocker(bool hide);

    Engine::RoutineHandle animating;
    Engine::RoutineHandle uncovering;
};

// Squares that light up in turn, for as long as they are there.
class LoadingAnimationHandler : public Engine::Component {
public:
    std::vector<Engine::Ref<Engine::Image>> squares;

protected:
    void OnEnabled() override { StartRoutine(Animate()); }

private:
    Engine::Routine Animate();
};

} // namespace Quillo::Handlers
