/*
 * Plays speech and music and judges them by the sounds that the stage reports while it lets time
 * pass. The Voice fixture drives one controller directly and writes its course as a string, which
 * also tells whether callers of Wait are still held. The AudioBlocks tests leave the controllers
 * to the blocks of a scene and check the sounds beside what a Speaker logs.
 */
#include "framework/audio/AudioSourceController.h"

#include <gmock/gmock.h>

#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "support/Sounds.h"

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;

// A voice in a scene, with a clip of 0.4 seconds.
class Voice : public testing::Test {
protected:
    Voice() { controller.LoadClip({{"uid_tea"}, ToneClip(0.4, "tea")}); }

    // What is going on from now on, every 0.2 seconds: "s" for speech and "-" for silence, in capitals (and
    // "_") as long as those wait who started it, "." when all is over.
    std::string Listen(std::size_t count) {
        // Each call starts a wait of its own, so a capital tells whether someone who begins to
        // wait now is held, not whether an earlier waiter still is.
        const Engine::RoutineHandle waiting = controller.StartRoutine(controller.Wait());
        std::string heard;
        while (heard.size() < count) {
            // Looks in the middle of each 0.2 seconds: a clip of 0.4 seconds is met at 0.1 and
            // 0.3, clear of its edges, and gives two letters.
            stage.Play(0.1);
            const bool speaks = !stage.Playing().empty();
            heard += !controller.IsPlaying() ? '.' : waiting.IsRunning() ? (speaks ? 'S' : '_') : (speaks ? 's' : '-');
            stage.Play(0.1);
        }
        return heard;
    }

    // Members are made in this order: the scene needs the stage, both references need the loaded
    // scene, and the constructor's LoadClip needs the controller.
    ActivityStage stage;
    Engine::Scene& scene = stage.Load(R"({"objects": [{"name": "Voice", "AudioSource": {}, "SequencedAudioSource": {},
        "AudioSourceController": {"source": "Voice"}}]})");
    AudioSourceController& controller = stage.Get<AudioSourceController>();
    SequencedAudioSource& source = stage.Get<SequencedAudioSource>();
};

TEST_F(Voice, SpeaksAsOftenAsItIsToldAndHoldsUpAsLongAsItIsTold) {
    // In the third case three plays (one and two loops) are each followed by the loopDelay, the
    // last one too. Waiting lasts for two plays and the gap between, "SS__SS", and "--ss--" goes
    // on in the background. In the fourth case the preDelay holds the waiter although no play
    // does.
    const struct {
        AudioSourceSettingsProperty settings;
        const char* heard;
    } cases[]{
        {{.blockForPlayCount = 1}, "SS......"},
        {{.blockForPlayCount = 3}, "SS......"},
        {{.blockForPlayCount = 2, .loopTimes = 2, .loopDelay = 0.4f}, "SS__SS--ss--...."},
        {{.loopTimes = 1, .preDelay = 0.4f}, "__ssss.."},
        {{.blockForPlayCount = 1, .loopForEver = true, .loopDelay = 0.2f}, "SS-ss-ss-ss-"},
    };
    for (const auto& [settings, heard] : cases) {
        SCOPED_TRACE(heard);
        controller.Play(settings);
        EXPECT_EQ(Listen(std::string_view(heard).size()), heard);
    }
    controller.Stop();
    EXPECT_EQ(Listen(2), "..");
}

