#include <gmock/gmock.h>

#include "app/lesson/PauseService.h"
#include "app/log/LessonLoggingService.h"
#include "engine/device/Device.h"
#include "engine/device/Network.h"
#include "engine/draw/Image.h"
#include "framework/core/Block.h"
#include "speech/SpeechStage.h"
#include "support/LoopbackServer.h"
#include "support/Sounds.h"

namespace Quillo::Speech {
namespace {

using namespace Engine;
using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

constexpr auto scene = R"({"objects": [
    { "name": "Recorder", "AudioSource": { "volume": 0 }, "AudioRecorder": {} },
    { "name": "Prompter", "active": false,
      "SpeechPrompterUI": { "speakNowBarFill": "Bar", "speakNowImage": "Speak", "speakNowDisabledImage": "Can't hear",
                            "listenNowImage": "Listen", "processingImage": "Think" },
      "children": [{ "name": "Bar", "Image": {} }, { "name": "Listen" },
                   { "name": "Speak", "active": false, "HeardVoice": { "recorder": "Recorder" } },
                   { "name": "Can't hear", "active": false }, { "name": "Think", "active": false }] },
    { "name": "Log", "LoggingController": {} },
    { "name": "Prompt", "PromptSpeechForSoapboxBlock": {
        "speechPrompter": "Prompter", "secondsToRecord": 2, "audioRecorder": "Recorder", "loggingConfig": "Log",
        "unitKey": "word", "childIdKey": "child", "scoreKey": "score", "connectionSuccess": "code" } }
]})";

// Answers each request in the same way, or not at all.
struct Transport : HttpTransport {
    WebRequest outcome;
    bool isReachable = true;

    void Send(std::shared_ptr<WebRequest> request) override {
        const WebRequest& came = outcome;
        request->isDone = came.isDone;
        request->status = came.status;
        request->answer = came.answer;
        request->error = came.error;
        request->transportFailed = came.transportFailed;
    }
    void Poll() override {}
    bool IsNetworkReachable() const override { return isReachable; }
};

class SpeechPrompt : public testing::Test {
protected:
    SpeechPrompt() {
        stage.store.Save("word", "uid_orange_fruit");
        stage.store.Save("child", "sam");
        stage.Load(scene);
    }

    Zorbel::Block& Block() { return stage.Get<Zorbel::Block>("Prompt"); }
    void PlayToTheEnd() {
        stage.PlayUntil([&] {
            server.Poll();
            return !Block().IsRunning();
        });
    }
    // "73 0"
    std::string Outcome() const {
        return fmt::format("{:.0f} {}", stage.store.First<float>("score"), stage.store.First<int>("code"));
    }
    std::string Shown() const {
        std::string all;
        for (const char* part : {"Listen", "Speak", "Can't hear", "Think"}) {
            if (stage[part].IsActiveInScene()) all += part;
        }
        return all;
    }

    LoopbackServer server;
    SpeechStage stage;
};

TEST_F(SpeechPrompt, ListensToTheChildAndHasItScored) {
    server.answer = ScoreByLoudness;
    stage.ScoreAt(server.url);
    auto& log = stage.Service<Services::LessonLoggingService>();
    log.StartLogging("say");
    stage.Service<Services::LessonActionsService>().StartedGame();

    Block().Run();
    EXPECT_EQ(Shown(), "Speak");
    stage.Play(1);
    EXPECT_NEAR(stage.Get<Image>("Bar").fill, 0.5, 0.02);
    EXPECT_EQ(stage["Speak"].transform.LocalScale().x, 1);
    stage.child.Speak(ToneClip(0.8));
    stage.Play(0.5);
    EXPECT_GT(stage["Speak"].transform.LocalScale().x, 1.1) << "The child sees that it is heard";
    stage.Play(1.6);
    EXPECT_EQ(Shown(), "Think");
    PlayToTheEnd();
    EXPECT_EQ(Outcome(), "73 0") << "it was half as loud as can be: 49 of 100";
    EXPECT_THAT(server.received, AllOf(HasSubstr("POST / "), HasSubstr("\r\nAuthorization: Bearer secret\r\n"),
                                       HasSubstr("name=\"expected_answer\"\r\n\r\norange\r\n")));

    log.StopLogging();
    const auto contents = [&](const char* folder) {
        const auto files = stage.FilesIn(folder);
        return files.size() == 1 ? Disk::Read(stage.PathOf(Disk::Join(folder, files[0]))) : "no single file";
    };
    EXPECT_THAT(contents("lessons"), AllOf(HasSubstr(R"("EventType":"Score Recording")"), Not(HasSubstr("secret"))));
    EXPECT_THAT(contents("speechscores"),
                AllOf(HasSubstr(R"("unit":"uid_orange_fruit","childId":"sam")"), Not(HasSubstr("secret"))));
    EXPECT_THAT(stage.FilesIn("audiorecordings"), testing::ElementsAre(testing::StartsWith("sam_uid_orange_fruit_")));
    for (const std::string& line : stage.TakeLog()) EXPECT_THAT(line, Not(HasSubstr("secret")));
}

