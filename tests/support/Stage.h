#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <glm/vec2.hpp>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"

// A world for tests. Nothing moves in it but frame by frame, 60 a second.
//
//     Stage stage("greeting");                   // content/scenes/greeting.json
//     stage.Tap("Bob");
//     stage.Play(2.5);
//     EXPECT_TRUE(stage["Bob/Hat"].IsActive());
//     EXPECT_THAT(stage.TakeLog(), ElementsAre("Bob says hello"));
//
// An error that nobody takes from the log fails the test.
class Stage {
    struct Line {
        Engine::Log::Level level;
        std::string text;
    };
    std::vector<Line> log;
    const Engine::Log::Listener listener;
    std::optional<Engine::Random::Script> draws;
    std::unique_ptr<Engine::World> owned = std::make_unique<Engine::World>();

public:
    // Without a scene: objects are added by code, and services bound before a scene is loaded.
    Stage();
    explicit Stage(std::string_view scene) : Stage() { Load(scene); }
    ~Stage();

    Engine::World& world = *owned;
    // What the scenes loaded from now on get: those of the whole run, or of a game.
    std::shared_ptr<Engine::Container> services = world.services;

    // By its name, or written out: {"objects": […]}.
    Engine::Scene& Load(std::string_view scene);

    void Frame() { world.Frame(1.0f / 60); }
    void Play(double seconds);
    // Fails the test if that takes more than a minute.
    void PlayUntil(const std::function<bool()>& holds);

    // A press and a release, a frame for each, on the middle of an object or on a point of the screen.
    void Tap(std::string_view path) { Tap(OnScreen(path)); }
    void Tap(glm::vec2 pixels);
    // Presses one object, moves to another in a third of a second and lets go there.
    void Drag(std::string_view path, std::string_view target);
    glm::vec2 OnScreen(std::string_view path) const;

    // The names of the clips that play now, in the order in which they began.
    std::vector<std::string> Playing();

    // The results of the next random draws.
    void Draw(std::vector<int> results);

    // All lines since the last call.
    std::vector<std::string> TakeLog();

    // An object by name or path, shown or hidden.
    Engine::SceneObject& operator[](std::string_view path) const;

    // The component on an object, or the only one of its class.
    template <class T>
    T& Get(std::string_view path) const {
        return *(*this)[path].Get<T>();
    }
    template <class T>
    T& Get() const {
        return *world.Find<T>();
    }

    // A new object with this component. `prepare` sets fields before it wakes.
    template <class T, class Prepare>
    T& Add(std::string name, Prepare prepare) {
        return world.scenes.Active().Add(std::move(name)).template Add<T>(prepare);
    }
    template <class T>
    T& Add(std::string name) {
        return Add<T>(std::move(name), [](T&) {});
    }

private:
    const Engine::Scene& noScene = world.scenes.Active(); // has what is added before the first scene
};
