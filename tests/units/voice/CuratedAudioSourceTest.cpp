/*
 * Queues clips on a narrator's voice and checks, tenth by tenth, what is heard and when a routine
 * that waits for it goes on. Add fills the queue and Play starts it, while PlayNow replaces
 * whatever is being said. Start runs a waiting routine in the world and not on the voice, so
 * hiding the voice doesn't end the waiter itself. Time passes only in Hear, so what is started
 * between two calls begins with the next letter.
 */
#include "units/voice/CuratedAudioSource.h"

#include "units/Voice.h"
#include "units/voice/GameAudioSource.h"

namespace Quillo {
namespace {

using namespace Engine;

class CuratedAudioSourceTest : public testing::Test {
protected:
    Voice stage;
    CuratedAudioSource& voice = stage.voice;
    const Recording a = ToneClip(0.2, "a");
    const Recording b = ToneClip(0.1, "b");
    const PackagedClipPtr clipA = Make<PackagedClipSingle>(a);
    const PackagedClipPtr clipB = Make<PackagedClipSingle>(b);
    // Heard in steps of a tenth, 0.25 s of silence takes three dots.
    const PackagedClipPtr pause = Make<SilentPackagedClip>(0.25f);
    const PackagedClipPtr nothing = Make<SilentPackagedClip>(0.0f);

    // Somebody who goes on when the routine has ended.
    RoutineHandle Start(Routine routine) { return stage.world.StartRoutine(std::move(routine)); }
};

TEST_F(CuratedAudioSourceTest, SaysWhatWasAddedAndThenTheLastClipAgain) {
    int said = 0;
    voice.Add(clipA, [&] { ++said; });
    // A null clip is skipped and leaves no gap between the other two.
    voice.Add(nullptr);
    voice.Add(clipB);
    const auto waiting = Start(voice.PlayAndWait());
    EXPECT_EQ(stage.Hear(2), "a a");
    EXPECT_EQ(said, 1);
    EXPECT_TRUE(waiting.IsRunning());
    EXPECT_EQ(stage.Hear(2), "b .");
    EXPECT_FALSE(waiting.IsRunning());
    // The queue is used up, so the last clip is said again. The callback belonged to the first
    // clip and isn't called a second time.
    voice.Play();
    EXPECT_EQ(stage.Hear(2), "b .");
    EXPECT_EQ(said, 1);
    EXPECT_FALSE(clipA->IsFinished()) << "only copies are played";
}

TEST_F(CuratedAudioSourceTest, RepeatsAPromptUntilSomethingElseIsSaid) {
    voice.PlayNow(Make<PackagedClipList>(PackagedClips{pause, clipB}), true);
    EXPECT_EQ(stage.Hear(10), ". . . b . . . b . .");
    // Cuts into the prompt's pause at once. The prompt doesn't come back afterwards: the dots go
    // on for longer than its pause of three.
    const auto waiting = Start(voice.PlayNowAndWait(a));
    EXPECT_EQ(stage.Hear(1), "a");
    EXPECT_TRUE(waiting.IsRunning());
    EXPECT_EQ(stage.Hear(8), "a . . . . . . .");
    EXPECT_FALSE(waiting.IsRunning());

    // One tenth of sound and two of silence give a period of three. The loop further down repeats
    // the whole queue instead, a a b, and not just its last clip.
    voice.PlayNowRepeatedly(clipB, 0.2f);
    EXPECT_EQ(stage.Hear(7), "b . . b . . b");
    voice.Stop();
    voice.Add(clipA);
    voice.Add(clipB);
    voice.isLooping = true;
    voice.Play();
    EXPECT_EQ(stage.Hear(7), "a a b a a b a");
}

TEST_F(CuratedAudioSourceTest, AQuestionDoesNotMeltIntoWhatWasSaidBefore) {
    Start(voice.Ask(clipB, 0.2f));
    EXPECT_EQ(stage.Hear(4), "b . . b");
    Start(voice.PlayNowAndWait(a));
    EXPECT_EQ(stage.Hear(3), "a a .");
    // One tenth has been silent since the last word, and the question waits four more. The first
    // question of this test started at once, as nothing had been said before it.
    Start(voice.Ask(clipB, 0.2f));
    EXPECT_EQ(stage.Hear(5), ". . . . b");
}

TEST_F(CuratedAudioSourceTest, WhoeverWaitsGoesOnWhenAllIsOver) {
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"stopped", [&] { voice.Stop(); }},
        {"cleared", [&] { voice.Clear(); }},
        {"hidden", [&] { voice.object->SetActive(false); }},
    };
    const auto early = Start(voice.Wait());
    stage.Hear(2);
    EXPECT_TRUE(early.IsRunning()) << "nothing was said yet";
    for (const auto& [what, end] : ends) {
        SCOPED_TRACE(what);
        voice.object->SetActive(true);
        // Looped, so that the clip can't end the waiting by itself. It lasts two tenths, one
        // before the end and one after, which is just enough for Clear, as that lets the current
        // clip finish.
        voice.PlayNow(a, true);
        const auto waiting = Start(voice.Wait());
        stage.Hear(1);
        EXPECT_TRUE(waiting.IsRunning());
        end();
        stage.Hear(1);
        EXPECT_FALSE(waiting.IsRunning());
    }
    voice.object->SetActive(true);
    EXPECT_FALSE(Start(voice.PlayNowAndWait(nothing)).IsRunning()) << "it ends in the step in which it starts";
}

