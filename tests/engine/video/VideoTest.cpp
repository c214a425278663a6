/*
 * Records films, plays them again and shows simulated cameras, then looks at single pixels,
 * samples and log lines. Files are written and read on other threads, so the tests keep two kinds
 * of time apart: stage.Play moves the world's time on, while the fixture's PlayUntil waits for
 * real work with the world's time standing still. Each test writes into a temporary folder that
 * takes the place of Disk::dataFolder, a setting shared by the whole program. Pixels are four
 * bytes each, red, green, blue and opacity.
 */
#include <filesystem>
#include <thread>

#include <gmock/gmock.h>

#include "engine/base/Disk.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/RawImage.h"
#include "engine/draw/Rectangle.h"
#include "engine/sound/Sound.h"
#include "engine/video/Cameras.h"
#include "engine/video/PictureStream.h"
#include "engine/video/ScreenCapture.h"
#include "engine/video/VideoPlayer.h"
#include "support/Screen.h"
#include "support/Sounds.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

using namespace Engine;

namespace {

Pixels Plain(Colour colour) {
    Pixels pixels(64, 36);
    for (std::size_t i = 0; i < pixels.bytes.size(); i += 4) {
        pixels.bytes[i] = static_cast<std::uint8_t>(colour.red * 255);
        pixels.bytes[i + 1] = static_cast<std::uint8_t>(colour.green * 255);
        pixels.bytes[i + 2] = static_cast<std::uint8_t>(colour.blue * 255);
        pixels.bytes[i + 3] = 255;
    }
    return pixels;
}

class VideoTest : public testing::Test {
protected:
    // The member before has saved the old folder by the time this body runs, as members are
    // initialised first. The destructor puts it back so that later tests don't write to a folder
    // that is gone.
    VideoTest() { Disk::dataFolder = folder.path; }
    ~VideoTest() override { Disk::dataFolder = before; }

    // Other threads have real work to do. The world's time stands still for them.
    void PlayUntil(const std::function<bool()>& holds) {
        const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!holds() && std::chrono::steady_clock::now() < latest) {
            // A frame of no length lets the world take in what other threads have finished. Real
            // time limits the wait to 20 seconds.
            stage.world.Frame(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        // The condition is asked once more here, so it must still hold when it is asked again
        // after having been fulfilled.
        ASSERT_TRUE(holds());
    }
    std::string Finish(Mp4Recorder& recorder) {
        std::string file;
        recorder.Finish([&](const std::string& path) { file = path; });
        // Waits for a path that isn't empty, so this suits only recordings that succeed: a lost
        // one reports an empty path.
        PlayUntil([&] { return !file.empty(); });
        return file;
    }

    const TemporaryFolder folder;
    const std::string before = Disk::dataFolder;
    Stage stage;
};

// Two seconds, red and then blue, with a tone in the second one.
TEST_F(VideoTest, WhatWasRecordedIsSeenAndHeardAgain) {
    Mp4Recorder recorder(stage.world, {.width = 128, .height = 72});
    recorder.AddPicture(Plain({1, 0, 0}));
    stage.Play(1);
    recorder.AddPicture(Plain({0, 0, 1}));
    std::vector<float> tone;
    // Two equal values for each frame, left and right: one second of stereo at 16000 frames a
    // second.
    for (int i = 0; i < 16000; ++i) tone.insert(tone.end(), 2, Wave(i / 16000.0));
    recorder.AddSound(tone);
    stage.Play(1);
    const std::string file = Finish(recorder);
    EXPECT_EQ(std::filesystem::path(file).parent_path(), folder.path);

    const auto reader = VideoFiles().Read(file);
    EXPECT_NEAR(VideoFiles().ReadSound(file)->Seconds(), 2, 0.07);
    int count = 0;
    while (const auto picture = reader->Next()) {
        EXPECT_EQ(picture->pixels.width, 128);
        EXPECT_NEAR(picture->second, count / 30.0, 0.001);
        // This is the pixel in the middle of the film. At 30 pictures a second the first 30 are
        // red, so byte 0 is high, and the others are blue, so byte 2 is.
        EXPECT_GT(picture->pixels.Row(36)[4 * 64 + (count < 30 ? 0 : 2)], 200) << count;
        ++count;
    }
    EXPECT_NEAR(count, 60, 1);

    auto& player = stage.Add<VideoPlayer>("Player", [&](VideoPlayer& made) { made.address = "file://" + file; });
    player.Play();
    PlayUntil([&] { return player.picture->Size() == glm::vec2(128, 72); });
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("Video"));
    const Samples& sound = *player.object->Get<AudioSource>()->clip->Sound();
    // The sound is read in the background, and samples that aren't ready yet would look like
    // silence.
    PlayUntil([&] { return sound.Ready() == sound.frames; });
    const auto loudest = [&](double from, double to) {
        return *std::max_element(sound.Frame(from * 16000), sound.Frame(to * 16000)) / 32768.0;
    };
    // Both stretches keep 0.1 seconds away from the start of the tone at second 1, since coding
    // may blur that edge.
    EXPECT_LT(loudest(0, 0.9), 0.01);
    EXPECT_NEAR(loudest(1.1, 1.9), 0.5, 0.05);
    // This leads into the blue half, but the picture for that moment may still be on its way from
    // another thread. The 0.6 seconds after it pass the film's end at second 2.
    stage.Play(1.5);
    PlayUntil([&] { return player.picture->Make(1).get().Row(36)[4 * 64 + 2] > 200; });
    stage.Play(0.6);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(VideoTest, TheScreenIsRecordedWhileTheNextRecordingRuns) {
    Drawing& drawing = stage.world.System<Drawing>();
    drawing.window = &HiddenWindow();
    drawing.background = {0, 1, 0};
    const auto first = std::make_shared<Mp4Recorder>(stage.world, RecordingFormat{.width = 128, .height = 96});
    auto capture = std::make_unique<ScreenCapture>(stage.world, first);
    stage.Play(0.5);
    std::string file;
    first->Finish([&](const std::string& path) { file = path; });
    // The new capture is made before the old one is destroyed, and the first file may still be in
    // the making, so for a while both recordings exist side by side.
    capture = std::make_unique<ScreenCapture>(stage.world, std::make_shared<Mp4Recorder>(stage.world));
    PlayUntil([&] { return !file.empty(); });
    // The test plays no sound, yet the film's sound has to last as long as its pictures.
    EXPECT_NEAR(VideoFiles().ReadSound(file)->Seconds(), 0.5, 0.07);
    EXPECT_GT(VideoFiles().Read(file)->Next()->pixels.Row(40)[4 * 40 + 1], 200);

    capture.reset(); // it was never finished
    // Only the first film is left: a recording that is dropped without Finish must not leave a
    // file behind.
    EXPECT_THAT(Disk::ListFiles(folder.path), testing::SizeIs(1));
}

// Two cameras, of which the second sees a red spot in its upper left corner.
class TwoCameras : public ICameraInput {
public:
    std::optional<float> turn; // none: the camera sees nothing

