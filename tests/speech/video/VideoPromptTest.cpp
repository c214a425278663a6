#include <gtest/gtest.h>

#include "engine/device/Device.h"
#include "framework/core/Block.h"
#include "speech/SpeechStage.h"
#include "speech/video/Recorder.h"
#include "support/LoopbackServer.h"
#include "support/Sounds.h"

namespace Quillo::VideoPractice {
namespace {

constexpr auto scene = R"({"objects": [
        { "name": "Film", "Recorder": {} },
        { "name": "Prompter", "SpeechPrompterUI": { "speakNowBarFill": "Bar" }, "children": [{ "name": "Bar", "Image": {} }] },
        { "name": "Log", "LoggingController": {} },
        { "name": "Lesson", "PromptSpeechForSoapboxVideoPracticeBlock": {
            "speechPrompter": "Prompter", "secondsToRecord": 1, "loggingConfig": "Log", "recorder": "Film", "scoreClip": true,
            "childIdKey": "child", "scoreKey": "score", "unitKey": "word", "connectionResultCode": "code" } },
        { "name": "Any", "PromptSpeechForSoapboxVantreloBlock": {
            "speechPrompter": "Prompter", "secondsToRecord": 1, "loggingConfig": "Log", "recorder": "Film",
            "childIdKey": "child", "scoreKey": "score", "vantreloUnitOverride": "uid_dog" } }
    ]})";

TEST(VideoSpeechPrompts, TakeWhatTheChildSaysFromTheVideo) {
    LoopbackServer server;
    server.answer = Speech::ScoreByLoudness;
    Speech::SpeechStage stage;
    stage.world.System<Engine::Device>().memorySize = 1000; // small videos are written faster
    stage.ScoreAt(server.url);
    stage.store.Save("word", "uid_cat");
    stage.Load(scene);
    const auto run = [&](const char* prompt) {
        auto& block = stage.Get<Zorbel::Block>(prompt);
        block.Run();
        stage.PlayUntil([&] {
            server.Poll();
            return !block.IsRunning();
        });
        return fmt::format("{:.0f} {}", stage.store.First<float>("score"), stage.store.First<int>("code"));
    };
    EXPECT_EQ(run("Lesson"), "0 -1") << "No video is being recorded";

    auto& film = stage.Get<Recorder>("Film");
    film.recordMicrophone = true;
    film.StartRecording();
    stage.child.Speak(ToneClip(1.5));
    EXPECT_EQ(run("Lesson"), "73 0");
    EXPECT_EQ(run("Any"), "0 0") << "It is kept, but not scored";
    EXPECT_EQ(stage.FilesIn("audiorecordings").size(), 2);
    server.answer = [](const std::string&) { return "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"; };
    EXPECT_EQ(run("Lesson"), "0 999");
}

} // namespace
} // namespace Quillo::VideoPractice
