/*
 * Drives an AudioSource through a simulated world and compares what the source says of itself
 * (playing, paused, position) with what the world's Sound has mixed. In the fixture's tests time
 * moves only when frames are stepped, so commands given between two steps happen at the same
 * moment. The source's state is therefore often checked right after a command, but loudness only
 * after a frame has been mixed. Lengths are best counted in frames of 0.05 seconds: "word" lasts 4
 * of them and "other" 20.
 */
#include "engine/sound/AudioSource.h"

#include <numbers>
#include <numeric>

#include <gmock/gmock.h>

#include "engine/scene/GamePause.h"
#include "engine/sound/Sound.h"
#include "support/AssetsFolder.h"
#include "support/Sounds.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

constexpr float frame = 0.05f;

// The members are initialised from top to bottom, and world, source and narrator refer to what the
// ones above them made, so their order must stay.
class AudioSourceTest : public testing::Test {
protected:
    Stage stage;
    World& world = stage.world;
    AudioSource& source = stage.Add<AudioSource>("Narrator");
    SceneObject& narrator = *source.object;
    const Asset<AudioClip> word = ToneClip(0.2, "word");
    const Asset<AudioClip> other = ToneClip(1, "other");

    void Frames(int count) {
        while (count-- > 0) world.Frame(frame);
    }
    // Tones peak at 0.5, so 0.4 tells one at full volume from silence. A tone at reduced volume
    // would not count as heard.
    bool IsHeard() { return Loudness(world.System<Sound>().Heard()) > 0.4f; }
    // A paused source isn't playing either, so all three conditions are needed to tell a stopped
    // one from it.
    bool IsStopped() { return !source.IsPlaying() && !source.IsPaused() && source.Position() == 0; }
};

TEST_F(AudioSourceTest, StandsAtItsBeginningForTheFrameInWhichItIsTold) {
    source.clip = word;
    EXPECT_TRUE(IsStopped());
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(source.Position(), 0);
    // Three frames lead to 0.05, 0.1 and 0.15 seconds. The fourth reaches the clip's end at 0.2,
    // which stops the source and puts its position back to 0; silence is expected one frame later.
    for (int i = 1; i < 4; ++i) {
        Frames(1);
        EXPECT_TRUE(source.IsPlaying());
        EXPECT_NEAR(source.Position(), i * frame, 0.0001f);
        EXPECT_TRUE(IsHeard());
    }
    Frames(1);
    EXPECT_TRUE(IsStopped());
    Frames(1);
    EXPECT_FALSE(IsHeard());
}

TEST_F(AudioSourceTest, KeepsItsPositionThroughAPause) {
    source.clip = word;
    // Neither call may start a source that was never played or leave it paused.
    source.UnPause();
    source.Pause();
    EXPECT_TRUE(IsStopped());

    source.Play();
    Frames(2);
    source.Pause();
    source.Pause();
    // Ten frames are 0.5 seconds, more than the whole clip, so a position that still moved would
    // show.
    Frames(10);
    EXPECT_TRUE(source.IsPaused());
    EXPECT_NEAR(source.Position(), 2 * frame, 0.0001f);
    EXPECT_FALSE(IsHeard());
    source.Play(); // goes on
    EXPECT_NEAR(source.Position(), 2 * frame, 0.0001f);
    Frames(1);
    EXPECT_TRUE(source.IsPlaying() && IsHeard());
    source.Play(); // begins anew
    EXPECT_EQ(source.Position(), 0);
    // Beginning anew must replace the sound that was running: a second "word" here would mean that
    // both play.
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("word"));

    source.Pause();
    source.Stop();
    EXPECT_TRUE(IsStopped());
}