TEST_F(SpeechPrompt, GoesOnWhateverFails) {
    stage.ScoreAt("https://speech.example/analysis");
    auto owned = std::make_unique<Transport>();
    Transport& transport = *owned;
    stage.world.System<Network>().transport = std::move(owned);
    const struct {
        WebRequest outcome;
        const char* result;
        bool isReachable = true;
    } cases[] = {
        {{.isDone = true, .status = 503, .answer = std::string(5000, 'x')}, "0 503"},
        {{.isDone = true, .status = 200, .answer = "<html>"}, "0 10999"},
        {{.isDone = true, .status = 200, .answer = "{}"}, "0 10999"},
        {{.isDone = true, .status = 200, .answer = R"({"result": {"score": 101}})"}, "0 10999"},
        {{.isDone = true, .status = 200, .answer = R"({"result": {"score": -1}})"}, "0 10999"},
        {{.isDone = true, .error = hostNotFound, .transportFailed = true}, "0 10001"},
        {{.isDone = true, .error = noConnection, .transportFailed = true}, "0 10002"},
        {{.isDone = true, .error = "Connection reset", .transportFailed = true}, "0 10003", false},
        {{.isDone = true, .error = "Connection reset", .transportFailed = true}, "0 10999"},
        {{.isDone = false}, "0 10999"}, // after 50 seconds
    };
    for (const auto& [outcome, result, isReachable] : cases) {
        transport.outcome = outcome;
        transport.isReachable = isReachable;
        Block().Run();
        PlayToTheEnd();
        EXPECT_EQ(Outcome(), result);
    }
    const auto& report = dynamic_cast<PlatformStandIn&>(*stage.world.System<Device>().platform).breadcrumbs;
    EXPECT_LT(report.at(0).size(), 500);
}

TEST_F(SpeechPrompt, GoesOnWithoutAMicrophone) {
    stage.child.devices.clear();
    Block().Run();
    PlayToTheEnd();
    EXPECT_EQ(Outcome(), "0 -1");

    stage.record.enableMicrophone = false;
    Block().Run();
    EXPECT_EQ(Shown(), "Can't hear");
    PlayToTheEnd();
    EXPECT_EQ(Outcome(), "0 0");
}

TEST_F(SpeechPrompt, EndsWhenTheRecordingCantBeKeptOrLogged) {
    Disk::Write(stage.PathOf("audiorecordings"), "in the way of the folder");
    Block().Run();
    PlayToTheEnd();
    EXPECT_EQ(Outcome(), "0 10999");

    Destroy(&stage["Log"]);
    stage.Frame();
    stage.TakeLog();
    Block().Run();
    PlayToTheEnd();
    EXPECT_EQ(Outcome(), "0 10999");
    EXPECT_THAT(stage.TakeLog().back(), HasSubstr("Could not find Logging Controller for Speech Prompter"));
}

TEST_F(SpeechPrompt, ScoresAtOnceWhatWasSaidBeforeAPause) {
    server.answer = ScoreByLoudness;
    stage.ScoreAt(server.url);
    Block().Run();
    stage.child.Speak(ToneClip(2));
    stage.Play(1.5);
    stage.Service<PauseService>().OnGamePaused();
    stage.PlayUntil([&] {
        server.Poll();
        return Outcome() == "73 0";
    });
    EXPECT_TRUE(Block().IsRunning());
    PlayToTheEnd();
    EXPECT_EQ(Outcome(), "73 0");
    EXPECT_EQ(stage.FilesIn("audiorecordings").size(), 1);
}

} // namespace
} // namespace Quillo::Speech
