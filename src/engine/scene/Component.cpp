/*
 * Takes a component from its making to its end through flags: Wake() needs the injection and an
 * active object, Refresh() compares the flags with `live` and has SetLive() act on a change, and
 * Start() follows for a component that is live. Callbacks go through Run(), which hands a thrown
 * exception to LogFailure().
 */
#include "engine/scene/Component.h"

#include <cassert>

#include <fmt/core.h>

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

thread_local SceneObject* Component::birthplace = nullptr;

namespace {

World& WorldOf(SceneObject* birthplace) {
    assert(birthplace && "A component is made by SceneObject::Add");
    return birthplace->world;
}

} // namespace

// `birthplace` serves one component: it is cleared once both members are set, so making another
// without setting it anew trips the assertion.
Component::Component() : object(birthplace), world(WorldOf(birthplace)) { birthplace = nullptr; }

Component::~Component() = default;

std::string Component::Describe() const {
    return fmt::format("{} of {}", ClassTable::NameOf(*this), object ? object->Describe() : "a destroyed object");
}

void Component::SetEnabled(bool value) {
    enabled = value;
    Refresh();
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (!IsPresent()) {
        Log::Warning("{}: a routine can't start, the component is destroyed", Describe());
        return {};
    }
    return world.scheduler.Start(std::move(routine), this, &routines);
}

void Component::StopAllRoutines() { Scheduler::StopAll(routines); }

void Component::LogFailure() const {
    try {
        // Rethrows the exception in flight, so this may be called only from within a catch block.
        throw;
    } catch (const std::exception& error) {
        Log::Error("{}: {}", Describe(), error.what());
    } catch (...) {
        Log::Error("{}: what it has thrown is no exception", Describe());
    }
}

void Component::Wake() {
    if (!injected || woken || destroyed || !object->IsActiveInScene()) return;
    woken = true;
    Run(&Component::OnWake);
}

void Component::Refresh() {
    const bool wanted = woken && enabled && !destroyed && object->IsActiveInScene();
    if (live != wanted) SetLive(wanted);
}

void Component::SetLive(bool value) {
    live = value;
    // Going off and on again before the start may queue it twice; Start() ignores the second.
    if (live && !started) world.starting.push_back(this);
    Run(live ? &Component::EnterLists : &Component::LeaveLists);
    Run(value ? &Component::OnEnabled : &Component::OnDisabled);
}

void Component::Start() {
    if (started || !live) return;
    started = true;
    if (hasFrames) world.running.push_back(this);
    Run(&Component::OnStart);
}

void Component::Condemn(std::vector<Component*>& all) {
    if (!std::exchange(destroyed, true)) all.push_back(this);
}

} // namespace Engine
