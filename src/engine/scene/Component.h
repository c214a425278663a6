#pragma once

#include <string>

#include "engine/scene/Ref.h"
#include "engine/scene/Routine.h"

namespace Engine {

class SceneObject;
class World;

// A piece of behaviour on a scene object.
//
// Services come through an operation `void Construct(IService& needed, IOther* optional)`, called once before every
// callback, after that of the base class; keep them in `Ref`s. All callbacks but the injection and "destroyed" wait
// until the object is active. The engine's own components do without them: who builds on one is free to use all.
class Component : public Object {
public:
    ~Component() override;

    const Ref<SceneObject> object;
    World& world;

    // A disabled component gets neither OnStart nor OnFrame; events and its routines still reach it.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value);
    // Enabled, and its object active in the scene.
    bool IsLive() const { return live; }

    // Runs the first step at once. The routine ends when the object is hidden or destroyed.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

    // Calls it back. An exception in a callback ends that callback alone.
    template <class Callback>
    void Run(const Callback& callback) noexcept {
        try {
            callback();
        } catch (...) {
            LogFailure();
        }
    }

    // "GuardianActor of Panel"
    std::string Describe() const override;

protected:
    Component();

    virtual void OnWake() {}      // once, when the object is first active
    virtual void OnEnabled() {}   // each time object active and component enabled come to hold together
    virtual void OnStart() {}     // once, before the first OnFrame
    virtual void OnFrame() {}     // every frame
    virtual void OnDisabled() {}  // each time "enabled" ceases to hold
    virtual void OnDestroyed() {} // once, also when it never woke
    virtual void OnApplicationPaused(bool) {}
    virtual void OnApplicationQuit() {}

private:
    friend class SceneObject;
    friend class World;

    // Where the engine's components enter and leave the lists of their subsystems, each time before OnEnabled and
    // OnDisabled. Whoever builds on such a component can't disturb them.
    virtual void EnterLists() {}
    virtual void LeaveLists() {}

    // Where the next component is being made.
    static thread_local SceneObject* birthplace;

    void Run(void (Component::*callback)()) noexcept {
        Run([this, callback] { (this->*callback)(); });
    }
    void LogFailure() const;
    void Wake();
    // Brings "live" in line with the flags of object and component.
    void Refresh();
    void SetLive(bool value);
    void Start();
    // Adds itself to the list, unless it is being destroyed already.
    void Condemn(std::vector<Component*>& all);

    RoutineList routines;
    bool enabled = true;
    bool injected = false;
    bool woken = false;
    bool live = false;
    bool started = false;
    bool destroyed = false;
    bool hasFrames = true;
};

} // namespace Engine
