#pragma once

#include <vector>

#include "app/modules/ModuleNavigationView.h"
#include "app/scenes/ControllerLoader.h"
#include "app/scenes/MainCameraService.h"

namespace Quillo::ModuleLoading {

class ModuleBackgroundView final : public Engine::Component {
public:
    struct Config {
        Engine::Colour backgroundColor;
        Engine::Asset<Engine::Sprite> image;
        bool enabled = false;
    };

    Ref<Engine::Image> background;

    void Load(const Config& config);
};

// The frame in which modules are shown: a bar with buttons, a background, a camera. It stands in a scene of its own,
// and the content of a module moves there.
class ModuleViewController final : public Engine::Component {
public:
    using Loader = SceneLoading::ControllerLoader<ModuleViewController>;

    struct Config {
        bool useModuleView = false;                 // else the module's scene shows itself
        std::vector<Ref<SceneObject>> copyDeactive; // content that is hidden at first
        std::vector<Ref<SceneObject>> copyActive;
        ModuleBackgroundView::Config background;
        ModuleNavigationView::Config navigation;
    };

    Ref<ModuleNavigationView> navigation;
    Ref<ModuleBackgroundView> background;
    Ref<Engine::Camera> sceneCamera;
    Ref<SceneObject> interactionBlocker; // keeps all touches while it is active
    Ref<SceneObject> moduleContentParent;
    std::vector<Ref<SceneObject>> objectsToIgnore; // of the scene's roots: the others go with the view
    Config current;                                // a view that was opened by itself begins with it

    void Construct(Loader& controllerLoader, Services::MainCameraService& cameras);

    void Load(const Config& config);
    void Unload();
    void Deactivate();
    void EnableInteraction() { interactionBlocker->SetActive(false); }
    void DisableInteraction() { interactionBlocker->SetActive(true); }

protected:
    void OnStart() override;

private:
    void SetViewActive(bool isActive);
    void Take(const Ref<SceneObject>& content);
    void CleanUp();

    Ref<Loader> loader;
    Ref<Services::MainCameraService> cameraManager;
    std::vector<Ref<SceneObject>> objectsToDeactivate;
    Config previous;
};

} // namespace Quillo::ModuleLoading
