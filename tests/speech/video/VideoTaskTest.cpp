#include "speech/video/VideoTask.h"

#include <filesystem>
#include <thread>

#include "app/UiAudioPlayerHandler.h"
#include "app/lesson/LessonFlowStore.h"
#include "app/lesson/PauseService.h"
#include "app/log/LessonLoggingService.h"
#include "engine/base/Disk.h"
#include "engine/device/Device.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Skeleton.h"
#include "engine/sound/Microphone.h"
#include "engine/sound/SpokenInput.h"
#include "engine/video/Cameras.h"
#include "framework/core/GameStore.h"
#include "framework/core/MasterGameController.h"
#include "gamescene/GameStage.h"
#include "support/Sounds.h"
#include "support/TemporaryFolder.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::VideoPractice {
namespace {

using namespace Engine;
using testing::Test;

class VideoTasks : public Test {
protected:
    VideoTasks() {
        Disk::dataFolder = folder.path;
        stage.world.System<Device>().memorySize = 1000; // small videos are written faster
        stage.world.services->Bind<Services::ConfigService>();
        stage.world.services->Bind<Services::LessonPractiseService>();
        stage.world.services->Bind<Handlers::UiAudioPlayerHandler>();
        stage.world.services->Bind<LessonFlow::LessonFlowStore>();
        stage.world.services->Bind<Services::LessonLoggingService>();
        stage.world.services->Bind<PauseService>();
        stage.world.services->Bind<Zorbel::GameStore>();
        stage.world.services->BindMaker<UnitsManifestService>(
            [](Container&) { return Make<UnitsManifestService>("manifests/units.json"); });
        stage.world.services->Bind<UnitMappingShim>();
        Config() = ModuleRouting::UnityConfig{.context = "Practice",
                                              .lessonPractice = {{.lessonId = "4"}},
                                              .enableMicrophone = true,
                                              .enableCamera = true,
                                              .childId = "sam"};
    }
    ~VideoTasks() override { Disk::dataFolder = before; }

