#include "animation/acting/GameActor.h"

#include <glm/geometric.hpp>

#include "engine/base/TypeName.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

COMPONENT(GameActor, Component, OPERATIONS(Pause, Resume))

namespace {

template <class T>
void Tell(const std::vector<Ref<T>>& all, void (T::*operation)()) {
    for (const auto& each : all) {
        if (each) each->Run([&] { ((*each).*operation)(); });
    }
}

} // namespace

void GameActor::Pause() {
    paused = true;
    Tell(Players(), &AudioSource::Pause);
    Tell(Voices(), &CuratedAudioSource::Pause);
    Tell(Actors(), &GameActor::Pause);
}

void GameActor::Resume() {
    paused = false;
    Tell(Players(), &AudioSource::UnPause);
    Tell(Voices(), &CuratedAudioSource::Resume);
    Tell(Actors(), &GameActor::Resume);
}

bool GameActor::TellAbsent(const void* reference, const std::type_info& type) const {
    const std::string field = Engine::FieldAt(reference);
    TellOnce((field.empty() ? Engine::TypeName(type) : field) + " is absent");
    return false;
}

void GameActor::TellOnce(const std::string& mistake) const {
    if (told.insert(mistake).second) Engine::Log::Warning("{}: {}", Describe(), mistake);
}

Routine GameActor::Try(std::function<Routine()> call) {
    try {
        co_await call();
    } catch (const std::exception& failure) {
        Engine::Log::Error("{}: {}", Describe(), failure.what());
    }
}

Routine GameActor::ShowState(Ref<Engine::Animator> animator, std::string state) {
    if (!animator || !animator->Has(state)) co_return;
    animator->Play(state);
    co_await Until([&] { return !animator || !animator->IsLive() || animator->PassesShown(state) >= 1; });
}

Routine GameActor::Rest(float seconds) {
    while (seconds > 0) {
        co_await NextFrame();
        if (!paused) seconds -= world.clock.FrameSeconds();
    }
}

Routine GameActor::Expect(std::string event, std::function<bool()> hasHappened) {
    for (float patience = 10; !hasHappened(); co_await NextFrame()) {
        if (!paused) patience -= world.clock.FrameSeconds();
        if (patience > 0) continue;
        Engine::Log::Warning("{} waits in vain for {}", Describe(), event);
        co_return;
    }
}

Routine GameActor::MoveTowards(Ref<SceneObject> thing, Ref<SceneObject> target, float speed, Arrival arrival) {
    while (thing && target && Approach(*thing, target->transform.Position(), speed, arrival.within)) {
        co_await NextFrame();
    }
    if (!thing || !target) {
        Engine::Log::Warning("{} moves {}", Describe(), thing ? "something to no place" : "nothing");
    } else if (arrival.exactly) {
        thing->transform.SetPosition(target->transform.Position());
    }
}

bool GameActor::Approach(SceneObject& thing, glm::vec3 point, float speed, float within) const {
    const glm::vec3 position = thing.transform.Position();
    if (glm::distance(position, point) <= within || Engine::NearlyEqual(position, point)) return false;
    if (!paused) thing.transform.SetPosition(Engine::MoveTowards(position, point, speed * world.clock.FrameSeconds()));
    return true;
}

} // namespace Quillo::Games
