/*
 * Runs a world frame by frame: the clock advances, then every step does the world's own work, if
 * it has some, and raises its event for the subsystems that joined through Every. Components made
 * during a Birth are given their services and woken together when the outermost one ends.
 * Destruction has two stages: Bury tells the components and detaches them, FreeBuried releases the
 * memory, so plain pointers taken earlier in the frame stay usable until then. Other threads hand
 * in work through Post.
 */
#include "engine/scene/World.h"

#include <algorithm>
#include <set>

#include "engine/base/Log.h"

namespace Engine {

World::World() : services(std::make_shared<Container>()), scenes(*this), scheduler(clock) {
    services->BindInstance(*this);
    worlds.push_back(this);
}

// Scenes go first, while their callbacks can still reach services and systems. Systems go from the
// last made to the first: one that its constructor asked for was listed before it, and so outlives
// it.
World::~World() {
    scenes.UnloadAll();
    scheduler.StopEverything();
    FreeBuried();
    while (!containers.empty()) containers.pop_back();
    while (!systemsMade.empty()) systemsMade.pop_back();
    // Until here FindComponent can still search this world, even from callbacks run by the lines
    // above.
    std::erase(worlds, this);
}

void World::Frame(float seconds) {
    clock.Advance(seconds);
    for (std::size_t i = 0; i < steps.size(); ++i) {
        switch (static_cast<Step>(i)) {
        case Step::Results: RunPosted(); break;
        case Step::SceneChanges: scenes.ApplyChanges(); break;
        case Step::Starts: StartComponents(); break;
        case Step::Components: RunComponents(); break;
        case Step::Routines: scheduler.ResumeDue(); break;
        case Step::EndOfFrame: scheduler.ResumeEndOfFrame(); break;
        case Step::Destruction: DestroyDoomed(); break;
        default: break;
        }
        // Raised after the world's own work: a subsystem that joined Destruction runs when the
        // doomed objects are already gone.
        steps[i].RaiseToAll(clock.FrameSeconds());
    }
}

std::shared_ptr<Container> World::MakeContainer() {
    // The world's own pointer keeps the container when the caller lets go of it; FreeBuried
    // decides when it ends.
    return containers.emplace_back(std::make_shared<Container>(services));
}

void World::Post(std::function<void()> work) {
    const std::lock_guard lock(postedMutex);
    posted.push_back(std::move(work));
}

void World::RunPosted() {
    std::vector<std::function<void()>> all;
    {
        const std::lock_guard lock(postedMutex);
        // Taken out under the lock but run without it, so work may call Post itself without a
        // deadlock. What it posts waits for the next frame.
        all.swap(posted);
    }
    for (const auto& work : all) {
        try {
            work();
        } catch (const std::exception& error) {
            Log::Error("{}", error.what());
        }
    }
}

// Loaded scenes come first and the kept one last, which decides which of several objects with the
// same name FindObject returns.
std::vector<SceneObject*> World::Roots() const {
    std::vector<SceneObject*> roots;
    for (const auto& scene : scenes.loaded) roots.insert(roots.end(), scene->roots.begin(), scene->roots.end());
    roots.insert(roots.end(), scenes.kept->roots.begin(), scenes.kept->roots.end());
    return roots;
}

Ref<SceneObject> World::FindObject(std::string_view name) const {
    Ref<SceneObject> found;
    for (SceneObject* root : Roots()) {
        const bool stop = root->VisitActive([&](SceneObject& object) {
            if (object.name == name) found = &object;
            return found != nullptr;
        });
        if (stop) break;
    }
    return found;
}

std::vector<Ref<SceneObject>> World::FindTagged(std::string_view tag) const {
    std::vector<Ref<SceneObject>> all;
    for (SceneObject* root : Roots()) {
        root->VisitActive([&](SceneObject& object) {
            if (object.tag == tag) all.emplace_back(&object);
            return false;
        });
    }
    return all;
}

const Component* World::FindComponent(const std::function<bool(const Component&)>& test) {
    const Component* found = nullptr;
    // The lambda is handed to itself because it can't name itself to recurse. Among several
    // matches in one object the last wins; the first object with a match ends the search.
    const auto search = [&](const auto& self, const SceneObject& object) -> bool {
        for (const Component* component : object.components) {
            if (test(*component)) found = component;
        }
        return found || std::ranges::any_of(object.children, [&](auto* child) { return self(self, *child); });
    };
    for (const World* world : worlds) {
        for (const SceneObject* root : world->Roots()) {
            if (search(search, *root)) return found;
        }
        for (const auto& object : world->buried) {
            if (const auto* root = dynamic_cast<const SceneObject*>(object.get()); root && search(search, *root))
                return found;
        }
    }
    return nullptr;
}

void World::PauseApplication(bool paused) {
    for (const auto& component : FindAll<Component>()) {
        // A callback may destroy components further down the list; their references are then empty
        // and are skipped.
        if (component) component->Run([&] { component->OnApplicationPaused(paused); });
    }
}

void World::QuitApplication() {
    for (const auto& component : FindAll<Component>()) {
        if (component) component->Run(&Component::OnApplicationQuit);
    }
}

World::Birth::~Birth() {
    world.birthServices = outer;
    // An inner birth only restores the outer one's services: with two open, the count falls to 1
    // and the components go on waiting.
    if (--world.births > 0) return;
    // The list is emptied first, so components made by the calls below gather in a new one and are
    // completed by their own Birth.
    const std::vector<Newborn> arrived = std::exchange(world.newborns, {});
    for (const Newborn& newborn : arrived) {
        Component& component = *newborn.component;
        if (component.destroyed) continue;
        component.Run([&] {
            Container& given = newborn.services ? *newborn.services : *component.object->InScene().services;
            for (const Injection inject : newborn.injections) inject(component, given);
        });
        // Bury sends OnDestroyed only to components with this mark, so one destroyed before its
        // injection isn't told.
        component.injected = true;
    }
    // Separate passes: all are injected before one wakes, and all have woken before one is
    // refreshed.
    for (const Newborn& newborn : arrived) newborn.component->Wake();
    for (const Newborn& newborn : arrived) newborn.component->Refresh();
}

// A component that a start callback activates starts in the same frame.
void World::StartComponents() {
    // By index, with the size read anew each time, because Start may lengthen the list and move
    // its contents.
    for (std::size_t i = 0; i < starting.size(); ++i) starting[i]->Start();
    starting.clear();
}

void World::RunComponents() {
    // The count is fixed beforehand: a component added during the loop first runs in the next
    // frame. One switched off by an earlier component is passed over.
    for (std::size_t i = 0, count = running.size(); i < count; ++i) {
        if (running[i]->live) running[i]->Run(&Component::OnFrame);
    }
}

void World::DestroyDoomed() {
    // Callbacks in Bury may doom more, so this repeats until both lists stay empty.
    while (!doomedObjects.empty() || !doomedComponents.empty()) {
        std::vector<SceneObject*> objects;
        std::vector<Component*> components;
        for (const auto& object : std::exchange(doomedObjects, {})) {
            if (object) objects.push_back(object.Get());
        }
        for (const auto& component : std::exchange(doomedComponents, {})) {
            if (component) components.push_back(component.Get());
        }
        Bury(objects, components);
    }
    FreeBuried();
}

void World::Bury(const std::vector<SceneObject*>& roots, const std::vector<Component*>& single) {
    std::vector<SceneObject*> objects;
    std::vector<Component*> components;
    for (Component* component : single) component->Condemn(components);

    // The callbacks, and routines that are stopped, may still add to what is being destroyed.
    const auto hasRoutines = [](const Component* component) { return !component->routines.empty(); };
    // Each round tells only the newcomers. With three components told becomes 3; if a callback
    // adds a fourth, the next round tells index 3 alone. It ends when a round finds nobody new and
    // no routine left.
    for (std::size_t told = 0;;) {
        for (SceneObject* root : roots) root->Condemn(objects, components);
        for (std::size_t i = 0; i < objects.size(); ++i) objects[i]->Condemn(objects, components);
        const std::size_t count = components.size();
        if (told == count && std::ranges::none_of(components, hasRoutines)) break;
        // All newcomers are switched off before the first of them hears OnDestroyed.
        for (std::size_t i = told; i < count; ++i) {
            if (components[i]->live) components[i]->SetLive(false);
        }
        for (std::size_t i = told; i < count; ++i) {
            if (components[i]->injected) components[i]->Run(&Component::OnDestroyed);
        }
        // From 0 again, since a callback may have started a routine on a component that was told
        // in an earlier round.
        for (std::size_t i = 0; i < count; ++i) components[i]->StopAllRoutines();
        told = count;
    }

    for (Component* component : components) component->BecomeAbsent();
    for (SceneObject* object : objects) object->BecomeAbsent();

    const auto isDestroyed = [](const auto* each) { return each->destroyed; };
    std::set<std::vector<Component*>*> owners;
    for (Component* component : components) {
        if (!component->object) continue; // goes with its object
        owners.insert(&component->object->components);
        buried.emplace_back(component);
    }
    // Swept once per list after all are collected, not once per component.
    for (auto* const owned : owners) std::erase_if(*owned, isDestroyed);
    std::set<std::vector<SceneObject*>*> families;
    for (SceneObject* object : objects) {
        // When a parent and its child are both destroyed, only the parent is put in buried; owning
        // both would free the child twice.
        if (object->parent && object->parent->destroyed) continue; // goes with its parent
        families.insert(&object->Siblings());
        buried.emplace_back(object);
    }
    for (auto* const siblings : families) std::erase_if(*siblings, isDestroyed);
}

void World::FreeBuried() {
    if (!buried.empty()) {
        const auto isDestroyed = [](const Component* component) { return component->destroyed; };
        // These lists hold plain pointers, and the test reads the component, so this has to come
        // before the memory goes.
        std::erase_if(starting, isDestroyed);
        std::erase_if(running, isDestroyed);
        while (!buried.empty()) std::exchange(buried, {}).clear();
    }
    // A routine that waits in a destroyed object may still use its services.
    if (Object::Lingering() == 0) {
        // A count of 1 means that this list is the container's last owner.
        std::erase_if(containers,
                      [](const auto& container) { return container.use_count() == 1 && !container->IsHeld(); });
    }
}

} // namespace Engine
