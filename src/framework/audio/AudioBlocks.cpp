/*
 * Blocks with which an activity sets, starts and stops its sound. The commands do their work at
 * once in Run, while the block that plays is a routine and may hold up what follows it. Setting
 * clips starts nothing, so a block that plays has to come after.
 */
#include "framework/audio/AudioSourceController.h"
#include "framework/core/Block.h"

namespace Quillo::Zorbel {

// Gives clips of the scene to audio sources, to be played next.
class SetAudioSequenceFromManualBlock : public CommandBlock {
public:
    std::vector<Ref<SequencedAudioSource>> sources;
    std::vector<ZorbelAudioClip> clips;

    void Run() override {
        // Each source gets its own copy of the sequence, with no silence between the clips.
        for (const Ref<SequencedAudioSource>& source : sources) source->SetClip({clips.begin(), clips.end()});
    }
};

RECORD(ZorbelAudioClip, FIELDS(ids, audioClip = "clip"))
COMPONENT(SetAudioSequenceFromManualBlock, CommandBlock, FIELDS(sources, clips))

// The same with clips of the store.
class SetClipsFromResourceBlock : public CommandBlock {
public:
    StoredObjectProperty storeKeyForResource;
    std::vector<Ref<AudioSourceController>> sources;

    void Run() override {
        const Ref<AudioClips> clips = storeKeyForResource.Fetch<AudioClips>(store);
        for (const Ref<AudioSourceController>& source : sources) source->LoadClip(*clips);
    }
};

COMPONENT(SetClipsFromResourceBlock, CommandBlock, FIELDS(storeKeyForResource, sources))

class PlayAudioSourceControllerBlock : public VisualController {
public:
    AudioSourceSettingsProperty properties;
    Ref<AudioSourceController> source;

    Routine Activate() override {
        source->Play(properties);
        // Waits for the blocking plays: with blockForPlayCount 1 and loopTimes 2, it ends after
        // the first of three plays.
        co_await source->Wait();
    }
};

COMPONENT(PlayAudioSourceControllerBlock, VisualController, FIELDS(properties, source))

class StopAudioSourceControllerBlock : public CommandBlock {
public:
    Ref<AudioSourceController> source;

    void Run() override { source->Stop(); }
};

COMPONENT(StopAudioSourceControllerBlock, CommandBlock, FIELDS(source))

} // namespace Quillo::Zorbel
