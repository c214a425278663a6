#pragma once

#include "app/modules/ModuleLoadingService.h"
#include "engine/device/Device.h"

namespace Quillo::Modules {

class ModuleRouter;

// What every module needs.
struct ModuleServices : Engine::Object {
    ModuleServices(Engine::World& world, ModuleLoading::ModuleLoadingService& loader,
                   SceneLoading::SceneNavigator& navigator, ModuleRouter& router)
        : world(world), loader(loader), navigator(navigator), router(router) {}

    Engine::World& world;
    ModuleLoading::ModuleLoadingService& loader;
    SceneLoading::SceneNavigator& navigator;
    ModuleRouter& router;
};

// An area of the app that lives in a scene of its own and leads back to the host.
class Module : public Engine::Object {
public:
    enum class States { Unloaded, Loaded, Loading, Unloading };

    Engine::Event<> Loaded;
    Engine::Event<> Unloaded;

    States State() const { return state; }
    bool IsLoaded() const { return state == States::Loaded; }
    bool IsLoading() const { return state == States::Loading; }

    // Closes all other scenes.
    void LoadAsFirst();
    void Load();
    void Unload();
    // The same for a routine that waits until it is done.
    Engine::Routine LoadAsync();
    Engine::Routine UnloadAsync();

protected:
    Module(const char* sceneName, Engine::ScreenOrientation orientation, ModuleServices& services)
        : services(services), sceneName(sceneName), orientation(orientation) {}

    // When everybody has been told that it is loaded.
    virtual void Init() {}

    ModuleServices& services;

private:
    Engine::Routine OpenAsFirst();
    void FinishLoading();
    void HandleScreenRotation();

    const std::string sceneName;
    const Engine::ScreenOrientation orientation;
    States state = States::Unloaded;
};

} // namespace Quillo::Modules