    std::optional<ModuleRouting::UnityConfig>& Config() {
        return stage.world.services->Get<Services::ConfigService>().config;
    }
    void Open(const std::string& scene = "video_hello") {
        stage.Load(scene);
        stage.Frame();
        task = stage.world.Find<VideoTask>();
        share = task->shareController;
    }
    // Files are written in real time.
    void WaitUntil(const std::function<bool()>& holds) {
        for (int i = 0; i < 4000 && !holds(); ++i) {
            stage.Frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        ASSERT_TRUE(holds());
    }
    void Record() {
        stage.Tap("Record");
        stage.Play(1);
        stage.Tap("Finish");
        WaitUntil([&] { return share->State() == VideoStates::Ready; });
        stage.Play(0.5);
    }
    std::size_t CountVideos() const { return Disk::ListFiles(folder.path).size(); }
    bool HasLogged(const std::string& line) {
        const auto log = stage.TakeLog();
        return std::ranges::find(log, line) != log.end();
    }

    const TemporaryFolder folder;
    const std::string before = Disk::dataFolder;
    Games::GameStage stage;
    Ref<VideoTask> task;
    Ref<LessonPracticeShareController> share;
};

TEST_F(VideoTasks, TheChildRecordsAgainAndSendsItsVideo) {
    Disk::Write(folder.path + "/old.mp4", "");
    Open();
    EXPECT_EQ(CountVideos(), 0u);
    Record();
    EXPECT_EQ(share->headerText->text, "") << "Nobody has told the child's name";
    const std::string first = task->recorder->VideoPath();
    stage.Tap("Watch");
    EXPECT_EQ(share->State(), VideoStates::Playing);
    stage.Tap("Again");
    EXPECT_FALSE(share->object->IsActive());
    EXPECT_EQ(CountVideos(), 0u);

    Record();
    EXPECT_NE(task->recorder->VideoPath(), first);
    stage.Tap("Watch");
    stage.Play(1.5);
    EXPECT_EQ(share->State(), VideoStates::Ready) << "it has come to its end";
    stage.Tap("Send");
    stage.Play(4);
    EXPECT_TRUE(HasLogged("the game has ended"));
    EXPECT_TRUE(Disk::Exists(folder.path + "/videoresponses/practice/4/sam/response.mp4"));
}

TEST_F(VideoTasks, ATaskOfTheClassroomEndsWithItsTimeline) {
    Config()->context = "Classroom";
    Config()->classroomTask = {{.taskId = "greeting"}};
    Open("video_hello");
    EXPECT_EQ(task->headerText->text, "");
    stage.Tap("Record");
    stage.Play(12.5);
    WaitUntil([&] { return share->State() == VideoStates::Ready; });
    stage.Tap("Send");
    stage.Play(4);
    EXPECT_TRUE(Disk::Exists(folder.path + "/videoresponses/classroom/greeting/sam/response.mp4"));
}

TEST_F(VideoTasks, ThatEndByThemselvesCanOnlyBeStopped) {
    for (const auto& [scene, canFinish] :
         {std::pair("video_hello", true), {"video_copy", false}, {"video_count", false}}) {
        Open(scene);
        stage.Tap("Record");
        EXPECT_TRUE(stage["Stop"].IsActive());
        EXPECT_EQ(stage["Finish"].IsActive(), canFinish) << scene;
        stage.world.scenes.Unload(task->object->InScene());
    }
}

TEST_F(VideoTasks, AFilmThatIsStoppedLeavesNothingBehind) {
    const auto seen = [&] {
        std::vector<std::string> names{stage.Get<Skeleton>("Friend").animation};
        for (const auto& visual : stage.world.FindAll<Visual>()) names.push_back(visual->object->name);
        return names;
    };
    for (const auto& [scene, last] : // what comes when there is most to put away
         {std::pair("video_hello", "Friend"),
          {"video_copy", "Turn 1"},
          {"video_count", "Turn 1"},
          {"video_colour", "Prompter"}}) {
        Open(scene);
        const auto before = seen();
        stage.Tap("Record");
        stage.PlayUntil([&] { return seen().front() != before.front(); });
        stage.PlayUntil([&] { return stage[last].IsActive(); });
        stage.Tap("Stop");
        stage.Play(0.1);
        EXPECT_EQ(seen(), before) << scene;
        stage.world.scenes.Unload(task->object->InScene());
    }
}

TEST_F(VideoTasks, WhatIsCancelledLeavesNoVideo) {
    Open();
    stage.Tap("Record");
    stage.Play(1);
    stage.Tap("Stop");
    EXPECT_TRUE(stage["Record"].IsActive());
    stage.Tap("Record"); // while the first is still being completed
    stage.Play(0.5);
    stage.world.PauseApplication(true); // nobody shall be filmed unawares
    stage.world.PauseApplication(false);
    EXPECT_TRUE(stage["Record"].IsActive());
    stage.Tap("Record");
    stage.Play(0.5);
    stage.Tap("Finish");
    WaitUntil([&] { return share->State() == VideoStates::Ready; });
    WaitUntil([&] { return CountVideos() == 1; });
    EXPECT_TRUE(Disk::Exists(task->recorder->VideoPath()));
}

TEST_F(VideoTasks, TheCameraStaysOffWithoutTheLeaveOfTheFamily) {
    struct OneCamera : ICameraInput {
        int opened = 0;
        std::vector<std::string> Devices() override { return {"Front"}; }
        Camera Open(const std::string&) override {
            ++opened;
            return [] { return std::nullopt; };
        }
    };
    const auto cameras = std::make_shared<OneCamera>();
    stage.world.System<Cameras>().input = cameras;
    for (const bool isAllowed : {false, true}) {
        Config()->enableCamera = isAllowed;
        Open();
        EXPECT_EQ(cameras->opened, isAllowed);
    }
}

TEST_F(VideoTasks, TheGameEndsAlsoWhenItsVideoCannotBeStored) {
    Config()->childId = "..";
    Config()->enableCamera = false;
    Open("video_hello");
    EXPECT_EQ(task->headerText->text, "Lesson 5");
    EXPECT_TRUE(stage["Avatar"].IsActive());
    EXPECT_FALSE(stage["Camera"].IsActive());
    Record();
    stage.Tap("Send");
    stage.Play(4);
    EXPECT_THAT(stage.TakeLog(),
                testing::IsSupersetOf({"The video is not stored: The name of a task or child can't be that of a folder",
                                       "the game has ended"}));
    EXPECT_EQ(Disk::ListFiles(folder.path + "/gallery/Quillo Videos").size(), 1u) << "the family has it all the same";
}

TEST_F(VideoTasks, TheGameEndsAlsoWhenNothingCanBeRecorded) {
    Open();
    Disk::dataFolder = "/proc/nowhere";
    stage.Tap("Record");
    stage.Play(1);
    stage.Tap("Finish");
    bool hasEnded = false;
    WaitUntil([&] { return hasEnded = hasEnded || HasLogged("the game has ended"); });
}

TEST_F(VideoTasks, TheChildSaysAColourWhileItIsFilmed) {
    Open("video_colour");
    stage.Tap("Record");
    stage.Play(4);
    EXPECT_TRUE(stage["Prompter"].IsActive());
    stage.Tap("Stop");
    stage.Frame();
    EXPECT_FALSE(stage["Prompter"].IsActive());

    stage.Tap("Record");
    WaitUntil([&] { return share->State() == VideoStates::Ready; });
    const auto said = Disk::ListFiles(folder.path + "/audiorecordings");
    ASSERT_EQ(said.size(), 1u);
    stage.Play(0.5);
    EXPECT_THAT(said[0].name, testing::MatchesRegex("sam_uid_(red|yellow|green)_.*"));
    stage.Tap("Send");
    stage.Play(4);
    EXPECT_EQ(stage.Get<Zorbel::MasterGameController>().State(), Zorbel::States::Unloaded);
}

TEST_F(VideoTasks, TheRecorderGivesWhatWasSaidMeanwhile) {
    Open();
    Recorder& recorder = *task->recorder;
    const auto input = std::dynamic_pointer_cast<SpokenInput>(stage.world.System<Microphone>().input);
    recorder.BeginRecordAudioSection();
    EXPECT_EQ(recorder.ReturnAudioSection(), nullptr);
    recorder.StartRecording();
    stage.Play(0.5);
    recorder.BeginRecordAudioSection();
    stage.Play(1);
    const auto said = recorder.ReturnAudioSection();
    stage.Play(0.5);
    EXPECT_NEAR(said->Length(), 1, 0.05);
    EXPECT_EQ(recorder.ReturnAudioSection()->Length(), said->Length());

    recorder.ClearVideos();
    input->devices.clear();
    recorder.StartRecording();
    EXPECT_TRUE(recorder.IsRecording()) << "without sound";
}

} // namespace
} // namespace Quillo::VideoPractice