    std::vector<std::string> Devices() override { return {"Back", "Front"}; }
    Camera Open(const std::string& device) override {
        // The camera looks at turn each time it is asked for a picture, so a test can change or
        // end what an open camera sees. It refers to this object, which must therefore outlive it.
        return [this, device]() -> std::optional<Picture> {
            if (!turn || device != "Front") return {};
            Picture seen{Plain({0, 0, 1}), *turn};
            for (int y = 0; y < 10; ++y) {
                // Swapping the red and blue bytes turns the blue picture red in these ten by ten
                // pixels.
                for (int x = 0; x < 10; ++x) std::swap(seen.pixels.Row(y)[4 * x], seen.pixels.Row(y)[4 * x + 2]);
            }
            return seen;
        };
    }
};

TEST_F(VideoTest, ACameraIsAMirrorThatStandsUpright) {
    const auto cameras = std::make_shared<TwoCameras>();
    stage.world.System<Cameras>().input = cameras;
    stage.Load(R"({"objects": [{"name": "Canvas", "scale": [0.01, 0.01], "Rectangle": {}, "Canvas": {}, "children": [
        {"name": "Face", "Rectangle": {"size": [640, 360]}, "RawImage": {}, "CameraView": {"standIn": "Friend"}},
        {"name": "Friend", "active": false}]}]})");
    stage.Play(0.1);
    EXPECT_TRUE(stage["Friend"].IsActive());
    // Where the spot is seen, from the middle of the screen.
    const auto spot = [&](float turn) {
        cameras->turn = turn;
        stage.Play(0.1);
        const Pixels seen = PictureOf(stage.world);
        // From and to close in on all the red pixels, beginning inside out so that the first one
        // found sets both. The middle of that box is then compared with the middle of the screen.
        glm::ivec2 from(seen.width, seen.height), to(0);
        for (int y = 0; y < seen.height; ++y) {
            for (int x = 0; x < seen.width; ++x) {
                const std::uint8_t* pixel = seen.Row(y) + 4 * x;
                if (pixel[0] < 200 || pixel[2] > 50) continue;
                from = min(from, glm::ivec2(x, y));
                to = max(to, glm::ivec2(x, y));
            }
        }
        // Rows count from the top, so (1, -1) means on the right and above.
        const auto side = [](int place, int size) { return place < size / 2 ? -1 : 1; };
        return glm::ivec2(side((from.x + to.x) / 2, seen.width), side((from.y + to.y) / 2, seen.height));
    };
    EXPECT_EQ(spot(0), glm::ivec2(1, -1)) << "as in a mirror";
    EXPECT_FALSE(stage["Friend"].IsActive());
    cameras->turn.reset();
    stage.Play(5);
    EXPECT_TRUE(stage["Friend"].IsActive()) << "the camera has broken off";
    cameras->turn = 0;
    stage.Play(0.1);
    EXPECT_FALSE(stage["Friend"].IsActive());
    cameras->turn.reset();
    stage.world.PauseApplication(true); // the camera is off until the app is seen again
    stage.world.PauseApplication(false);
    stage.Play(0.1);
    EXPECT_TRUE(stage["Friend"].IsActive()) << "another app may have taken the camera";
    // A phone's camera: what it sees above on the left is below on the left.
    EXPECT_EQ(spot(-90), glm::ivec2(1, 1));
    // A quarter turn swaps width and height, so the 640 by 360 face has to become upright or the
    // picture would be distorted.
    EXPECT_EQ(stage.Get<Rectangle>("Face").size, glm::vec2(360, 640));
}