TEST_F(AudioSourceTest, LoopsAndMovesWhereItIsTold) {
    source.clip = word;
    source.loop = true;
    source.Play();
    // Five frames are 0.25 seconds, which is one round of 0.2 and one frame into the next. Later,
    // 0.17 plus a frame passes 0.2, and without the loop that is the end.
    Frames(5);
    EXPECT_TRUE(source.IsPlaying() && IsHeard());
    EXPECT_NEAR(source.Position(), frame, 0.0001f);
    source.SetPosition(0.17f);
    source.loop = false;
    EXPECT_FLOAT_EQ(source.Position(), 0.17f);
    Frames(1);
    EXPECT_TRUE(IsStopped());
}

TEST_F(AudioSourceTest, AnotherClipOrAHiddenObjectEndsWhatPlays) {
    // Each of these has to stop the source at once, before the next frame, and for good: the
    // second half of the loop below shows the object again and expects that nothing resumes.
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"other clip", [&] { source.clip = other; }},
        {"no clip", [&] { source.clip = nullptr; }},
        {"hidden", [&] { narrator.SetActive(false); }},
        {"disabled", [&] { source.SetEnabled(false); }},
    };
    for (const auto& [what, end] : ends) {
        SCOPED_TRACE(what);
        narrator.SetActive(true);
        source.SetEnabled(true);
        source.clip = word;
        source.Play();
        Frames(1);
        end();
        EXPECT_TRUE(IsStopped());
        Frames(2);
        EXPECT_FALSE(IsHeard());
        source.SetEnabled(true);
        narrator.SetActive(true);
        Frames(1);
        EXPECT_TRUE(IsStopped());
    }
}

TEST_F(AudioSourceTest, ReadsWordsAtOnceAndMusicWhileItIsHeard) {
    AssetsFolder assets;
    for (double seconds : {0.5, 20.0}) {
        const auto tone = Tone(seconds);
        assets.Put("tone.wav", WavOf(*tone));
        // Both rounds use the same file name. The clip of the first is let go at the end of its
        // round, and Unloaded shows that the second doesn't get the samples of the first.
        const auto clip = Asset<AudioClip>::Named("tone.wav");
        EXPECT_EQ(clip->State(), AudioClip::Data::Unloaded);
        EXPECT_FLOAT_EQ(clip->Length(), static_cast<float>(seconds));
        // Asking for the length is enough to load the short clip. For the long one nothing is
        // claimed until LoadAll.
        if (seconds < 1) EXPECT_EQ(clip->State(), AudioClip::Data::Loaded);

        clip->LoadAll();
        EXPECT_EQ(clip->State(), AudioClip::Data::Loaded);
        const auto read = clip->Sound();
        // This has to be an ASSERT, since the comparison below reads as many samples from the clip
        // as the tone has.
        ASSERT_EQ(read->frames, tone->frames);
        EXPECT_TRUE(std::equal(tone->Frame(0), tone->Frame(tone->frames), read->Frame(0)));
    }
}

TEST_F(AudioSourceTest, WhatCannotBePlayedIsSilentAndLoggedOnce) {
    AssetsFolder assets;
    assets.Put("broken.wav", "no sound at all");
    for (const char* file : {"broken.wav", "missing.ogg"}) {
        source.clip = Asset<AudioClip>::Named(file);
        source.Play();
        // The second Play, and the questions about length and state below, must not add another
        // line to the log.
        source.Play();
        EXPECT_TRUE(IsStopped());
        EXPECT_EQ(source.clip->Length(), 0);
        EXPECT_EQ(source.clip->State(), AudioClip::Data::Failed);
        EXPECT_THAT(stage.TakeLog(), testing::ElementsAre(testing::HasSubstr(
                                         std::string(file) + " can't be played by AudioSource of Narrator: ")));
    }
}

TEST_F(AudioSourceTest, TheListenerQuietensAndPausesEverything) {
    Mixer& listener = world.System<Sound>().mixer;
    source.clip = other;
    source.Play();
    listener.volume = 0;
    // A muted source still moves on, by two frames here, while a paused listener holds it there:
    // after ten more frames the position is the same.
    Frames(2);
    EXPECT_FALSE(IsHeard());
    listener.volume = 1;
    listener.paused = true;
    Frames(10);
    EXPECT_FALSE(IsHeard());
    EXPECT_NEAR(source.Position(), 2 * frame, 0.0001f);
    listener.paused = false;
    Frames(1);
    EXPECT_TRUE(source.IsPlaying() && IsHeard());
}

