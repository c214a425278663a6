#pragma once

#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/draw/Visual.h"
#include "engine/motion/SkeletonAsset.h"
#include "engine/scene/Event.h"

namespace Engine {

class SkeletonParts;

// A character that acts out the animations of its asset. A track plays one after the other; several tracks play
// together.
//
// Calls tell nobody anything: what they set begins in the next frame in which the object is shown.
class Skeleton : public Renderer {
public:
    // An animation on a track.
    struct Entry {
        std::string name;
        float seconds = 0; // 0 when there is no animation of this name

    private:
        friend class Skeleton;
        double NextTime() const;

        const SkeletonAsset::Animation* animation = nullptr;
        bool loop = false;
        double time = 0; // below 0 it waits
        bool hasStarted = false;
        bool hasEnded = false;
        std::size_t markersPassed = 0;
    };
    using EntryPtr = std::shared_ptr<const Entry>;

    Asset<SkeletonAsset> asset;
    std::string animation; // the latest on track 0; a scene sets the first
    bool loop = false;     // for the first, and for SetAnimation
    std::string skin;      // of the asset; none is needed
    glm::vec2 scale{1};
    bool flipX = false;
    bool flipY = false;
    float timeScale = 1; // 0 holds the pose

    Event<EntryPtr> started;             // once for each entry
    Event<EntryPtr, std::string> marker; // in the order of their times
    Event<EntryPtr> completed;           // at the end of every pass

    void SetAnimation(std::string name) { Set(0, std::move(name), loop); }
    void SetSkin(std::string name);

    // Replaces what the track plays; the character moves over from its present pose.
    EntryPtr Set(int track, std::string name, bool looped);
    // Begins after what the track has already; a loop ends its pass first.
    EntryPtr Queue(int track, std::string name, bool looped, float delay = 0);

    // Whether a track has it still, so that it plays, will play, or was the last.
    bool Has(const EntryPtr& entry) const;

    // How long an animation takes; 0 when there is none of this name.
    float SecondsOf(const std::string& name);

    // The character stays in its pose.
    void Clear(int track) { tracks[track].clear(); }
    void ClearAll();
    void ResetPose();
    // Only how visible the parts are, not where they are.
    void ResetVisibility();
    // Takes the pose that its animations have now, without waiting for the next frame.
    void ApplyPose();

    bool HasPart(std::string_view part) const { return FindPart(part).has_value(); }
    // Relative to its object; the object's own place when there is no such part.
    Placement PlaceOf(std::string_view part);

    void Draw(Painter& painter, const Placement& place) override;

protected:
    void OnWake() final;
    void OnEnabled() final { ApplyPose(); } // or it would be seen as it was drawn until the next frame

private:
    using Track = std::deque<std::shared_ptr<Entry>>;

    // Another asset begins without animations, in its own pose.
    void TakeAsset();
    void CheckSkin() const;
    std::optional<std::size_t> FindPart(std::string_view name) const;
    void PlaceParts();
    // Those that `drawer` draws; null stands for the character itself.
    friend class SkeletonParts;
    void DrawParts(Painter& painter, const Placement& place, const SkeletonParts* drawer);
    const SkeletonAsset::Animation* Find(const std::string& name);
    std::shared_ptr<Entry> MakeEntry(std::string name, bool looped);
    void Advance(float seconds);
    void Play(Track& track, double seconds);
    void GoOn(Track& track);
    void MoveOver();
    void UpdatePoses(float seconds);

    Asset<SkeletonAsset> actedAsset;
    std::map<int, Track> tracks;
    std::vector<Pose> poses; // of the parts
    std::vector<Pose> oldPoses;
    std::vector<Placement> places; // of the parts, relative to the object
    float secondsToMoveOver = 0;
};

} // namespace Engine
