#include "framework/timelines/TimelinePlayers.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "engine/scene/Scene.h"

namespace Quillo::Zorbel {

using namespace Engine;

RECORD(MultiplePlayableDirectorController::PlayableDirectorItem, FIELDS(enabled, director))
COMPONENT(MultiplePlayableDirectorController, StoreComponent, FIELDS(directors) OPERATIONS(Play, Stop, Pause, Resume))

void MultiplePlayableDirectorController::Construct(PauseService& pause) { pause.AddFollower(this); }

void MultiplePlayableDirectorController::Play() {
    for (const Ref<Director>& director : Enabled()) director->Play();
}

void MultiplePlayableDirectorController::Stop() {
    for (const Ref<Director>& director : Enabled()) director->Stop();
}

void MultiplePlayableDirectorController::Pause() { held.Hold(Enabled()); }

void MultiplePlayableDirectorController::Resume() { held.Release(); }

void MultiplePlayableDirectorController::Toggle(const Ref<Director>& director, bool enable) {
    const auto item =
        std::ranges::find_if(directors, [&](const auto& each) { return each.director.Fetch(store) == director; });
    if (item == directors.end()) {
        Fail("Could not find playable director in controller. Scene = {}. {} has no \"{}\"", object->InScene().name,
             Describe(), director->object->Describe());
    }
    item->enabled = enable;
}

std::vector<Ref<Director>> MultiplePlayableDirectorController::Enabled() {
    std::vector<Ref<Director>> enabled;
    for (const PlayableDirectorItem& each : directors) {
        if (each.enabled) Run([&] { enabled.push_back(each.director.Fetch(store)); }); // the others go on without it
    }
    return enabled;
}

RECORD(PlayableActor::Timeline, FIELDS(id, director))
COMPONENT(PlayableActor, Component, FIELDS(bindToPause, timelines) OPERATIONS(Play, Stop))

void PlayableActor::Play(const std::string& id) {
    if (id.empty()) throw std::runtime_error("Timeline id cannot be null (value = )");
    const auto timeline = std::ranges::find(timelines, id, &Timeline::id);
    if (timeline == timelines.end()) Fail("{} has no time line \"{}\"", Describe(), id);
    Stop();
    current = timeline->director;
    current->Play();
}

void PlayableActor::Stop() {
    if (current) current->Stop();
    current = nullptr;
}

} // namespace Quillo::Zorbel
