#include "engine/motion/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include <glm/trigonometric.hpp>

#include "engine/base/Log.h"
#include "engine/draw/Painter.h"
#include "engine/motion/SkeletonParts.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Skeleton, Renderer,
          FIELDS(asset, animation, loop, skin, timeScale, scale, flipX, flipY)
              OPERATIONS(SetAnimation, SetSkin, ClearAll, ResetPose, ResetVisibility, ApplyPose))

namespace {

constexpr float pixelsPerUnit = 100;
constexpr float moveOverSeconds = 0.15f;

Placement On(const Placement& carrier, const Pose& pose) {
    const float angle = glm::radians(pose.turn);
    return carrier * Placement(pose.scale.x * glm::vec2(std::cos(angle), std::sin(angle)),
                               pose.scale.y * glm::vec2(-std::sin(angle), std::cos(angle)), pose.position);
}

} // namespace

double Skeleton::Entry::NextTime() const {
    if (!hasStarted) return 0;
    const auto& markers = animation->markers;
    return markersPassed < markers.size() ? markers[markersPassed].time : animation->seconds;
}

void Skeleton::OnWake() {
    world.Every(Step::Skeletons, this, &Skeleton::Advance);
    if (!animation.empty() && !tracks.contains(0)) SetAnimation(animation);
}

void Skeleton::TakeAsset() {
    if (asset == actedAsset) return;
    actedAsset = asset;
    ClearAll();
    ResetPose();
    if (asset && !asset->failure.empty()) return Log::Error("{} can't be shown: {}", Describe(), asset->failure);
    CheckSkin();
}

void Skeleton::SetSkin(std::string name) {
    skin = std::move(name);
    CheckSkin();
}

void Skeleton::CheckSkin() const {
    if (asset && !skin.empty() && !asset->skins.Find(skin)) Log::Error("{} has no skin \"{}\"", Describe(), skin);
}

const SkeletonAsset::Animation* Skeleton::Find(const std::string& name) {
    TakeAsset();
    const auto* const found = asset ? asset->FindAnimation(name) : nullptr;
    if (!found && (!asset || asset->failure.empty())) Log::Error("{} has no animation \"{}\"", Describe(), name);
    return found;
}

bool Skeleton::Has(const EntryPtr& entry) const {
    return std::ranges::any_of(tracks, [&](const auto& track) { return std::ranges::count(track.second, entry) > 0; });
}

float Skeleton::SecondsOf(const std::string& name) {
    const auto* const found = Find(name);
    return found ? found->seconds : 0;
}

std::shared_ptr<Skeleton::Entry> Skeleton::MakeEntry(std::string name, bool looped) {
    auto entry = std::make_shared<Entry>();
    entry->animation = Find(name);
    entry->name = std::move(name);
    entry->loop = looped;
    if (entry->animation) entry->seconds = entry->animation->seconds;
    return entry;
}

Skeleton::EntryPtr Skeleton::Set(int track, std::string name, bool looped) {
    auto entry = MakeEntry(std::move(name), looped);
    if (!entry->animation) return entry;
    if (!tracks[track].empty()) MoveOver();
    tracks[track] = {entry};
    if (track == 0) animation = entry->name;
    return entry;
}

Skeleton::EntryPtr Skeleton::Queue(int track, std::string name, bool looped, float delay) {
    auto entry = MakeEntry(std::move(name), looped);
    if (!entry->animation) return entry;
    entry->time = -std::max(delay, 0.0f);
    Track& entries = tracks[track];
    if (!entries.empty() && entries.front()->hasEnded) entries.clear();
    entries.push_back(entry);
    return entry;
}

void Skeleton::ClearAll() {
    for (auto& [number, track] : tracks) track.clear();
}

void Skeleton::ResetPose() {
    secondsToMoveOver = 0;
    poses.clear();
    if (asset) poses.assign(asset->parts.begin(), asset->parts.end());
}

void Skeleton::ResetVisibility() {
    for (std::size_t i = 0; i < poses.size(); ++i) poses[i].alpha = actedAsset->parts[i].alpha;
}

void Skeleton::ApplyPose() {
    TakeAsset();
    if (asset) UpdatePoses(0);
}

void Skeleton::MoveOver() {
    oldPoses = poses;
    secondsToMoveOver = moveOverSeconds;
}

void Skeleton::Advance(float seconds) {
    TakeAsset();
    if (!IsLive() || timeScale <= 0 || !asset || world.System<GamePause>().Holds(*this)) return;
    for (auto& [number, track] : tracks) Play(track, seconds);
    UpdatePoses(seconds * timeScale);
}

