#pragma once

#include <string>
#include <vector>

#include "app/scenes/ControllerLoader.h"
#include "app/scenes/MainCameraService.h"
#include "framework/core/Events.h"

namespace Quillo::Zorbel {

// One of the scenes between which an activity changes. Only one is shown at a time.
class GameSceneController : public Engine::Component {
public:
    using Loader = SceneLoading::ControllerLoader<GameSceneController>;

    TriggerEvent onTrigger;
    std::vector<LoadingEvent> onLoad; // each begins when the one before it has ended
    Engine::Ref<Engine::Camera> uiCamera;
    std::vector<Engine::Ref<Engine::SceneObject>> toHide; // along with the scene

    void Construct(Loader* controllerLoader, Services::MainCameraService& mainCameraService);

    const std::string& SceneName() const { return object->InScene().name; }

    Engine::Routine Load();
    bool IsLoaded() const { return isLoaded; }

    void Show();
    void Hide();
    void Trigger(const std::string& eventId) { onTrigger.Raise(eventId); }

protected:
    void OnStart() override;

private:
    void SetShown(bool isShown);

    Engine::Ref<Loader> parent;
    Engine::Ref<Services::MainCameraService> mainCamera;
    bool isLoaded = false;
};

} // namespace Quillo::Zorbel
