/*
 * Loads and unloads scenes, at once or as queued changes. Load adds a scene and runs its builder;
 * Unload takes it off the loaded list, clears it and hands it to the world's buried list. The
 * later variants queue closures that ApplyChanges runs in order, reporting through progress shared
 * with the caller's SceneOperation. Objects given to Keep move to a scene outside the loaded list,
 * which Unload does not touch.
 */
#include "engine/scene/Scene.h"

#include <algorithm>

#include <fmt/core.h>

#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace Engine {

Scene::Scene(World& world, std::string name, std::shared_ptr<Container> services)
    : name(std::move(name)), world(world), services(std::move(services)) {}

Scene& Scene::Templates() {
    if (!templates) {
        templates.reset(new Scene(world, name, services));
        templates->isAsleep = true;
    }
    return *templates;
}

SceneObject& Scene::Add(std::string objectName) {
    NeedPresence();
    return *new SceneObject(*this, nullptr, std::move(objectName));
}

std::vector<Ref<SceneObject>> Scene::Roots() const { return {roots.begin(), roots.end()}; }

Scenes::Scenes(World& world) : world(world), kept(new Scene(world, "", world.services)) {}

void Scenes::Define(std::string name, SceneBuilder builder) {
    builders.insert_or_assign(std::move(name), std::move(builder));
}

// A defined builder goes before the source. It is returned as a copy, so a running builder may
// redefine its own name.
SceneBuilder Scenes::BuilderOf(const std::string& name) const {
    if (const auto found = builders.find(name); found != builders.end()) return found->second;
    if (SceneBuilder builder = source ? source(name) : nullptr) return builder;
    throw std::runtime_error(fmt::format("There is no scene \"{}\"", name));
}

Scene& Scenes::Load(const std::string& name, std::shared_ptr<Container> services) {
    // Looked up first, so that an unknown name throws before the list changes.
    const SceneBuilder builder = BuilderOf(name);
    loaded.emplace_back(new Scene(world, name, services ? std::move(services) : world.services));
    Scene& scene = *loaded.back();
    if (!active) active = &scene;
    const World::Birth birth(world);
    try {
        builder(scene);
    } catch (...) {
        Unload(scene);
        throw;
    }
    return scene;
}

SceneOperation Scenes::LoadLater(std::string name, std::shared_ptr<Container> services) {
    return Later([=, this] { Load(name, services); });
}

SceneOperation Scenes::LoadOnlyLater(std::string name, std::shared_ptr<Container> services) {
    return Later([=, this] {
        // Taken when the change runs, so it covers scenes loaded since the call. Loading comes
        // next: if it fails, the old scenes stay.
        const auto before = All();
        Load(name, services);
        for (const Ref<Scene>& scene : before) {
            if (scene) Unload(*scene);
        }
    });
}

SceneOperation Scenes::UnloadLater(std::string name) {
    return Later([this, name = std::move(name)] {
        // Unlike in Unload, a missing name is a failure here, and the operation carries it.
        if (!IsLoaded(name)) throw std::runtime_error(fmt::format("Scene \"{}\" is not loaded", name));
        Unload(name);
    });
}

SceneOperation Scenes::Later(std::function<void()> change) {
    return changes.emplace_back(SceneOperation(), std::move(change)).operation;
}

void Scenes::ApplyChanges() {
    // Changes asked for while these run wait for the next call.
    for (const Change& change : std::exchange(changes, {})) {
        if (change.operation.IsDone()) continue;
        try {
            change.apply();
        } catch (const std::exception& error) {
            change.operation.progress->failure = error.what();
            // Only the queue's copy is left, so nobody could read the failure.
            if (change.operation.progress.use_count() == 1) Log::Error("{}", error.what());
        }
        change.operation.progress->done = true;
    }
}

void Scenes::Unload(const std::string& name) {
    if (const Ref<Scene> scene = Find(name)) Unload(*scene);
}

void Scenes::Unload(Scene& scene) {
    const auto found = std::ranges::find(loaded, &scene, &std::unique_ptr<Scene>::get);
    if (found == loaded.end()) return;
    std::unique_ptr<Scene> unloaded = std::move(*found);
    // Off the list before Clear, so a repeated Unload from a callback does nothing.
    loaded.erase(found);
    // With A, B and C loaded in this order and A active, unloading A makes B active.
    if (active == &scene) active = loaded.empty() ? nullptr : loaded.front().get();
    Clear(scene);
    // The caller may belong to this scene, so the scene's memory must outlast this call.
    world.buried.push_back(std::move(unloaded));
}

// Goes from the newest to the oldest, and reads the list anew each time, since callbacks may
// change it.
void Scenes::UnloadAll() {
    while (!loaded.empty()) Unload(*loaded.back());
    Clear(*kept);
}

// The callbacks can still use the templates.
void Scenes::Clear(Scene& scene) {
    world.Bury(scene.roots);
    if (scene.templates) Clear(*scene.templates);
    scene.BecomeAbsent();
}

void Scenes::Keep(SceneObject& object) {
    object.LeaveParent();
    std::erase(object.Siblings(), &object);
    object.MoveToScene(*kept);
    kept->roots.push_back(&object);
}

Ref<Scene> Scenes::Find(std::string_view name) const {
    // Load appends, so the first match is the oldest.
    const auto found =
        std::ranges::find(loaded, name, [](const auto& scene) -> const std::string& { return scene->name; });
    return found != loaded.end() ? found->get() : nullptr;
}

std::vector<Ref<Scene>> Scenes::All() const {
    std::vector<Ref<Scene>> all;
    for (const auto& scene : loaded) all.emplace_back(scene.get());
    return all;
}

} // namespace Engine
