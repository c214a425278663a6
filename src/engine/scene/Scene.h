#pragma once

#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Container.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class World;

class Scene : public Object {
public:
    const std::string name;
    World& world;
    // What the components of this scene are given.
    const std::shared_ptr<Container> services;

    SceneObject& Add(std::string objectName);
    std::vector<Ref<SceneObject>> Roots() const;
    // On the roots and their descendants.
    template <class T>
    std::vector<Ref<T>> GetBelow(SceneObject::Which which = SceneObject::Which::Active) const;

    std::string Describe() const override { return "Scene " + name; }

    // Takes objects that are there to be read and copied only. They are not in the scene, and get no callbacks.
    Scene& Templates();

private:
    friend class Scenes;
    friend class SceneObject;
    friend class World;

    Scene(World& world, std::string name, std::shared_ptr<Container> services);

    std::vector<SceneObject*> roots;
    std::unique_ptr<Scene> templates;
    bool isAsleep = false; // it holds the templates of another
};

template <class T>
std::vector<Ref<T>> Scene::GetBelow(SceneObject::Which which) const {
    std::vector<Ref<T>> all;
    for (const SceneObject* root : roots) {
        for (Ref<T>& found : root->GetBelow<T>(which)) all.push_back(std::move(found));
    }
    return all;
}

// Gives a new scene its objects.
using SceneBuilder = std::function<void(Scene&)>;

// A load or unload that ends in a later frame. `co_await operation` waits for it, and raises its failure.
class SceneOperation {
public:
    bool IsDone() const { return progress->done; }
    // Empty when it went well. A failure that nobody can see is logged.
    const std::string& Failure() const { return progress->failure; }
    // Before it has ended, the load or unload is taken back.
    void Cancel() { progress->done = true; }

    auto operator co_await() const {
        return Until([progress = progress] {
            if (!progress->failure.empty()) throw std::runtime_error(progress->failure);
            return progress->done;
        });
    }

private:
    friend class Scenes;
    struct Progress {
        bool done = false;
        std::string failure;
    };
    std::shared_ptr<Progress> progress = std::make_shared<Progress>();
};

// The loaded scenes. Several may have one name; operations by name then take the older.
//
// Whoever loads a scene says which services its components get: those of the whole run, or of a game.
class Scenes {
public:
    explicit Scenes(World& world);

    // What `Load` builds under this name.
    void Define(std::string name, SceneBuilder builder);
    // Asked for a builder of every name that isn't defined; gives an empty one for a name that it doesn't know.
    std::function<SceneBuilder(const std::string& name)> source;

    // Adds a scene. On return its objects have woken. Throws when there is no such scene or it can't be built.
    Scene& Load(const std::string& name, std::shared_ptr<Container> services = nullptr);
    SceneOperation LoadLater(std::string name, std::shared_ptr<Container> services = nullptr);
    // Leaves nothing else but what `Keep` was told.
    SceneOperation LoadOnlyLater(std::string name, std::shared_ptr<Container> services = nullptr);

    // Acts at once, also on the scene that the caller is in: its step goes on to the next wait.
    void Unload(const std::string& name);
    void Unload(Scene& scene);
    SceneOperation UnloadLater(std::string name);
    // The object, with its children, survives every scene.
    void Keep(SceneObject& object);

    Ref<Scene> Find(std::string_view name) const;
    bool IsLoaded(std::string_view name) const { return static_cast<bool>(Find(name)); }
    std::vector<Ref<Scene>> All() const;
    // Whether the next frame has other scenes.
    bool AreChanging() const { return !changes.empty(); }

    // Takes new objects that have no parent. Without any scene, they go where `Keep` puts them.
    Scene& Active() const { return active ? *active : *kept; }
    void SetActive(Scene& scene) { active = &scene; }

private:
    friend class World;

    SceneBuilder BuilderOf(const std::string& name) const;
    SceneOperation Later(std::function<void()> change);
    void ApplyChanges();
    void Clear(Scene& scene);
    void UnloadAll();

    struct Change {
        SceneOperation operation;
        std::function<void()> apply;
    };

    World& world;
    std::map<std::string, SceneBuilder, std::less<>> builders;
    std::vector<std::unique_ptr<Scene>> loaded;
    const std::unique_ptr<Scene> kept;
    Ref<Scene> active;
    std::vector<Change> changes;
};

} // namespace Engine
