/*
 * Plays single clips, silences and lists as routines on a voice and checks what is heard and when
 * they count as finished. The list holds two tones with a pause between them, and a counter notes
 * how often it tells of its end. A clip keeps its state after playing, so it needs Reset or a
 * Clone to be heard again.
 */
#include "units/words/PackagedClips.h"

#include "units/Voice.h"

namespace Quillo {
namespace {

using namespace Engine;

class PackagedClipsTest : public testing::Test {
protected:
    Voice stage;
    const PackagedClipPtr a = Make<PackagedClipSingle>(ToneClip(0.2, "a"));
    const PackagedClipPtr b = Make<PackagedClipSingle>(ToneClip(0.2, "b"));
    const PackagedClipPtr pause = Make<SilentPackagedClip>(0.25f);
    // The null entry is skipped. The rest takes seven tenths: two for a, three for the pause of
    // 0.25 s, two for b.
    const PackagedClipPtr list = Make<PackagedClipList>(PackagedClips{a, nullptr, pause, b});

    int finished = 0;
    // Needs list, so it is declared after it.
    const Connection connection = list->OnFinished.Connect([this](PackagedClip&) { ++finished; });

    void Play(const PackagedClipPtr& clip) { stage.voice.StartRoutine(clip->Play(stage.voice.source)); }
};

TEST_F(PackagedClipsTest, AListPlaysOneAfterTheOtherUntilItIsResetAndPlayedAgain) {
    Play(list);
    EXPECT_EQ(stage.Hear(6), "a a . . . b");
    EXPECT_EQ(finished, 0);
    EXPECT_EQ(stage.Hear(2), "b .");
    EXPECT_EQ(finished, 1);
    // Without a reset the list has nothing left to play, but tells of its end once more at once.
    Play(list);
    EXPECT_EQ(finished, 2) << "it is still at its end";
    list->Reset();
    EXPECT_FALSE(list->IsFinished());
    Play(list);
    EXPECT_EQ(stage.Hear(8), "a a . . . b b .");
}

TEST_F(PackagedClipsTest, AQuitListPlaysNothingMore) {
    Play(list);
    stage.Hear(3);
    // Quitting marks the clips as finished, even b, which hasn't begun. The event is raised later,
    // when the routine takes its next step.
    list->Quit();
    EXPECT_EQ(finished, 0);
    EXPECT_EQ(stage.Hear(5), ". . . . .");
    EXPECT_EQ(finished, 1);
    EXPECT_TRUE(a->IsFinished() && pause->IsFinished() && b->IsFinished());
}

TEST_F(PackagedClipsTest, WhatCannotBeHeardIsOverAtOnce) {
    const PackagedClipPtr clips[] = {
        Make<PackagedClipSingle>(nullptr),
        Make<SilentPackagedClip>(0.0f),
        Make<PackagedClipList>(),
        Make<PackagedClipList>(std::vector<Recording>{nullptr, nullptr}),
    };
    for (const PackagedClipPtr& clip : clips) {
        Play(clip);
        // No time has passed since Play, so the end has to come in the very step in which the
        // routine starts.
        EXPECT_TRUE(clip->IsFinished());
    }
}

TEST_F(PackagedClipsTest, PausesOfAnyLengthLeaveTheRest) {
    Play(list);
    std::string heard;
    for (int tenth = 0; tenth < 8; ++tenth) {
        heard += stage.Hear(1);
        // Pauses and resumes don't add up: one resume would do after two pauses, and a second does
        // no harm. The list and the source are paused separately, the one for its silences and the
        // other for the sound.
        for (int times = 0; times < 2; ++times) {
            list->Pause();
            stage.voice.source->Pause();
            stage.Hear(10);
        }
        list->Resume();
        list->Resume();
        stage.voice.source->UnPause();
    }
    EXPECT_EQ(heard, "aa...bb.");
}

TEST_F(PackagedClipsTest, SilenceTakesRealTimeWhateverTheTimeOfDay) {
    Play(pause);
    stage.world.clock.SetTimeOfDay(stage.world.clock.TimeOfDay() + std::chrono::hours(1));
    stage.Hear(1);
    EXPECT_FALSE(pause->IsFinished());
    // Two steps make 0.2 s, too little for a pause of 0.25 s. Only with the added 0.2 s of real
    // time is it over, while the hour on the clock changed nothing.
    stage.world.clock.SetRealSeconds(stage.world.clock.RealSeconds() + 0.2);
    stage.Hear(1);
    EXPECT_TRUE(pause->IsFinished());
}

TEST_F(PackagedClipsTest, ACopyIsFreshAndOnItsOwn) {
    // The copy is taken from a list that is already finished, yet starts from the beginning. The
    // count stays at 0, since the listener isn't copied with the clip.
    list->Quit();
    const PackagedClipPtr copy = list->Clone();
    EXPECT_FALSE(copy->IsFinished());
    Play(copy);
    EXPECT_EQ(stage.Hear(8), "a a . . . b b .");
    EXPECT_EQ(finished, 0);
}

} // namespace
} // namespace Quillo
