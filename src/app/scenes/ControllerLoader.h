#pragma once

#include <map>
#include <set>
#include <stdexcept>
#include <string>

#include "app/scenes/SceneNavigator.h"
#include "engine/scene/Answer.h"

namespace Quillo::SceneLoading {

// Opens a scene and gives its controller, a component that registers itself when it starts.
template <class T>
class ControllerLoader : public Engine::Object {
public:
    ControllerLoader(Engine::World& world, SceneNavigator& scenes) : world(world), scenes(scenes) {}

    // An open scene is only opened anew when that is forced.
    Engine::Answer<Engine::Ref<T>> Load(std::string sceneName, bool forceReload) {
        Engine::Ref<T>& registered = controllers[sceneName];
        Engine::Ref<T> found;
        if (forceReload) {
            registered = nullptr;
        } else {
            found = registered ? registered : FindIn(sceneName);
        }
        if (!found) {
            const Opening open{opening, opening.insert(sceneName)};
            const double end = world.clock.Now() + longestStart;
            co_await scenes.OpenScene(sceneName, true);
            co_await Engine::Until([&] { return registered || world.clock.Now() >= end; });
            found = registered ? registered : world.Find<T>();
        }
        if (!found) throw std::runtime_error("Scene \"" + sceneName + "\" has no controller");
        co_return found;
    }

    // Whether the scene is opening for somebody who waits for its controller, rather than by itself.
    bool IsOpening(const std::string& sceneName) const { return opening.contains(sceneName); }
    void Register(T& controller) { controllers[controller.object->InScene().name] = &controller; }

private:
    static constexpr double longestStart = 6; // seconds

    struct Opening {
        std::multiset<std::string>& all;
        std::multiset<std::string>::iterator own;
        ~Opening() { all.erase(own); }
    };

    Engine::Ref<T> FindIn(const std::string& sceneName) {
        for (const Engine::Ref<T>& controller : world.FindAll<T>()) {
            if (controller->object->InScene().name == sceneName) return controller;
        }
        return nullptr;
    }

    Engine::World& world;
    SceneNavigator& scenes;
    std::map<std::string, Engine::Ref<T>> controllers; // by scene
    std::multiset<std::string> opening;
};

} // namespace Quillo::SceneLoading
