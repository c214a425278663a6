/*
 * These blocks play sound in two ways. Some build clips from the game's state and give them to the
 * shared game audio source; others work directly on audio sources of the scene. In both, a flag
 * decides whether the graph waits for the sound or goes on while it plays. Blocks that use the
 * game's state or the pause service must be constructed before they are activated.
 */
#include "animation/acting/Clips.h"
#include "app/Lists.h"
#include "app/lesson/PauseService.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/blocks/Changes.h"
#include "gamescene/graph/GameState.h"
#include "units/voice/GameAudioSource.h"

// Blocks that let a scene of a graph game speak and sound.
namespace Quillo::Games {

using Engine::Asset;
using Engine::AudioClip;
using Engine::AudioSource;

ENUMERATION(PhraseTypes, None, Correct, Incorrect, Unit, Prompt, CorrectUnit)

// Says something about the question or the answers.
class PhraseAudioManager : public VisualController {
public:
    PhraseTypes phraseType = PhraseTypes::None;
    // Read only when `loop` is off; `blockFirstLoop` is read only when it is on.
    bool waitForFinish = true;
    int unitId = 0;               // of the answer whose word it says
    std::size_t correctIndex = 0; // of the accepted answer whose word it says
    bool loop = false;            // says it again and again, until something else is said
    bool blockFirstLoop = true;   // waits until it has been said once; otherwise it is said later only

    void Construct(GameState& gameState, GameAudioSource& gameAudioSource) {
        state = &gameState;
        gameAudio = &gameAudioSource;
    }

    Routine Activate() override {
        const PackagedClipPtr clip = state->GetClip(Choose());
        if (!clip) {
            // Without a clip the block still takes two frames, so what follows never starts in the
            // same frame.
            co_await Engine::NextFrame();
            co_return co_await Engine::NextFrame();
        }
        if (loop && blockFirstLoop) {
            co_await gameAudio->Ask(clip, silence);
        } else if (loop) {
            // Not awaited: the block ends here and leaves the asking to the audio source.
            gameAudio->AskLater(clip, silence);
        } else if (waitForFinish) {
            co_await gameAudio->PlayNowAndWait(clip);
        } else {
            gameAudio->PlayNow(clip, false);
        }
    }

private:
    static constexpr float silence = 4; // seconds

    Phrase Choose() const {
        switch (phraseType) {
        case PhraseTypes::None: return {};
        case PhraseTypes::Correct: return state->GenerateCorrectPhrase();
        case PhraseTypes::Incorrect: return state->GenerateIncorrectPhrase();
        case PhraseTypes::Prompt: return state->GeneratePromptPhrase();
        case PhraseTypes::Unit: {
            const InteractionUnit* answer = state->GetInteractionUnitByUnitId(unitId);
            return answer ? WordAlone(answer->units) : Phrase();
        }
        case PhraseTypes::CorrectUnit: return WordAlone(Utilities::ItemAt(state->SelectedUnits(), correctIndex));
        }
        return {};
    }

    static Phrase WordAlone(const Units& units) {
        // Only the first unit is spoken. An answer without units, or with a first unit of another
        // kind than the four below, leads to an empty phrase.
        const Unit unit = units.empty() ? Unit() : units.front();
        if (const auto* noun = unit.As<Noun>()) return NounPhrase{NounPhrases::Noun, *noun};
        if (const auto* verb = unit.As<Verb>()) return VerbPhrase{VerbPhrases::Verb, *verb};
        if (const auto* adjective = unit.As<Adjective>())
            return AdjectivePhrase{AdjectivePhrases::Adjective, *adjective};
        if (const auto* phonic = unit.As<Phonic>()) return PhonicPhrase{PhonicPhrases::Phonic, *phonic};
        return {};
    }

    Ref<GameState> state;
    Ref<GameAudioSource> gameAudio;
};

COMPONENT(PhraseAudioManager, VisualController,
          FIELDS(phraseType, waitForFinish, unitId, correctIndex, loop, blockFirstLoop))

// What the things of an accepted answer sound like, one after the other.
class PlaySoundFromSelectedUnit : public VisualController {
public:
    std::size_t selectedUnitIndex = 0; // of the accepted answer
    bool waitForFinish = false;

    void Construct(const GameState& gameState, GameAudioSource& gameAudioSource) {
        state = &gameState;
        gameAudio = &gameAudioSource;
    }

    Routine Activate() override {
        // The answers are read after this frame, so one that is accepted during it is still found.
        co_await Engine::NextFrame();
        const Units answer = Utilities::ItemAt(state->SelectedUnits(), selectedUnitIndex);
        if (answer.empty()) co_return;
        PackagedClips sounds;
        for (const Unit& unit : answer) {
            // The cast gives null for a package of another kind, and such units are left out. An
            // adjective followed by a noun with a clip therefore gives one sound. The order of the
            // units is kept.
            const auto* noun = dynamic_cast<const NounPackage*>(state->GetPackage(unit).Get());
            if (noun && noun->AssociatedNounClip()) {
                sounds.push_back(Engine::Make<PackagedClipSingle>(noun->AssociatedNounClip()));
            }
        }
        const auto all = Engine::Make<PackagedClipList>(sounds);
        if (waitForFinish) {
            co_await gameAudio->PlayNowAndWait(all);
        } else {
            gameAudio->PlayNow(all, false);
        }
    }

private:
    Ref<const GameState> state;
    Ref<GameAudioSource> gameAudio;
};

COMPONENT(PlaySoundFromSelectedUnit, VisualController, FIELDS(selectedUnitIndex, waitForFinish))

// Plays a clip some times on the audio source of its own object.
class GameAudioManager : public VisualController {
public:
    Asset<AudioClip> clip;
    float volume = 1;
    int totalTimesToPlay = 1;
    bool playOnStart = false; // else it waits for some seconds before each play
    float startWaitTime = 0;
    bool waitTillAudioFinishes = false; // else it goes on some seconds after the beginning of each play
    float waitTimeTillNextAnimation = 0;
    bool stopAtEndOfAnimation = false;

