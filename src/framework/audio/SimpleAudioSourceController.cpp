/*
 * Controls a single audio source without sequences, and has blocks that play, stop, fade or empty
 * a source. The blocks that play and stop fetch their controller through the store at each run,
 * while those that fade and empty work on the source itself.
 */
#include "framework/audio/SimpleAudioSourceController.h"

#include "engine/scene/World.h"
#include "framework/core/Block.h"

namespace Quillo::Zorbel {

using Engine::Asset;
using Engine::AudioClip;
using Engine::AudioSource;

COMPONENT(SimpleAudioSourceController, Component, FIELDS(source) OPERATIONS(Play, Stop, Pause, Resume, LoadClip))

void SimpleAudioSourceController::Play() {
    source->Stop();
    source->Play();
}

void SimpleAudioSourceController::LoadClip(Asset<AudioClip> clip) {
    // Without a clip the old one stays, so the block that plays can pass on its own clip even if
    // it was left out.
    if (clip) source->clip = std::move(clip);
}

class PlaySimpleAudioSourceControllerBlock : public CommandBlock {
public:
    SimpleAudioSourceControllerProperty audioControllerProperty;
    Asset<AudioClip> clip; // left out, the one that the source has

    void Run() override {
        const auto controller = audioControllerProperty.Fetch(store);
        controller->LoadClip(clip);
        controller->Play();
    }
};

COMPONENT(PlaySimpleAudioSourceControllerBlock, CommandBlock, FIELDS(audioControllerProperty, clip))

class StopSimpleAudioSourceControllerBlock : public CommandBlock {
public:
    SimpleAudioSourceControllerProperty audioControllerProperty;

    void Run() override { audioControllerProperty.Fetch(store)->Stop(); }
};

COMPONENT(StopSimpleAudioSourceControllerBlock, CommandBlock, FIELDS(audioControllerProperty))

// The volume comes close to its target, faster and faster.
class FadeAudioSourceControllerBlock : public VisualController {
public:
    Ref<AudioSource> audioSource;
    float targetVolume = 0;
    float fadeTime = 0; // seconds

    Routine Activate() override {
        // The source is tested again after each frame, as it may be gone by then. With a fadeTime
        // of zero the volume stays as it is.
        for (float elapsed = 0; audioSource && elapsed < fadeTime; elapsed += world.clock.FrameSeconds()) {
            // Blends from the volume reached so far, not from the one at the start. With a
            // fadeTime of 1 and frames of 0.25 seconds the shares are 0, 0.25, 0.5 and 0.75, so
            // the last step still falls short of 1.
            audioSource->volume = Engine::Blend(audioSource->volume, targetVolume, elapsed / fadeTime);
            co_await Engine::NextFrame();
        }
    }
};

COMPONENT(FadeAudioSourceControllerBlock, VisualController, FIELDS(audioSource, targetVolume, fadeTime))

class ClearAudioClipFromAudioSourceBlock : public CommandBlock {
public:
    Ref<AudioSource> source;

    void Run() override {
        if (source) source->clip = nullptr;
    }
};

COMPONENT(ClearAudioClipFromAudioSourceBlock, CommandBlock, FIELDS(source))

// The name that graph games have for it.
class RemoveClipFromAudioSource : public ClearAudioClipFromAudioSourceBlock {};

COMPONENT(RemoveClipFromAudioSource, CommandBlock, FIELDS(source = "audioSource"))

} // namespace Quillo::Zorbel