// Cameras are devices of the same kind.
TEST_F(VideoTest, ADeviceGivesPicturesInTheBackground) {
    // FFmpeg's lavfi device makes up a test picture, so no real camera is needed.
    PictureStream stream("testsrc=size=64x48:rate=30", "lavfi");
    std::optional<Pixels> picture;
    PlayUntil([&] {
        // Take gives nothing until a picture is ready. The first one is kept, because PlayUntil
        // asks again at its end and another Take might come back empty.
        if (!picture) picture = stream.Take(1);
        return picture.has_value();
    });
    EXPECT_EQ(picture->width, 64);
}

TEST_F(VideoTest, ASceneFilmsItselfAndShowsTheFilm) {
    const auto cameras = std::make_shared<TwoCameras>();
    // Set before the scene is loaded, so that its mirror has a picture within the first 0.2
    // seconds.
    cameras->turn = 0;
    stage.world.System<Cameras>().input = cameras;
    stage.Load("film");
    stage.world.System<Drawing>().window = &HiddenWindow();
    stage.Play(0.2);
    EXPECT_EQ(stage.Get<RawImage>("Mirror").picture->Size(), glm::vec2(64, 36));
    stage.Tap("play");
    stage.Play(0.5);
    stage.Tap("tick");
    const auto& image = stage.Get<RawImage>("Film");
    // The film is written and opened again on other threads. A picture 720 high shows that it has
    // arrived.
    PlayUntil([&] { return image.picture && image.picture->Size().y == 720; });
    const Pixels film = image.picture->Make(1).get();
    const Pixels screen = PictureOf(stage.world);
    // The sizes may differ, but the film must have the screen's proportions. The casts avoid a
    // division of whole numbers.
    EXPECT_NEAR(static_cast<double>(film.width) / film.height, static_cast<double>(screen.width) / screen.height, 0.01);
}

TEST_F(VideoTest, WhatIsNoVideoIsLogged) {
    auto& player = stage.Add<VideoPlayer>("Player", [](VideoPlayer& made) { made.address = "missing.mp4"; });
    player.Play();
    EXPECT_FALSE(player.IsPlaying());
    // The failure is known as soon as Play returns, so no waiting is needed before the log is
    // read.
    EXPECT_THAT(stage.TakeLog(),
                testing::ElementsAre(testing::HasSubstr("VideoPlayer of Player can't play: missing.mp4")));
}

TEST_F(VideoTest, ARecordingThatCannotBeWrittenIsLogged) {
    // Linux lets nobody create a folder under /proc, so writing fails whatever rights the test
    // has.
    Disk::dataFolder = "/proc/nowhere";
    Mp4Recorder recorder(stage.world);
    recorder.AddPicture(Plain({1, 0, 0}));
    // Being optional, this tells a callback that hasn't come yet from one that came with an empty
    // path, which is how a lost recording is reported.
    std::optional<std::string> file;
    recorder.Finish([&](const std::string& path) { file = path; });
    PlayUntil([&] { return file.has_value(); });
    EXPECT_EQ(file, "");
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre(testing::HasSubstr("A recording is lost: ")));
}

} // namespace