TEST_F(AudioSourceTest, BeginsNothingNewWhileItsGameIsPaused) {
    // The loaded objects get a container of their own and so form a game that can be paused by
    // itself. The narrator was made before and stays outside it.
    stage.services = world.MakeContainer();
    stage.Load(R"({"objects": [{"name": "Bob", "AudioSource": {}}, {"name": "Fern", "AudioSource": {}}]})");
    auto& bob = stage.Get<AudioSource>("Bob");
    auto& fern = stage.Get<AudioSource>("Fern");
    bob.clip = fern.clip = other;
    bob.Play();
    Frames(1);

    GamePause& pause = world.System<GamePause>();
    pause.Begin();
    fern.Play();
    fern.PlayOnTop(word);
    source.clip = word;
    source.Play(); // belongs to the whole run, like the menu
    // These are Bob's clip, begun before the pause, and the narrator's word. Fern's two sounds are
    // missing, although she counts as playing below.
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("other", "word"));
    bob.Pause();
    bob.Play();
    // Thirty frames are 1.5 seconds: the narrator's word has ended by then, and Bob and Fern would
    // have ended too if their time had gone on.
    Frames(30);
    EXPECT_FALSE(IsHeard());
    EXPECT_TRUE(bob.IsPlaying() && fern.IsPlaying());

    pause.End();
    // Bob had played one frame before the pause, but his Pause and Play during it put him back to
    // the beginning.
    EXPECT_EQ(bob.Position(), 0);
    Frames(1);
    // Fern's clip begins now, but the word she was to play on top is dropped, not made up for:
    // otherwise it would be listed too.
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("other", "other"));
    EXPECT_TRUE(IsHeard());
}

TEST_F(AudioSourceTest, PlaysOnTopWithoutDisturbingItsClip) {
    source.clip = other;
    source.Play();
    Frames(1);
    source.PlayOnTop(word);
    source.PlayOnTop(word);
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("other", "word", "word"));
    EXPECT_NEAR(source.Position(), frame, 0.0001f);
    // Taking the clip away ends only the clip. The two words have played no frame yet, so they are
    // heard for three more and are gone after the fourth.
    source.clip = nullptr;
    Frames(3);
    EXPECT_TRUE(IsHeard());
    EXPECT_FALSE(source.IsPlaying());
    Frames(1);
    EXPECT_THAT(stage.Playing(), testing::IsEmpty());

    source.PlayOnTop(word);
    source.Pause();
    // Ten frames would outlast the word, so hearing it after UnPause shows that Pause holds the
    // sounds on top as well.
    Frames(10);
    EXPECT_FALSE(IsHeard());
    source.UnPause();
    Frames(1);
    EXPECT_TRUE(IsHeard());
    narrator.SetActive(false);
    Frames(2);
    EXPECT_FALSE(IsHeard());
    EXPECT_THAT(stage.Playing(), testing::IsEmpty());
}

TEST_F(AudioSourceTest, PlaysByItselfEachTimeItIsShown) {
    source.clip = word;
    source.playWhenShown = true;
    narrator.SetActive(false);
    for (int i = 0; i < 2; ++i) {
        // Showing the object starts the clip at once, without a frame. The second round makes sure
        // that this isn't limited to the first time.
        narrator.SetActive(true);
        EXPECT_TRUE(source.IsPlaying());
        narrator.SetActive(false);
        EXPECT_TRUE(IsStopped());
    }
}

