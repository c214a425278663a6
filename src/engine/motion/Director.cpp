#include "engine/motion/Director.h"

#include <algorithm>
#include <utility>

#include "engine/motion/Track.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Director, Component, FIELDS(seconds, playWhenShown, stopped) OPERATIONS(Play, Pause, Resume, Stop))

void Director::OnWake() { world.Every(Step::Timelines, this, &Director::Advance); }

void Director::EnterLists() {
    if (playWhenShown) Play();
}

std::vector<Ref<Track>> Director::Tracks() const {
    std::vector<Ref<Track>> all = object->GetAll<Track>();
    for (const Ref<SceneObject>& group : object->Children()) {
        if (!group->Get<Director>()) std::ranges::copy(group->GetAll<Track>(), std::back_inserter(all));
    }
    return all;
}

std::vector<Ref<Track>> Director::Tracks(std::string_view name) const {
    std::vector<Ref<Track>> all = Tracks();
    std::erase_if(all, [&](const Ref<Track>& track) {
        return track->object == object ? track->name != name : track->object->name != name;
    });
    return all;
}

float Director::Duration() const {
    if (seconds > 0) return seconds;
    float end = 0;
    for (const Ref<Track>& track : Tracks()) end = std::max(end, track->End());
    return end;
}

void Director::Play() {
    if (!IsLive() || IsPlaying()) return;
    if (state == State::Stopped) {
        tracks = Tracks();
        for (const Ref<Track>& track : tracks) track->Begin();
        duration = Duration();
    }
    state = State::Playing;
    frameOfPlay = world.clock.Frame();
}

void Director::Pause() {
    if (IsPlaying()) Halt(State::Paused);
}

void Director::Resume() {
    if (IsPaused()) Play();
}

void Director::Stop() {
    if (state == State::Stopped) return;
    Halt(State::Stopped);
    if (state != State::Stopped) return; // a clip has started it anew
    time = 0;
    Run([&] { stopped.Raise(); });
}

void Director::Halt(State newState) {
    state = newState;
    for (const Ref<Track>& track : std::vector(tracks)) {
        if (track) track->Run([&] { track->Halt(*this); });
    }
}

bool Director::IsHeldByMenu() {
    const bool wasHeld = std::exchange(isHeld, world.System<GamePause>().Holds(*this));
    if (isHeld && !wasHeld) {
        Halt(State::Paused);
        if (IsPaused()) state = State::Playing;
    }
    return isHeld;
}

void Director::Advance(float frameSeconds) {
    if (!IsPlaying() || IsHeldByMenu()) return;
    if (frameOfPlay != world.clock.Frame()) time += frameSeconds;
    const bool hasEnded = time + static_cast<float>(Clock::tolerance) >= duration;
    if (hasEnded) time = duration;
    const float shown = time;
    for (const Ref<Track>& track : std::vector(tracks)) {
        if (!IsPlaying()) return;
        if (track) track->Run([&] { track->IsLive() ? track->Show(*this, shown) : track->Halt(*this); });
    }
    if (hasEnded && IsPlaying() && time >= shown) Stop();
}

} // namespace Engine
