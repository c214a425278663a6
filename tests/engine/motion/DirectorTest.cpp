/*
 * Runs a Director over tracks of clips and checks when each clip begins, halts and resumes. Most
 * cases use a clip made up here, which writes its text into a Diary on the same object with a sign
 * that tells why it was halted. The fixture also notes the director's stopped signal there, so one
 * string shows the order of everything in a stretch of time. The last case runs the engine's own
 * tracks together on one timeline.
 */
#include "engine/motion/Director.h"

#include <gmock/gmock.h>

#include "../scene/Journal.h"
#include "engine/motion/Tracks.h"
#include "engine/scene/ClassTable.h"
#include "support/AssetsFolder.h"
#include "support/Sounds.h"
#include "support/Stage.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

class Diary : public Component {
public:
    Journal notes;
};
COMPONENT(Diary, Component)

// A kind of clip that a game could have.
struct NoteClip : TrackClip {
    std::string text;
    bool jumps = false; // to its end

    // Called when a clip begins as well as after a pause. Only a clip that has been shown before
    // adds "…", and a new run of the director starts without that mark.
    void Resume(Director&, const Ref<Diary>& diary) { diary->notes.Add(text + (isKnown ? "…" : "")); }
    void Show(Director& director, const Ref<Diary>&, float) {
        isKnown = true;
        // Moves the director's time while it is showing its tracks, the hardest moment for a jump.
        if (jumps) director.SetTime(End());
    }
    void Halt(Director& director, const Ref<Diary>& diary) {
        // The state of the director at this moment tells the reason: "." for a clip that ran out,
        // "|" for a pause and "#" for a stop.
        diary->notes.Add(text + (director.IsPlaying() ? "." : director.IsPaused() ? "|" : "#"));
    }

private:
    bool isKnown = false;
};
class NoteTrack : public ClipTrack<Diary, NoteClip> {};

RECORD(NoteClip, FIELDS(at, seconds, text, jumps))
COMPONENT(NoteTrack, Track, FIELDS(target, clips))

class DirectorTest : public testing::Test {
protected:
    std::string After(double seconds) {
        stage.Play(seconds);
        return diary.notes.Take();
    }

    // "letters" lists its clips out of order on purpose. The second "numbers" track has no name of
    // its own, only that of its object, and its clip has no "at" and begins at 0.
    Stage stage{R"({ "objects": [ { "name": "Play", "Diary": {}, "Director": {},
        "NoteTrack": [ { "name": "letters", "target": ".", "clips": [ { "at": 2, "seconds": 1, "text": "c" },
                                                                      { "at": 0, "seconds": 2, "text": "a" } ] },
                       { "name": "numbers", "target": ".", "clips": [ { "at": 1, "seconds": 3, "text": "1" } ] } ],
        "children": [ { "name": "numbers", "NoteTrack": { "target": "Play", "clips": [ { "seconds": 1, "text": "0" } ] } } ]
        } ] })"};
    Director& director = stage.Get<Director>();
    Diary& diary = stage.Get<Diary>();
    bool playsAgain = false;
    const Connection hearing = director.stopped.Connect([this] {
        diary.notes.Add("stopped");
        // The flag is cleared before playing, so the director starts again from within its own
        // signal just once and not after every end.
        if (std::exchange(playsAgain, false)) director.Play();
    });
};

TEST_F(DirectorTest, ShowsEachClipFromItsBeginningUpToItsEnd) {
    // The last clip to end is "1", at 1 + 3 = 4.
    EXPECT_EQ(director.Duration(), 4);
    EXPECT_EQ(After(1), "");
    director.Play();
    EXPECT_EQ(After(0.9), "a 0");
    // At 1.1 seconds "1" comes before "0.", because tracks are gone through in their order and the
    // child's comes last.
    EXPECT_EQ(After(0.2), "1 0.");
    EXPECT_EQ(After(1), "a. c");
    EXPECT_EQ(After(1.8), "c.");
    EXPECT_TRUE(director.IsPlaying());
    playsAgain = true;
    // The end at 4 and the new beginning fall into one stretch: the running clip is halted as one
    // that ran out, then the signal is sent, then the first clips begin afresh.
    EXPECT_EQ(After(0.2), "1. stopped a 0");
    EXPECT_TRUE(director.IsPlaying());
}

TEST_F(DirectorTest, HoldsResumesAndStops) {
    // On a director that has not been played, neither call does or tells anything.
    director.Stop();
    director.Resume();
    EXPECT_EQ(After(1), "");
    director.Play();
    After(1.5);
    director.Pause();
    EXPECT_EQ(After(1), "a| 1|");
    EXPECT_NEAR(director.Time(), 1.5, 0.001);
    director.Resume();
    EXPECT_EQ(After(0.1), "a… 1…");
    director.Stop();
    director.Stop();
    // The second stop finds nothing to stop, so the signal comes once.
    EXPECT_EQ(After(1), "a# 1# stopped");
    director.Play();
    After(0.5);
    director.Pause();
    director.Stop();
    // Read without a frame in between: pausing and stopping tell the clips at once. Clips halted
    // by the pause are halted again by the stop.
    EXPECT_EQ(diary.notes.Take(), "a| 0| a# 0# stopped");
    director.Play();
    director.SetTime(3.5);
    // The time was set before the first frame, so "a", "0" and "c" are passed over and only "1",
    // which lasts from 1 to 4, begins.
    EXPECT_EQ(After(0.1), "1");
    director.SetEnabled(false);
    // Disabling the director counts as a stop.
    EXPECT_EQ(After(0.1), "1# stopped");
}

