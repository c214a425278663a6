#include <gmock/gmock.h>

#include "engine/motion/Tracks.h"
#include "framework/ActivityStage.h"
#include "framework/GameLog.h"
#include "framework/audio/SequencedAudioSource.h"
#include "framework/core/Block.h"
#include "framework/timelines/TimelinePlayers.h"
#include "support/Sounds.h"

namespace Quillo::Zorbel {
namespace {

using Engine::Director;
using testing::ElementsAre;
using testing::StartsWith;

// Time lines "Day" and "Night" of a second each, and blocks that run at once.
class TimelineBlocks : public testing::Test {
protected:
    void Run(const std::string& blocks) {
        stage.Load(R"({"objects": [{"name": "Voice", "Speaker": {}},
            {"name": "Day", "Director": {"seconds": 1, "stopped": {"Voice.Say": "day is over"}}},
            {"name": "Night", "Director": {"seconds": 1, "stopped": {"Voice.Say": "night is over"}}},
            {"name": "Actor", "PlayableActor": {"timelines": [{"id": "wakes", "director": "Day"}, {"id": "sleeps", "director": "Night"}]}},
            {"name": "Both", "MultiplePlayableDirectorController": {"directors": [{"director": "Day"}, {"director": "Night"}]}},
            {"name": "Story", "RunBlockController": {"blockHolder": "Story", "runOnStart": true}, "blocks": [)" +
                   blocks + R"(, {"InvokeUnityEventBlock": {"eventsToInvoke": {"Voice.Say": "next"}}}]}]})");
        stage.Frame();
    }
    Director& Day() { return stage.Get<Director>("Day"); }
    Director& Night() { return stage.Get<Director>("Night"); }

    ActivityStage stage;
    PauseService& pause = stage.Service<PauseService>();
};

TEST_F(TimelineBlocks, WaitForTheEndAndHoldStillWithTheGame) {
    stage.Store().Save("time", "dark");
    for (
        const char* block : {
            R"({"PlayPlayableDirectorBlock": {"directorProperty": "Night", "waitForAnimation": true}})",
            R"({"PlayPlayableActorBlock": {"actorProperty": "Actor", "timelineProperty": "sleeps", "waitForAnimation": true}})",
            R"({"IfStringIsGateInvokeTimeline": {"variableName": "time", "waitForAnimation": true, "playables": [
                 {"values": ["light"], "timelineToInvoke": "Day"}, {"values": ["late", "dark"], "timelineToInvoke": "Night"}]}})",
        }) {
        SCOPED_TRACE(block);
        Run(block);
        stage.Play(0.5);
        pause.OnGamePaused();
        stage.Play(2);
        EXPECT_EQ(stage.Told(), "");
        pause.OnGameResumed();
        stage.Play(0.6);
        EXPECT_EQ(stage.Told(), "night is over | next");
        EXPECT_FALSE(Day().IsPlaying());
        stage.world.scenes.Unload("test");
    }
}

TEST_F(TimelineBlocks, GoOnAtOnceWithoutSomethingToWaitFor) {
    Run(R"({"PlayPlayableDirectorBlock": {"directorProperty": "Night"}},
           {"IfStringIsGateInvokeTimeline": {"waitForAnimation": true, "playables": [{"timelineToInvoke": "Day"}]}})");
    EXPECT_EQ(stage.Told(), "next");
    EXPECT_TRUE(Night().IsPlaying());
}

TEST_F(TimelineBlocks, LeadSeveralAtOnce) {
    Run(R"({"CallMultiplePlayableDirectorControllerBlock": {"controllerProperty": "Both"}})");
    auto& both = stage.Get<MultiplePlayableDirectorController>();
    Night().Pause();
    pause.OnGamePaused();
    EXPECT_TRUE(Day().IsPaused());
    pause.OnGameResumed();
    EXPECT_TRUE(Day().IsPlaying());
    EXPECT_TRUE(Night().IsPaused()) << "on purpose";
    both.Toggle(&Day(), false);
    both.Stop();
    EXPECT_TRUE(Day().IsPlaying());
    EXPECT_EQ(stage.Told(), "next | night is over");

    Destroy(&stage["Night"]);
    stage.Frame();
    both.Toggle(&Day(), true);
    pause.OnGamePaused();
    EXPECT_TRUE(Day().IsPaused());
    EXPECT_THAT(stage.Told(), testing::EndsWith("Playable director cannot be null"));
}