TEST_F(AudioSourceTest, TellsWhichPitchesWereHeardJustNow) {
    constexpr int rate = 16000;
    constexpr int range = 100; // of 1024 up to half the rate
    std::vector<float> values;
    for (int i = 0; i < rate; ++i) {
        // The wave advances by range / 1024 of half a turn with each sample, which is 781.25 Hz
        // and falls exactly on entry 100 of the spectrum. It fills the first half second; the
        // other half is silent.
        values.push_back(i < rate / 2 ? std::sin(static_cast<float>(std::numbers::pi * range * i / 1024)) : 0);
        values.push_back(1); // the second channel doesn't count
    }
    source.clip = AudioClip::Of(values, 2, rate, "wave");
    // The spectrum has to show the clip's own samples, however softly the source plays them.
    source.volume = 0;
    source.Play();
    EXPECT_EQ(std::ranges::max(source.Spectrum()), 0);
    Frames(5);
    EXPECT_EQ(source.PositionInSamples(), rate / 4);
    const auto spectrum = source.Spectrum();
    EXPECT_NEAR(spectrum[range], 1, 0.01f);
    // A sum near 1, with entry 100 alone near 1, means that hardly anything has spilled into the
    // other pitches.
    EXPECT_NEAR(std::accumulate(spectrum.begin(), spectrum.end(), 0.0f), 1, 0.05f);
    // After 15 frames the source is at 0.75 seconds, well inside the silent half, and the tone
    // must have left the spectrum.
    Frames(10);
    EXPECT_NEAR(std::ranges::max(source.Spectrum()), 0, 0.001f);
}

TEST_F(AudioSourceTest, ClipsGiveBackTheirSamples) {
    const std::vector<float> values{0, 1, 0.5f, -1, 0.25f, -0.25f};
    const auto clip = AudioClip::Of(values, 2, 16000, "audio");
    EXPECT_EQ(clip->name, "audio");
    EXPECT_EQ(clip->Sound()->frames, 3);
    // Positions count frames of two values. Of the nine frames wanted from frame 1 only two exist,
    // so four values come back. The tolerance allows for the rounding to 16 bits.
    EXPECT_THAT(clip->Read(1, 9), testing::Pointwise(testing::FloatNear(0.0001f), {0.5f, -1.0f, 0.25f, -0.25f}));
    EXPECT_THAT(clip->Read(3, 1), testing::IsEmpty());
}

TEST_F(AudioSourceTest, AMixerChangesThePitchButNotTheLength) {
    // Counts how often the left channel rises through zero in ten frames, which is once for each
    // wave. Half a second of 440 Hz gives 220, and twice the pitch gives 440.
    const auto wavesHeard = [&] {
        int waves = 0;
        float last = 0;
        for (int i = 0; i < 10; ++i) {
            Frames(1);
            for (const Mixer::Frame& heard : world.System<Sound>().Heard()) {
                waves += last < 0 && heard.left >= 0;
                last = heard.left;
            }
        }
        return waves;
    };
    AudioMixer& mixer = stage.Add<AudioMixer>("Mixer");
    EXPECT_EQ(mixer.Find("PitchShifter"), nullptr);
    source.mixer = &mixer;
    source.clip = other;
    source.Play();
    EXPECT_NEAR(wavesHeard(), 220, 1);
    mixer.Set("PitchShifter", 2);
    source.SetPosition(0.25f);
    EXPECT_NEAR(wavesHeard(), 440, 12);
    // From 0.25 the source has played ten frames and now plays five more, which is exactly 1
    // second, the clip's end. With the higher pitch it must not get there sooner.
    Frames(5);
    EXPECT_TRUE(IsStopped());
}

TEST(SoundInScenes, FriendsSpeakWhileTheMusicGoesOn) {
    Stage scene("voices");
    scene.Play(0.5);
    EXPECT_THAT(scene.Playing(), testing::ElementsAre("tune"));
    scene.Tap("elephant");
    EXPECT_THAT(scene.Playing(), testing::ElementsAre("hello", "tune", "pop"));
    EXPECT_EQ(*scene.Get<AudioSource>("elephant").mixer->Find("PitchShifter"), 0.6f);
}

} // namespace
