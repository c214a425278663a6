#pragma once

#include <array>
#include <functional>
#include <memory>
#include <mutex>
#include <string_view>
#include <vector>

#include "engine/scene/Clock.h"
#include "engine/scene/Container.h"
#include "engine/scene/Event.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scheduler.h"

namespace Engine {

// What happens in a frame, in this order.
enum class Step {
    Clock,
    SoundPositions,
    Physics,
    Contacts,
    Host,    // messages of the host app
    Results, // of other threads
    Input,
    SceneChanges,
    Starts,
    Components,
    Tweens,
    Splines,
    Animators,
    Skeletons,
    BoneFollowers,
    Timelines,
    Routines,
    EndOfFrame,
    Destruction,
    Layout,
    Drawing,
    Sound,
    Count
};

// Everything that runs: clock, scenes, routines, services, and the engine's subsystems.
class World : public Object {
public:
    World();
    ~World() override;

    Clock clock;
    // The services of the whole run; those of a game are in a child of it.
    const std::shared_ptr<Container> services;
    Scenes scenes;

    void Frame(float seconds);

    // A subsystem of the engine, made when first asked for.
    template <std::derived_from<Object> S>
    S& System();
    // Gives a subsystem its place in the frame; the method takes the frame's duration.
    template <class Target>
    void Every(Step step, Target* target, void (Target::*method)(float)) {
        steps[static_cast<std::size_t>(step)].Add(target, method);
    }

    // For what must survive every scene change.
    RoutineHandle StartRoutine(Routine routine) { return scheduler.Start(std::move(routine)); }

    // Services of a game. They stay until nobody can use them any more.
    std::shared_ptr<Container> MakeContainer();

    // From any thread: the work is done on the main thread, in the next frame.
    void Post(std::function<void()> work);

    // In all loaded scenes, of active objects unless said otherwise; names are exact.
    Ref<SceneObject> FindObject(std::string_view name) const;
    std::vector<Ref<SceneObject>> FindTagged(std::string_view tag) const;
    template <class T>
    Ref<T> Find() const;
    template <class T>
    std::vector<Ref<T>> FindAll(SceneObject::Which which = SceneObject::Which::Active) const;

    // Components made while one exists come to life together when the outermost ends.
    class Birth {
    public:
        // What the components are given; nothing stands for the services of their scene.
        explicit Birth(World& world, Container* services = nullptr)
            : world(world), outer(std::exchange(world.birthServices, services)) {
            ++world.births;
        }
        Birth(const Birth&) = delete;
        Birth& operator=(const Birth&) = delete;
        ~Birth();

    private:
        World& world;
        Container* outer;
    };

    // Among all components of all worlds, destroyed ones included as long as their memory is there.
    static const Component* FindComponent(const std::function<bool(const Component&)>& test);

    // Tells all components.
    void PauseApplication(bool paused);
    void QuitApplication();

private:
    friend class Component;
    friend class Scenes;
    friend class SceneObject;
    friend void Destroy(Ref<SceneObject> object);
    friend void Destroy(Ref<Component> component);

    struct Newborn {
        Component* component;
        const std::vector<Injection>& injections;
        Container* services;
    };

    std::vector<SceneObject*> Roots() const;
    void RunPosted();
    void StartComponents();
    void RunComponents();
    void DestroyDoomed();
    // Tells the components, then makes everything absent; the memory goes at the end of the frame.
    void Bury(const std::vector<SceneObject*>& roots, const std::vector<Component*>& single = {});
    void FreeBuried();

    Scheduler scheduler;
    std::array<Event<float>, static_cast<std::size_t>(Step::Count)> steps;

    int births = 0;
    Container* birthServices = nullptr;
    std::vector<Newborn> newborns;
    std::vector<Component*> starting;
    std::vector<Component*> running; // in the order of their start
    std::vector<Ref<SceneObject>> doomedObjects;
    std::vector<Ref<Component>> doomedComponents;
    std::vector<std::unique_ptr<Object>> buried; // destroyed, but perhaps still in use in this frame
    std::vector<std::shared_ptr<Container>> containers;

    std::mutex postedMutex;
    std::vector<std::function<void()>> posted;

    static inline std::vector<World*> worlds;

    std::vector<Object*> systems;                     // by slot
    std::vector<std::unique_ptr<Object>> systemsMade; // in this order
    static inline std::size_t systemSlots = 0;
};

template <std::derived_from<Object> S>
S& World::System() {
    static const std::size_t slot = systemSlots++;
    if (slot >= systems.size()) systems.resize(slot + 1);
    if (!systems[slot]) {
        auto made = std::make_unique<S>(*this); // may ask for other systems
        systems[slot] = made.get();
        systemsMade.push_back(std::move(made));
    }
    return static_cast<S&>(*systems[slot]);
}

template <class T>
Ref<T> World::Find() const {
    const auto all = FindAll<T>();
    return all.empty() ? nullptr : all.front();
}

template <class T>
std::vector<Ref<T>> World::FindAll(SceneObject::Which which) const {
    std::vector<Ref<T>> all;
    for (const SceneObject* root : Roots()) {
        for (Ref<T>& found : root->GetBelow<T>(which)) all.push_back(std::move(found));
    }
    return all;
}

} // namespace Engine