void Skeleton::Play(Track& track, double seconds) {
    // Whoever is told something may change the tracks, hold the pose, or hide or unload the character.
    while (IsLive() && timeScale > 0 && !track.empty() && !track.front()->hasEnded) {
        const std::shared_ptr<Entry> entry = track.front();
        const double wait = (entry->NextTime() - entry->time) / timeScale;
        if (wait > seconds + Clock::tolerance) {
            entry->time += seconds * timeScale;
            return;
        }
        entry->time = entry->NextTime();
        seconds = std::max(seconds - wait, 0.0);

        if (!entry->hasStarted) {
            entry->hasStarted = true;
            if (&track == &tracks[0]) animation = entry->name;
            Run([&] { started.Raise(entry); });
        } else if (entry->markersPassed < entry->animation->markers.size()) {
            const std::string& name = entry->animation->markers[entry->markersPassed++].name;
            Run([&] { marker.Raise(entry, name); });
        } else {
            entry->hasEnded = true;
            Run([&] { completed.Raise(entry); });
        }
        if (track.empty() || track.front() != entry) return; // what was set instead begins in the next frame
        if (!entry->hasEnded) continue;
        GoOn(track);
        if (seconds <= Clock::tolerance) return;
    }
}

// After the end of a pass.
void Skeleton::GoOn(Track& track) {
    Entry& entry = *track.front();
    if (track.size() > 1) {
        track.pop_front();
        MoveOver();
    } else if (entry.loop) {
        entry.hasEnded = false;
        entry.time = 0;
        entry.markersPassed = 0;
    }
}

std::optional<std::size_t> Skeleton::FindPart(std::string_view name) const {
    if (!asset) return std::nullopt;
    const auto found = std::ranges::find(asset->parts, name, &SkeletonAsset::Part::name);
    if (found == asset->parts.end()) return std::nullopt;
    return static_cast<std::size_t>(found - asset->parts.begin());
}

void Skeleton::PlaceParts() {
    TakeAsset();
    const Placement whole = On({}, {.scale = scale * glm::vec2(flipX ? -1 : 1, flipY ? -1 : 1)});
    places.resize(poses.size());
    if (!asset) return;
    for (const int part : asset->carriersFirst) {
        const int carrier = asset->parts[part].carrier;
        places[part] = On(carrier < 0 ? whole : places[carrier], poses[part]);
    }
}

Placement Skeleton::PlaceOf(std::string_view part) {
    PlaceParts();
    const auto found = FindPart(part);
    return found ? places[*found] : Placement();
}

void Skeleton::Draw(Painter& painter, const Placement& place) {
    TakeAsset();
    if (asset && asset->parts.empty())
        return painter.Fill(place, {{-0.5f, 0}, {0.5f, 2}}, {.tint = {1, 0, 1}, .corner = 0.5f});
    DrawParts(painter, place, nullptr);
}

void Skeleton::DrawParts(Painter& painter, const Placement& place, const SkeletonParts* drawer) {
    PlaceParts();
    if (!asset) return;
    const auto* const worn = asset->skins.Find(skin);
    const auto drawers = object->GetAll<SkeletonParts>();
    const auto isDrawnHere = [&](const std::string& part) {
        const auto draws = [&](const Ref<SkeletonParts>& each) { return each->Draws(part); };
        const auto found = std::ranges::find_if(drawers, draws);
        return (found == drawers.end() ? nullptr : found->Get()) == drawer;
    };
    Colour whole = colour * material.colour;
    if (drawer) whole = whole * drawer->colour * drawer->material.colour;
    for (std::size_t i = 0; i < poses.size(); ++i) {
        const SkeletonAsset::Part& part = asset->parts[i];
        const Asset<Sprite>* const other = worn ? worn->Find(part.name) : nullptr;
        const Asset<Sprite>& picture = other ? *other : part.picture;
        if (!picture || poses[i].alpha <= 0 || !isDrawnHere(part.name)) continue;
        const glm::vec2 size = picture->Size() / pixelsPerUnit;
        painter.Draw(*picture, place * places[i], {-size * part.joint, size * (1.0f - part.joint)},
                     {.tint = whole * Colour{.alpha = poses[i].alpha}});
    }
}

void Skeleton::UpdatePoses(float seconds) {
    const auto acts = [](const auto& numbered) {
        const Track& track = numbered.second;
        return !track.empty() && track.front()->time >= 0;
    };
    if (std::ranges::none_of(tracks, acts)) return;

    poses.assign(actedAsset->parts.begin(), actedAsset->parts.end());
    for (const auto& [number, track] : tracks | std::views::filter(acts)) {
        const Entry& entry = *track.front();
        for (const auto& [name, motion] : entry.animation->parts) {
            motion.Apply(static_cast<float>(entry.time), poses[motion.part]);
        }
    }
    secondsToMoveOver -= seconds;
    if (secondsToMoveOver <= 0) return;
    const float old = secondsToMoveOver / moveOverSeconds;
    for (std::size_t i = 0; i < std::min(poses.size(), oldPoses.size()); ++i) {
        const float alpha = poses[i].alpha; // at once, or two mouths would be seen
        poses[i] = Blend(poses[i], oldPoses[i], old);
        poses[i].alpha = alpha;
    }
}

} // namespace Engine
