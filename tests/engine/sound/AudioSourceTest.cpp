#include <fstream>

#include <gtest/gtest.h>

#include "Tone.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"

using namespace Engine;

namespace {

constexpr float frame = 0.05f;

class AudioSourceTest : public testing::Test {
protected:
    World world;
    SceneObject& narrator = world.scenes.Active().Add("Narrator");
    AudioSource& source = narrator.Add<AudioSource>();
    const Asset<AudioClip> word = std::make_shared<AudioClip>(Tone(0.2));
    const Asset<AudioClip> other = std::make_shared<AudioClip>(Tone(1));

    void Frames(int count) {
        while (count-- > 0) world.Frame(frame);
    }
    bool IsHeard() { return Loudness(world.System<Sound>().Heard()) > 0.4f; }
    bool IsStopped() { return !source.IsPlaying() && !source.IsPaused() && source.Position() == 0; }
};

TEST_F(AudioSourceTest, StandsAtItsBeginningForTheFrameInWhichItIsTold) {
    source.clip = word;
    EXPECT_TRUE(IsStopped());
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(source.Position(), 0);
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
    source.UnPause();
    source.Pause();
    EXPECT_TRUE(IsStopped());

    source.Play();
    Frames(2);
    source.Pause();
    source.Pause();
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

    source.Pause();
    source.Stop();
    EXPECT_TRUE(IsStopped());
}

TEST_F(AudioSourceTest, LoopsAndMovesWhereItIsTold) {
    source.clip = word;
    source.loop = true;
    source.Play();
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

// 16 bits a sample, one channel.
std::filesystem::path WriteWav(const Samples& samples) {
    const auto path = std::filesystem::path(testing::TempDir()) / "tone.wav";
    std::ofstream file(path, std::ios::binary);
    const auto number = [&](std::uint32_t value, int bytes) { file.write(reinterpret_cast<char*>(&value), bytes); };
    const auto size = static_cast<std::uint32_t>(samples.frames * 2);
    file << "RIFF", number(size + 36, 4), file << "WAVEfmt ", number(16, 4), number(1, 2), number(1, 2);
    number(samples.rate, 4), number(samples.rate * 2, 4), number(2, 2), number(16, 2), file << "data", number(size, 4);
    file.write(reinterpret_cast<const char*>(samples.Frame(0)), size);
    return path;
}

TEST_F(AudioSourceTest, ReadsWordsAtOnceAndMusicWhileItIsHeard) {
    for (double seconds : {0.5, 20.0}) {
        const auto tone = Tone(seconds);
        AudioClip clip(WriteWav(*tone));
        EXPECT_FLOAT_EQ(clip.Length(), static_cast<float>(seconds));
        if (seconds < 1) EXPECT_EQ(clip.State(), AudioClip::Data::Loaded);

        clip.LoadAll();
        EXPECT_EQ(clip.State(), AudioClip::Data::Loaded);
        const auto read = clip.Sound();
        ASSERT_EQ(read->frames, tone->frames);
        EXPECT_TRUE(std::equal(tone->Frame(0), tone->Frame(tone->frames), read->Frame(0)));
    }
}

TEST_F(AudioSourceTest, WhatCannotBePlayedIsSilentAndLoggedOnce) {
    std::vector<std::string> lines;
    const Log::Listener listener([&](Log::Level, std::string_view line) { lines.emplace_back(line); });
    const auto path = std::filesystem::path(testing::TempDir()) / "broken.wav";
    std::ofstream(path) << "no sound at all";

    for (const std::filesystem::path& file : {path, path.parent_path() / "missing.ogg"}) {
        const auto clip = Asset<AudioClip>::Named(file);
        EXPECT_EQ(clip->State(), AudioClip::Data::Unloaded);
        source.clip = clip;
        source.Play();
        source.Play();
        EXPECT_TRUE(IsStopped());
        EXPECT_EQ(clip->Length(), 0);
        EXPECT_EQ(clip->State(), AudioClip::Data::Failed);
        ASSERT_EQ(lines.size(), 1);
        EXPECT_TRUE(lines[0].starts_with(file.string() + " can't be played by AudioSource of Narrator: ")) << lines[0];
        lines.clear();
    }
}

TEST_F(AudioSourceTest, TheListenerQuietensAndPausesEverything) {
    Mixer& listener = world.System<Sound>().mixer;
    source.clip = other;
    source.Play();
    listener.volume = 0;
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

} // namespace