    // Following the pause service is what brings its pauses to Pause and Resume.
    void Construct(PauseService& pause) { pause.AddFollower(this); }

    void Pause() {
        isPaused = true;
        // Before the first activation there is no player. The pause is then only remembered in
        // `isPaused`, and Activate waits for it to end before it plays.
        if (player) player->Pause();
    }
    void Resume() {
        isPaused = false;
        if (player) player->UnPause();
    }

    Routine Activate() override {
        // The object must have an audio source of its own, as the result is used untested.
        player = object->Get<AudioSource>();
        player->volume = volume;
        // Without a clip, or with a count of zero or less, only the volume is set and the block
        // ends at once.
        for (int played = 0; clip && played < totalTimesToPlay; ++played) {
            player->clip = clip;
            // This wait comes before each play, not only the first: three plays with a wait of 2
            // seconds wait 6 seconds in all.
            if (!playOnStart) co_await Engine::Seconds(startWaitTime);
            // Stands after the wait, so that a pause which began during it also holds back the
            // play.
            co_await Engine::Until([this] { return !isPaused; });
            if (waitTillAudioFinishes) {
                co_await PlayForItsLength(*player, clip, true);
            } else {
                player->Play();
                // Counts from the start of the play, so the clip may still sound afterwards. A
                // clip of 5 seconds with a wait of 2 is cut off after 2 when
                // `stopAtEndOfAnimation` is set.
                co_await Engine::Seconds(waitTimeTillNextAnimation);
            }
            if (stopAtEndOfAnimation) player->Stop();
            // Separates one play from the next, and is also waited for after the last.
            co_await Engine::NextFrame();
        }
    }

private:
    Ref<AudioSource> player; // once it has played
    bool isPaused = false;
};

COMPONENT(GameAudioManager, VisualController,
          FIELDS(clip, volume, totalTimesToPlay, playOnStart, startWaitTime, waitTillAudioFinishes,
                 waitTimeTillNextAnimation, stopAtEndOfAnimation))

struct AudioManagerProperties {
    Ref<AudioSource> source;
    bool toWait = false; // for the end of the clip, before the next source begins
    float volume = 1;
};

// Starts several audio sources, each with the clip that it has.
class PlayAudioManager : public VisualController {
public:
    std::vector<AudioManagerProperties> properties;

    Routine Activate() override {
        // The entries run in order, and a waiting one delays all that follow. If the first of
        // three waits and the others don't, the second and third start together when the first has
        // ended.
        for (const auto& [source, toWait, volume] : properties) {
            // An entry without a source or a clip is skipped whole: its volume isn't set and it
            // causes no wait.
            if (!source || !source->clip) continue;
            source->volume = volume;
            if (toWait) {
                co_await PlayForItsLength(*source, source->clip, true);
            } else {
                source->Play();
            }
        }
        // Waited for even when the list is empty or no entry could play.
        co_await Engine::NextFrame();
    }
};

RECORD(AudioManagerProperties, FIELDS(source, toWait, volume))
COMPONENT(PlayAudioManager, VisualController, FIELDS(properties))

template <void (AudioSource::*act)()>
class TellAudioSources : public ChangeBlock {
public:
    // The action on them is a template argument, so pausing and resuming share this one class.
    // Empty entries are passed over.
    std::vector<Ref<AudioSource>> audioSources;

private:
    void Change() override {
        for (const Ref<AudioSource>& source : audioSources) {
            if (source) ((*source).*act)();
        }
    }
};

using PauseAudioManager = TellAudioSources<&AudioSource::Pause>;
using ResumeAudioManager = TellAudioSources<&AudioSource::UnPause>;

COMPONENT(PauseAudioManager, ChangeBlock, FIELDS(audioSources))
COMPONENT(ResumeAudioManager, ChangeBlock, FIELDS(audioSources))

struct ClipChange {
    // ForEach tests a member of this name before it calls Apply, which is why Apply can use it
    // untested. An empty `clip` is assigned like any other.
    Ref<AudioSource> target;
    Asset<AudioClip> clip;

    void Apply() const { target->clip = clip; }
};

using AddClipToAudioSource = ForEach<ClipChange>;

// The strings give fields a name other than the member's. So the member can be called `target`, as
// ForEach requires.
RECORD(ClipChange, FIELDS(target = "source", clip))
COMPONENT(AddClipToAudioSource, ChangeBlock, FIELDS(changes = "playerProperties"))

} // namespace Quillo::Games
