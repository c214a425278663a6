/*
 * Checks how long the narrator's routines keep others waiting, and how the guardian changes faces
 * and walks. Durations are counted in frames, about 60 to a second, by running a routine to its
 * end on the stage. Both actors have to hold still during their own pause and go on from there.
 */
#include <gtest/gtest.h>

#include "animation/Frames.h"
#include "animation/characters/GuardianActor.h"
#include "animation/characters/NarratorActor.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

struct NarratorActorTest : testing::Test {
    Stage stage{
        R"({ "objects": [{ "name": "Narrator", "AudioSource": {}, "NarratorActor": { "narratorPlayer": "." } }] })"};
    NarratorActor& narrator = stage.Get<NarratorActor>();
};

TEST_F(NarratorActorTest, WaitsForWhatItSays) {
    narrator.correctAction = ToneClip(1);
    narrator.finishedAction = ToneClip(5);
    // A clip of one second takes about 60 frames and one more; without waiting, the same routine
    // is over in 2.
    EXPECT_NEAR(Frames(stage, narrator, narrator.PlayOnCorrect(true)), 61, 1);
    EXPECT_EQ(Frames(stage, narrator, narrator.PlayOnCorrect(false)), 2);
    // The 2 seconds that are passed in decide here, not the 5 seconds of the clip.
    EXPECT_EQ(Frames(stage, narrator, narrator.PlayOnFinish(false, 2)), 122);

    const auto praising = narrator.StartRoutine(narrator.PlayOnCorrect(true));
    stage.Frame();
    narrator.Pause();
    // These 3 seconds are longer than the clip, but must not count towards it; the 1.1 seconds
    // after the pause cover what is left.
    stage.Play(3);
    EXPECT_TRUE(praising.IsRunning());
    narrator.Resume();
    stage.Play(1.1);
    EXPECT_FALSE(praising.IsRunning());
}

TEST_F(NarratorActorTest, NobodyWaitsForAMissingClip) {
    // A missing clip takes as long as one that isn't waited for, and leaves a message.
    EXPECT_EQ(Frames(stage, narrator, narrator.PlayOnSet(true)), 2);
    EXPECT_EQ(stage.TakeLog(), std::vector<std::string>{"AudioSource of Narrator has no clip to play"});
}

TEST(GuardianActor, ShowsAFaceAndWalksToItsEnd) {
    Stage stage(R"({ "objects": [
        { "name": "Otto", "NounPositions": { "endPosition": "Door" },
          "GuardianActor": { "guardian": ".", "neutralActor": "neutral", "happyActor": "happy" },
          "children": [{ "name": "neutral" }, { "name": "happy", "active": false }] },
        { "name": "Door", "position": [3, 0] }] })");
    auto& guardian = stage.Get<GuardianActor>();
    guardian.SetHappyActor();
    EXPECT_TRUE(stage["happy"].IsActive() && !stage["neutral"].IsActive());
    // The neutral and happy faces are hidden although there is no sad one to show instead.
    guardian.SetSadActor(); // it has no such face
    EXPECT_FALSE(stage["happy"].IsActive() || stage["neutral"].IsActive());

    // The start has to be stored before the walk, as the reset at the end returns to it.
    guardian.SetGuardianStartPosition();
    const auto walk = guardian.StartRoutine(guardian.MoveGuardianToPosition(2));
    guardian.Pause();
    stage.Play(1);
    EXPECT_EQ(stage["Otto"].transform.Position(), glm::vec3(0));
    guardian.Resume();
    stage.PlayUntil([&] { return !walk.IsRunning(); });
    // The walk ends about half a unit before the door, which stands at 3.
    EXPECT_NEAR(stage["Otto"].transform.Position().x, 2.5, 0.05);
    guardian.ResetGuardianStartPosition();
    EXPECT_EQ(stage["Otto"].transform.Position(), glm::vec3(0));
}

} // namespace
} // namespace Quillo::Games