TEST_F(CuratedAudioSourceTest, AFailureHoldsNobodyUp) {
    const auto fail = [] { throw std::runtime_error("no reason"); };
    // The exception is logged, and the queue goes on to the next clip. Without a source nothing
    // can be played, and the waiter is let go at once instead of waiting for a sound that can't
    // come.
    voice.Add(clipB, fail);
    voice.Add(clipA);
    auto waiting = Start(voice.PlayAndWait());
    EXPECT_EQ(stage.Hear(4), "b a a .");
    EXPECT_FALSE(waiting.IsRunning());

    voice.source = nullptr;
    voice.Add(clipB);
    waiting = Start(voice.PlayAndWait());
    EXPECT_FALSE(waiting.IsRunning());
    EXPECT_EQ(stage.TakeLog(),
              (std::vector<std::string>{
                  "no reason", "CuratedAudioSource of Narrator: CuratedAudioSource.source of Narrator is absent"}));
}

TEST_F(CuratedAudioSourceTest, StopsAtOnceButIsClearedWhenTheClipHasBeenHeard) {
    voice.Add(clipA);
    voice.Add(clipB);
    voice.Play();
    // Clear takes the second clip away but lets the first one finish. Stop, further down, comes
    // before any time has passed, so nothing of the clip is heard.
    voice.Clear();
    EXPECT_EQ(stage.Hear(4), "a a . .");
    voice.PlayNow(a, false);
    voice.Stop();
    EXPECT_EQ(stage.Hear(1), ".");
}

TEST_F(CuratedAudioSourceTest, APauseFreezesSoundAndSilence) {
    voice.PlayNow(Make<PackagedClipList>(PackagedClips{clipA, pause, clipB}), false);
    stage.Hear(1);
    voice.Pause();
    stage.Hear(9);
    voice.Resume();
    EXPECT_EQ(stage.Hear(2), "a .");
    // One of the three silent tenths is over. The nine that pass now are far more than the rest,
    // yet two dots are still to come after the resume.
    voice.Pause();
    stage.Hear(9);
    voice.Resume();
    EXPECT_EQ(stage.Hear(4), ". . b .");
}

TEST_F(CuratedAudioSourceTest, BeginsAnewWithoutLosingAClip) {
    int said = 0;
    voice.Add(Make<PackagedClipList>(PackagedClips{clipA, clipB, clipA}), [&] { ++said; });
    voice.Play();
    stage.Hear(1);
    // One tenth was heard, and the list starts again from its first clip. The interrupted run
    // doesn't call back, so said ends at 1.
    voice.Play();
    EXPECT_EQ(stage.Hear(6), "a a b a a .");
    EXPECT_EQ(said, 1);

    // From within its own callback, too.
    voice.Stop();
    // The callback starts the clip anew, which gives the second b. It isn't called again after
    // that one, or the voice would never get to the other clip.
    voice.Add(clipB, [&] { voice.Play(); });
    voice.Add(clipA);
    voice.Play();
    EXPECT_EQ(stage.Hear(5), "b b a a .");
}

TEST_F(CuratedAudioSourceTest, ALoopWithoutSoundRests) {
    // A loop over a clip without length could spin forever within one step. That Hear returns at
    // all is the point here.
    voice.PlayNow(nothing, true);
    EXPECT_EQ(stage.Hear(2), ". .");
    voice.PlayNow(b, false);
    EXPECT_EQ(stage.Hear(2), "b .");
}

TEST_F(CuratedAudioSourceTest, TheGameSpeaksWithTheVoiceThatItNamed) {
    GameAudioSource game;
    game.RegisterAudioSource(voice);
    // Replaced before any time passes, so the looped b is never heard.
    game.PlayNow(clipB, true);
    const auto waiting = Start(game.PlayNowAndWait(a));
    EXPECT_EQ(stage.Hear(2), "a a");
    EXPECT_FALSE(waiting.IsRunning());
    game.PlayNow(b);
    EXPECT_EQ(stage.Hear(2), "b .");
}

} // namespace
} // namespace Quillo
