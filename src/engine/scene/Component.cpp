#include "engine/scene/Component.h"

#include <cassert>

#include <fmt/core.h>

#include "engine/base/Log.h"
#include "engine/base/TypeName.h"
#include "engine/scene/World.h"

namespace Engine {

thread_local SceneObject* Component::birthplace = nullptr;

namespace {

World& WorldOf(SceneObject* birthplace) {
    assert(birthplace && "A component is made by SceneObject::Add");
    return birthplace->world;
}

} // namespace

Component::Component() : object(birthplace), world(WorldOf(birthplace)) { birthplace = nullptr; }

Component::~Component() = default;

std::string Component::Describe() const {
    return fmt::format("{} of {}", TypeName(typeid(*this)), object ? object->Describe() : "a destroyed object");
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

void Component::LogFailure(const std::exception& error) const { Log::Error("{}: {}", Describe(), error.what()); }

void Component::Wake() {
    if (!injected || woken || destroyed || !object->IsActiveInScene()) return;
    woken = true;
    Run(&Component::OnWake);
}

void Component::Refresh() {
    const bool wanted = woken && enabled && !destroyed && object->IsActiveInScene();
    if (live == wanted) return;
    live = wanted;
    if (live) {
        if (!started) world.starting.push_back(this);
        Run(&Component::OnEnabled);
    } else {
        Run(&Component::OnDisabled);
    }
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