TEST_F(Voice, HoldsStillWithTheGame) {
    auto& pause = stage.Service<PauseService>();
    source.SetClip({ZorbelAudioClip{{}, ToneClip(0.4)}, Silence{0.4f}, ZorbelAudioClip{{}, ToneClip(0.4)}});
    controller.Play({.blockForPlayCount = 1});
    EXPECT_EQ(Listen(1), "S");
    pause.OnGamePaused();
    EXPECT_EQ(Listen(4), "____");
    pause.OnGameResumed();
    // Half of the first clip was heard before the pause, so one "S" is left, and then comes one of
    // the two steps of silence.
    EXPECT_EQ(Listen(2), "S_");
    pause.OnGamePaused();
    EXPECT_EQ(Listen(4), "____") << "the silence runs out, but does not end";
    pause.OnGameResumed();
    // The pause of four steps outlasted the 0.2 seconds of silence that were left, so the second
    // clip begins at once.
    EXPECT_EQ(Listen(3), "SS.");

    controller.Play({.blockForPlayCount = 1});
    pause.OnGamePaused();
    controller.Stop();
    pause.OnGameResumed();
    controller.Play({.blockForPlayCount = 1});
    EXPECT_EQ(Listen(7), "SS__SS.") << "stopped during the pause, it is heard to the end the next time";

    pause.OnGamePaused();
    controller.Play({.blockForPlayCount = 1});
    EXPECT_EQ(Listen(3), "___");
    pause.OnGameResumed();
    EXPECT_EQ(Listen(2), "SS") << "what began in the pause";
}

TEST(AudioBlocks, PlayClipsOfTheSceneAndWaitForThem) {
    ActivityStage stage;
    stage.Load(R"({"objects": [
        {"name": "Voice", "AudioSource": {}, "SequencedAudioSource": {}, "AudioSourceController": {"source": "Voice"}},
        {"name": "Story", "RunBlockController": {"blockHolder": "Story", "runOnStart": true},
         "SetAudioSequenceFromManualBlock": {"sources": ["Voice"], "clips": [{"clip": "sounds/friends/hello.ogg"}]},
         "PlayAudioSourceControllerBlock": {"source": "Voice", "properties": {"blockForPlayCount": 1, "loopForEver": true}},
         "Speaker": {"text": "Ann"}, "StopAudioSourceControllerBlock": {"source": "Voice"}}]})");
    stage.Frame();
    EXPECT_EQ(stage.Told(), "");
    EXPECT_THAT(stage.Playing(), ElementsAre("hello"));
    // Told empties the log, so each look sees only new lines: "Ann" below stands alone, without
    // the "Ann…" before it.
    stage.PlayUntil([&] { return stage.Told() == "Ann…"; });
    EXPECT_THAT(stage.Playing(), ElementsAre("hello")) << "again, in the background";
    stage.PlayUntil([&] { return stage.Told() == "Ann"; });
    EXPECT_THAT(stage.Playing(), ElementsAre());
}

TEST(AudioBlocks, PlayMusicThatFades) {
    ActivityStage stage;
    stage.Load(R"({"objects": [
        {"name": "Music", "AudioSource": {"loop": true}, "SimpleAudioSourceController": {"source": "Music"}},
        {"name": "Story", "RunBlockController": {"blockHolder": "Story", "runOnStart": true}, "blocks": [
            {"PlaySimpleAudioSourceControllerBlock": {"audioControllerProperty": "Music", "clip": "sounds/tune.ogg"}},
            {"Speaker": {"text": "Ann"}},
            {"FadeAudioSourceControllerBlock": {"audioSource": "Music", "fadeTime": 1}},
            {"StopSimpleAudioSourceControllerBlock": {"audioControllerProperty": "Music"}},
            {"ClearAudioClipFromAudioSourceBlock": {"source": "Music"}}]}]})");
    const auto& music = stage.Get<Engine::AudioSource>();
    auto& pause = stage.Service<PauseService>();
    stage.Play(0.4);
    EXPECT_THAT(stage.Playing(), ElementsAre("tune")) << "nobody waits for it";
    pause.OnGamePaused();
    EXPECT_TRUE(music.IsPaused());
    pause.OnGameResumed();
    stage.Play(0.6);
    // This is 1.0 second in: Ann spoke for 0.5, and the fade of 1 second is about half done. It
    // ends at about 1.5, so by the next look at 1.7 the stop and the clearing have run.
    EXPECT_LT(music.volume, 0.5f);
    EXPECT_THAT(stage.Playing(), ElementsAre("tune"));
    stage.Play(0.7);
    EXPECT_THAT(stage.Playing(), ElementsAre());
    EXPECT_FALSE(music.clip);
}

} // namespace
} // namespace Quillo::Zorbel
