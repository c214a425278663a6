/*
 * Checks how LessonPractiseService saves and shares videos and which practice task it holds. A
 * Phone takes the place of the device's platform before the service is made, records what the
 * service asks for and lets the test answer the question for permission.
 */
#include "app/lesson/LessonPractiseService.h"

#include <gtest/gtest.h>

#include "engine/base/Disk.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace Quillo::Services {
namespace {

using namespace Engine;

// Keeps the answer function instead of calling it, so a test decides when the user answers and
// what. Sharing isn't overridden here; the tests read it from "shared" of the base.
struct Phone : PlatformStandIn {
    void RequestPermission(const std::string&, std::function<void(bool)> answer) override { user = std::move(answer); }
    void SaveToGallery(const std::string& file, const std::string& album) override { saved += file + " in " + album; }

    std::function<void(bool)> user;
    std::string saved;
};

TEST(LessonPractiseService, SavesAVideoWhenTheUserAllowsIt) {
    Stage stage;
    const auto phone = std::make_shared<Phone>();
    stage.world.System<Device>().platform = phone;
    LessonPractiseService practise(stage.world);
    practise.SaveVideoToAndroid("a.mp4");
    phone->user(false);
    EXPECT_EQ(phone->saved, "");
    EXPECT_EQ(stage.TakeLog(), std::vector<std::string>{"The video is not saved: the permission was refused"});
    // A refusal isn't final: the second attempt asks again and puts a new function into "user".
    // Until that is called, nothing may be saved.
    practise.SaveVideoToAndroid("a.mp4");
    EXPECT_EQ(phone->saved, "");
    phone->user(true);
    EXPECT_EQ(phone->saved, "a.mp4 in Quillo Videos");
}

TEST(LessonPractiseService, TakesTheFirstVideoThatExists) {
    const TemporaryFolder folder;
    // An empty file will do, since the test is about whether the file exists.
    Engine::Disk::Write(folder.path + "/b.mp4", "");
    Stage stage;
    const auto phone = std::make_shared<Phone>();
    stage.world.System<Device>().platform = phone;
    LessonPractiseService practise(stage.world);
    // With one path missing and the other empty there is nothing to share or save, and neither
    // call may reach the sharing.
    practise.ShareIOSVideo("missing.mp4", "");
    practise.SaveVideoToIoS("missing.mp4", "");
    EXPECT_TRUE(phone->shared.empty());
    // The path that exists is taken although the other one leads nowhere.
    practise.ShareIOSVideo(folder.path + "/b.mp4", "missing.mp4");
    EXPECT_EQ(phone->shared.at(0).files.at(0), folder.path + "/b.mp4");
}

TEST(LessonPractiseService, HoldsOneTask) {
    Stage stage;
    LessonPractiseService practise(stage.world);
    const auto variables = std::make_shared<CurriculumData::ZorbelConfig::element_type>();
    practise.LoadConfig(CurriculumData::LessonPractiseInstance{.gameId = "video", .zorbelConfig = variables});
    // This compares pointers and not contents: the service must hold the very same variables and
    // no copy.
    EXPECT_EQ(practise.GetLessonPractiseConfig().configVariables, variables) << "shared with the launch record";
    practise.LoadConfig(CurriculumData::ClassroomTaskInstance{.gameId = "class"});
    EXPECT_EQ(practise.GetLessonPractiseConfig().gameType, "class");
    // The classroom task has no variables. It gets an empty set rather than null, and nothing of
    // the task before it stays behind.
    EXPECT_TRUE(practise.GetLessonPractiseConfig().configVariables->IsEmpty());
    practise.End();
    EXPECT_FALSE(practise.IsInLessonPractice());
    EXPECT_EQ(practise.GetLessonPractiseConfig().gameType, std::nullopt);
}

} // namespace
} // namespace Quillo::Services
