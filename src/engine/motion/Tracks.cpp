/*
 * Plays tracks onto their targets: motions, visibility, animator states, skeleton animations and
 * sounds. A clip settles its length in Prepare and then works on the target it is handed, by a
 * point in time for animators, by starting and halting for skeletons and sounds. These last two
 * ask the director in Halt whether it is paused, as a pause is taken up again in Resume and an end
 * is not.
 */
#include "engine/motion/Tracks.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"

namespace Engine {

RECORD(TrackClip, FIELDS(at, seconds))
RECORD(AnimatorClip, FIELDS(at, seconds, state))
RECORD(SkeletonClip, FIELDS(at, seconds, animation, loop))
RECORD(SoundClip, FIELDS(at, seconds, sound, loop))
COMPONENT(Track, Component, FIELDS(name))
COMPONENT(MotionTrack, Track, FIELDS(motions))
COMPONENT(ActivationTrack, Track, FIELDS(target, clips))
COMPONENT(AnimatorTrack, Track, FIELDS(target, clips))
COMPONENT(SkeletonTrack, Track, FIELDS(target, clips))
COMPONENT(SoundTrack, Track, FIELDS(target, clips))

void MotionTrack::OnWake() {
    for (ObjectMotion& motion : motions) motion.TakeStart();
}

float MotionTrack::End() {
    float end = 0;
    for (const ObjectMotion& motion : motions) end = std::max(end, motion.End());
    return end;
}

void MotionTrack::Show(Director&, float time) {
    for (const ObjectMotion& motion : motions) motion.Show(time);
}

float ActivationTrack::End() {
    float end = 0;
    for (const TrackClip& clip : clips) end = std::max(end, clip.End());
    return end;
}

void ActivationTrack::Show(Director&, float time) {
    const auto covers = [&](const TrackClip& clip) { return clip.Covers(time); };
    // Asked once for all clips together: clip by clip, one that does not cover the time would hide
    // what another shows. Without clips the target is hidden.
    if (target) target->SetActive(std::ranges::any_of(clips, covers));
}

void AnimatorClip::Prepare(const Ref<Animator>& animator) {
    const float usual = animator ? animator->SecondsOf(state) : 0;
    if (seconds <= 0) seconds = usual;
}

void AnimatorClip::Show(Director&, const Ref<Animator>& animator, float time) {
    if (animator) animator->Show(state, time);
}

// The last frame is seldom the end itself.
void AnimatorClip::Halt(Director& director, const Ref<Animator>& animator) {
    // With a clip at 2 that lasts 1.5, a director at 3.6 gives 1.6, cut to 1.5; one halted at 2.5
    // gives 0.5.
    if (animator) animator->Show(state, std::clamp(director.Time() - at, 0.0f, seconds));
}

void SkeletonClip::Prepare(const Ref<Skeleton>& skeleton) {
    const float usual = skeleton ? skeleton->SecondsOf(animation) : 0;
    if (seconds <= 0) seconds = usual;
}

void SkeletonClip::Resume(Director&, const Ref<Skeleton>& skeleton) {
    if (!skeleton) return;
    if (heldTimeScale) {
        // The held value is emptied as it is read, so that the next Resume without a pause sets
        // the animation anew.
        skeleton->timeScale = *std::exchange(heldTimeScale, std::nullopt);
    } else {
        skeleton->Set(0, animation, loop);
    }
}

void SkeletonClip::Halt(Director& director, const Ref<Skeleton>& skeleton) {
    if (!skeleton) return;
    if (director.IsPaused()) {
        heldTimeScale = std::exchange(skeleton->timeScale, 0);
    } else if (heldTimeScale) {
        // Ended while still held: the skeleton gets its scale back, or it would stay frozen. With
        // nothing held it is left to go on.
        skeleton->timeScale = *std::exchange(heldTimeScale, std::nullopt);
    }
}

void SoundClip::Prepare(const Ref<AudioSource>&) {
    if (sound && seconds <= 0) seconds = sound->Length();
}

void SoundClip::Resume(Director&, const Ref<AudioSource>& source) {
    if (!source) return;
    if (source->IsPaused() && source->clip == sound) return source->UnPause();
    source->clip = sound;
    source->loop = loop;
    source->Play();
}

void SoundClip::Halt(Director& director, const Ref<AudioSource>& source) {
    // The source may play another clip's sound by now, which must not be cut off.
    if (!source || source->clip != sound) return;
    director.IsPaused() ? source->Pause() : source->Stop();
}

} // namespace Engine
