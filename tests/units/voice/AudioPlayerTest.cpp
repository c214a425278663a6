/*
 * Plays short tones through an AudioPlayer and checks what is heard and which start and end events
 * are raised, and then whether a picture plays its sound after a press and release. The fixture's
 * handlers add a word for each event, and Events takes the text and empties it. Hear returns one
 * letter for each tenth of a second, or a dot for silence.
 */
#include "units/voice/AudioPlayer.h"

#include "units/Voice.h"

namespace Quillo {
namespace {

using namespace Engine;

class AudioPlayerTest : public testing::Test {
protected:
    AudioPlayerTest() {
        connections.push_back(player.OnPlaybackStart.Connect([this] { events += "start "; }));
        connections.push_back(player.OnPlaybackEnd.Connect([this](bool whole) { events += whole ? "end " : "stop "; }));
    }
    std::string Events() { return std::exchange(events, ""); }

    Voice stage;
    // Initialised from stage, which therefore has to be declared above it. The AudioSource is
    // added by the callback that Add is given.
    AudioPlayer& player =
        stage.Add<AudioPlayer>("Player", [](auto& made) { made.object->template Add<AudioSource>(); });
    std::string events;
    std::vector<Connection> connections;
};

TEST_F(AudioPlayerTest, TellsHowARecordingBeginsAndEnds) {
    EXPECT_FALSE(player.StartPlaying(nullptr));
    EXPECT_EQ(Events(), "");
    EXPECT_TRUE(player.StartPlaying(ToneClip(1, "a")));
    // A successful start first tells of a stop, even if nothing was playing. A null recording is
    // refused without any event.
    EXPECT_EQ(Events(), "stop start ");
    EXPECT_EQ(stage.Hear(2), "a a");
    EXPECT_TRUE(player.StartPlaying(ToneClip(0.1, "b")));
    EXPECT_EQ(Events(), "stop start ");
    EXPECT_TRUE(player.IsPlaying());
    // The tone lasts 0.1 s, so the second tenth is silent and the end is told as a whole one. A
    // tone that is cut off gives "stop" and no "end" later.
    EXPECT_EQ(stage.Hear(2), "b .");
    EXPECT_EQ(Events(), "end ");
    player.StartPlaying(ToneClip(1, "a"));
    player.StopPlaying();
    EXPECT_EQ(stage.Hear(2), ". .");
    EXPECT_EQ(Events(), "stop start stop ");
}

TEST_F(AudioPlayerTest, ABrokenRecordingHasNoEnd) {
    player.StartPlaying(Recording::Named("missing.ogg"));
    stage.Hear(2);
    // The start is told before the recording turns out to be missing. After that comes one line in
    // the log, but no end.
    EXPECT_EQ(Events(), "stop start ");
    EXPECT_EQ(stage.TakeLog().size(), 1);
}

TEST(OnClickPlayAudioFromSprite, PlaysUnlessItsObjectWasMoved) {
    const struct {
        glm::vec3 pressed;
        glm::vec3 released;
        bool plays;
    } cases[] = {
        {{10, 5, 0}, {10.4, 5.2, 0}, true}, {{10, 5, 0}, {10.6, 5, 0}, false}, {{0, -5, 0}, {0, -5, 0}, true},
        {{0, 5, 0}, {1, 5, 0}, false},      {{1, 5, 0}, {0, 5, 0}, false},     {{3, 5, 0}, {-3, 5, 0}, false},
    };
    for (const auto& [pressed, released, plays] : cases) {
        Stage stage;
        auto& picture = stage.Add<OnClickPlayAudioFromSprite>("Picture");
        picture.object->Add<AudioSource>().clip = ToneClip(1);
        picture.object->transform.SetPosition(pressed);
        picture.OnPointerPressed();
        picture.object->transform.SetPosition(released);
        picture.OnPointerReleased();
        EXPECT_EQ(stage.Playing().size(), plays ? 1 : 0) << pressed.x << " to " << released.x;
    }
}

} // namespace
} // namespace Quillo
