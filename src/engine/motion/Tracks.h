#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/Track.h"
#include "engine/sound/AudioSource.h"

namespace Engine {

// Moves objects, as the states of an animator do. Afterwards they stay where they are.
class MotionTrack : public Track {
public:
    std::vector<ObjectMotion> motions;

protected:
    void OnWake() final;

private:
    float End() final;
    void Begin() final {}
    void Show(Director&, float time) final;
};

// Shows its target during its clips, and hides it at all other times.
class ActivationTrack : public Track {
public:
    Ref<SceneObject> target;
    std::vector<TrackClip> clips;

private:
    float End() final;
    void Begin() final {}
    void Show(Director&, float time) final;
};

// A state of an animator; as long as the state, unless the clip says otherwise.
struct AnimatorClip : TrackClip {
    std::string state;

    void Prepare(const Ref<Animator>& animator);
    void Show(Director&, const Ref<Animator>& animator, float time);
    void Halt(Director& director, const Ref<Animator>& animator);
};
class AnimatorTrack : public ClipTrack<Animator, AnimatorClip> {};

// An animation of a character, which goes on acting when the clip has ended.
struct SkeletonClip : TrackClip {
    std::string animation;
    bool loop = false;

    void Prepare(const Ref<Skeleton>& skeleton);
    void Resume(Director&, const Ref<Skeleton>& skeleton);
    void Halt(Director& director, const Ref<Skeleton>& skeleton);

private:
    std::optional<float> heldTimeScale; // while the director is paused
};
class SkeletonTrack : public ClipTrack<Skeleton, SkeletonClip> {};

// A sound; as long as it is, unless the clip says otherwise.
struct SoundClip : TrackClip {
    Asset<AudioClip> sound;
    bool loop = false;

    void Prepare(const Ref<AudioSource>& source);
    void Resume(Director&, const Ref<AudioSource>& source);
    void Halt(Director& director, const Ref<AudioSource>& source);
};
class SoundTrack : public ClipTrack<AudioSource, SoundClip> {};

} // namespace Engine