TEST_F(DirectorTest, MutesTracksByName) {
    EXPECT_EQ(director.Tracks().size(), 3u);
    director.Play();
    After(0.5);
    // Finds two tracks, one by its own name and one by the name of its object.
    for (const Ref<Track>& track : director.Tracks("numbers")) track->SetEnabled(false);
    // The clip "0" that was running is halted, and "1" never begins although its time comes at 1.
    EXPECT_EQ(After(1), "0.");
    EXPECT_EQ(After(3), "a. c c. stopped");
}

TEST_F(DirectorTest, LetsAClipEndEarly) {
    // Clips keep the order of the file, so "a" is at index 1 although it begins first.
    NoteClip& first = stage.Get<NoteTrack>("Play").clips.at(1);
    first.jumps = true;
    director.Play();
    // The jump to 2 waits until each track has had its turn, hence "a 0" first. Then all tracks
    // catch up: "a" and "0" end, "c" and "1" begin.
    EXPECT_EQ(After(0.1), "a 0 a. c 1 0.");
    EXPECT_NEAR(director.Time(), 2.1, 0.02);
}

TEST(Tracks, ShowWhatTheyAreAbout) {
    AssetsFolder assets;
    assets.Put("bell.wav", WavOf(*Tone(1)));
    assets.Put("bear.json", R"({ "parts": [ { "name": "arm" } ], "animations": { "wave": { "seconds": 2 } } })");
    Stage stage(R"({ "objects": [
        { "name": "Play", "Director": { "playWhenShown": true },
          "MotionTrack": { "motions": [ { "object": "Sun", "position": [[0, 0, 0], [4, 0, 8]] } ] },
          "ActivationTrack": { "target": "Moon", "clips": [ { "at": 1, "seconds": 1 }, { "at": 3, "seconds": 9 } ] },
          "AnimatorTrack": { "target": "Door", "clips": [ { "at": 1, "state": "Open" }, { "at": 5, "state": "Opne" } ] },
          "SkeletonTrack": { "target": "Bear", "clips": [ { "at": 1, "animation": "wave", "loop": true } ] },
          "SoundTrack": { "target": "Bell", "clips": [ { "at": 1, "sound": "bell.wav" } ] } },
        { "name": "Sun", "position": [1, 1] }, { "name": "Moon" },
        { "name": "Bear", "Skeleton": { "asset": "bear.json" } }, { "name": "Bell", "AudioSource": {} },
        { "name": "Door", "Animator": { "layers": [ { "Open": { "seconds": 1, "motions": [
              { "object": "Door", "turn": [[0, 0], [1, 90]] } ] } } ] } } ] })");
    // The misspelt state is reported before its clip is reached, which here never happens: it lies
    // at 5 and the director is made to end at 4.
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Animator of Door has no state \"Opne\""));
    Director& director = stage.Get<Director>();
    director.seconds = 4;
    // It already plays by itself, as "playWhenShown" asks, so it is stopped to start from 0 with
    // the length just set.
    director.Stop();
    director.Play();
    stage.TakeLog();

    stage.Play(0.5);
    // The Moon is hidden wherever no clip covers the time; its first one lasts from 1 to 2.
    EXPECT_FALSE(stage["Moon"].IsActive());
    stage.Play(1);
    EXPECT_TRUE(stage["Moon"].IsActive());
    // At 1.5 seconds "Open", begun at 1, is half done.
    EXPECT_NEAR(stage["Door"].transform.LocalRotation().z, 45, 0.5);
    EXPECT_EQ(stage.Get<Skeleton>().animation, "wave");
    EXPECT_THAT(stage.Playing(), ElementsAre("bell"));

    director.Pause();
    stage.Play(1);
    EXPECT_EQ(stage.Get<Skeleton>().timeScale, 0);
    EXPECT_TRUE(stage.Get<AudioSource>().IsPaused());
    director.Resume();
    stage.Play(0.3);
    EXPECT_EQ(stage.Get<Skeleton>().timeScale, 1);
    EXPECT_THAT(stage.Playing(), ElementsAre("bell"));

    stage.Play(0.4);
    // The pause didn't count, so this is 1.5 + 0.3 + 0.4 = 2.2 seconds: the Moon's clip is over,
    // the bell has rung out and the door is fully open.
    EXPECT_FALSE(stage["Moon"].IsActive());
    EXPECT_THAT(stage.Playing(), ElementsAre());
    EXPECT_EQ(stage["Door"].transform.LocalRotation().z, 90);
    stage.Play(3);
    // The director ended at 4, within the clip that began at 3, and leaves the Moon as that clip
    // had it.
    EXPECT_TRUE(stage["Moon"].IsActive());
    // The motion adds 8 to the Sun's own y of 1.
    EXPECT_EQ(stage["Sun"].transform.LocalPosition(), glm::vec3(1, 9, 0));

    // Nothing stays paused when a paused director is stopped.
    director.Play();
    stage.TakeLog();
    stage.Play(1.5);
    director.Pause();
    director.Stop();
    EXPECT_EQ(stage.Get<Skeleton>().timeScale, 1);
    EXPECT_FALSE(stage.Get<AudioSource>().IsPaused());
}

} // namespace