TEST_F(TimelineBlocks, ChangeWhatATimeLineShows) {
    stage.Load(R"({"objects": [
        {"name": "Ann", "Animator": {}}, {"name": "Bob", "Animator": {}},
        {"name": "Friends", "RebindableUnitAnimationList": {"animatorTrackList": ["Ann", "Bob"]}},
        {"name": "Dance", "Director": {}, "AnimatorTrack": [{"name": "lead"}, {}, {}, {"target": "Ann"}]},
        {"name": "Blocks", "blocks": [
            {"RebindPlayableTracksAtRuntimeBlock":
                {"directorToRebind": "Dance", "unitAnimationList": "Friends", "trackIndexToSkip": 1}},
            {"TogglePlayableDirectorTrackBlock": {"directorProperty": "Dance", "tracks": {"lead": false}}}]}]})");
    for (const auto& block : stage["Blocks"].GetAll<CommandBlock>()) block->Run();
    std::string dancers;
    for (const auto& track : stage["Dance"].GetAll<Engine::AnimatorTrack>()) {
        dancers += track->target ? track->target->object->name : "nobody";
        dancers += track->IsEnabled() ? " " : " (muted) ";
    }
    EXPECT_EQ(dancers, "Ann (muted) nobody Bob nobody ");
}

// A clip of two seconds, with a voice that speaks for half a second, and a block that runs when the clip has ended.
class AudioTracks : public testing::Test {
protected:
    void Play(const std::string& quitEarly) {
        stage.Load(R"({"objects": [{"name": "Log", "LoggingController": {}}, {"name": "Ann", "Speaker": {}},
            {"name": "Then", "InvokeUnityEventBlock": {"eventsToInvoke": {"Ann.Say": "then"}}},
            {"name": "Voice", "AudioSource": {}, "SequencedAudioSource": {"logAudio": true, "loggingConfig": "Log"}},
            {"name": "Story", "Director": {"seconds": 3}, "SequencedAudioSourceTrack": {"target": "Voice",
                "clips": [{"at": 0.5, "seconds": 2, "onFinish": "Then", "quitEarly": )" +
                   quitEarly + "}]}}]}");
        stage.Get<SequencedAudioSource>().SetClip({ZorbelAudioClip{{"uid_tea"}, ToneClip(0.5, "tea")}, Silence{0.1f}});
        Story().Play();
        stage.Play(0.7);
        EXPECT_THAT(stage.Playing(), ElementsAre("tea"));
    }
    Director& Story() { return stage.Get<Director>(); }

    ActivityStage stage;
    GameLog log{stage};
};

TEST_F(AudioTracks, SpeakDuringTheirClips) {
    Play("false");
    Story().Pause();
    stage.Play(1);
    EXPECT_THAT(stage.Playing(), ElementsAre());
    Story().Resume();
    stage.Play(0.1);
    EXPECT_THAT(stage.Playing(), ElementsAre("tea"));
    stage.Play(1.6);
    EXPECT_EQ(stage.Told(), "Start") << "the clip is longer than the speech";
    stage.Play(0.2);
    EXPECT_EQ(stage.Told(), "then");
    EXPECT_THAT(log.Events(), ElementsAre(StartsWith(R"({"AudioIds":[["uid_tea"],[]],"EventType":"Audio Played")")));
}

TEST_F(AudioTracks, GoOnEarlyWhenAllHasBeenHeard) {
    Play("true");
    stage.Play(0.5);
    EXPECT_EQ(stage.Told(), "Start | then");
    EXPECT_NEAR(Story().Time(), 2.6, 0.1);
}

TEST_F(AudioTracks, AreSilentWhenTheDirectorIsStopped) {
    Play("false");
    Story().Pause();
    Story().Stop();
    EXPECT_THAT(stage.Playing(), ElementsAre());
    EXPECT_EQ(stage.Told(), "Start") << "the clip has not ended";
    stage.Get<SequencedAudioSource>().Play();
    stage.Play(0.7);
    EXPECT_TRUE(stage.Get<SequencedAudioSource>().IsFinished()) << "the pause is over";
}

} // namespace
} // namespace Quillo::Zorbel
