#include <gmock/gmock.h>

#include "app/ScriptedModule.h"
#include "app/modules/ChallengeModule.h"
#include "app/modules/FreePlayModule.h"
#include "app/modules/LessonPlayModule.h"
#include "app/modules/LessonPractiseModule.h"
#include "engine/base/Records.h"

namespace Quillo::Modules {
namespace {

using namespace Engine;
using testing::ElementsAre;

class ModulesTest : public ScriptedModule {
protected:
    // Only the game hats exists here, so any other id gives a module nothing to play.
    ModulesTest() : ScriptedModule(R"({"games": [{"gameId": "hats", "sceneName": "ms_hats"}]})") {
        stage.world.System<Device>().platform = host;
    }

    template <class T>
    T& Get() {
        return stage.world.services->Get<T>();
    }
    // Load only begins the work, and the module is ready after the stage has played on. A failed
    // ASSERT_TRUE ends this helper but not the test that called it.
    void Load(Module& module) {
        module.Load();
        EXPECT_TRUE(module.IsLoading());
        stage.Play(2);
        ASSERT_TRUE(module.IsLoaded());
    }
    void Record(const char* launchRecord) {
        Get<Services::ConfigService>().config = FromJson<ModuleRouting::UnityConfig>(launchRecord);
    }
    // What the host was told since the last call.
    std::string Told() {
        std::string text;
        // Leaves an empty list behind, so each call is told once. A call without text adds just
        // its class and method.
        for (const HostCall& call : std::exchange(host->calls, {})) {
            text += call.className + "." + call.method + call.text.value_or("");
        }
        return text;
    }

    const std::shared_ptr<PlatformStandIn> host = Make<PlatformStandIn>();
    static constexpr auto completed = R"(MainUnityActivity.showMainActivity{"didComplete":true})";
    static constexpr auto quit = R"(MainUnityActivity.showMainActivity{"didComplete":false})";
};

TEST_F(ModulesTest, AreShownInTheViewUntilTheyAreLeft) {
    auto& challenge = Get<ChallengeModule>();
    std::string heard;
    const Connection loaded = challenge.Loaded.Connect([&] { heard += "loaded "; });
    const Connection unloaded = challenge.Unloaded.Connect([&] { heard += "unloaded "; });
    EXPECT_FALSE(challenge.IsLoaded() || challenge.IsLoading());
    Load(challenge);
    EXPECT_EQ(stage["Challenge"].InScene().name, "scene_module_view");
    stage.Tap("Record");
    EXPECT_EQ(Told(), completed);
    stage.Tap("Record");
    EXPECT_EQ(Told(), "") << "what is left takes no touches";
    // The host is told at the tap, but the scene goes and Unloaded is raised only as the stage
    // plays on.
    stage.Play(1);
    EXPECT_EQ(challenge.State(), Module::States::Unloaded);
    EXPECT_FALSE(stage.world.scenes.IsLoaded("module_challenge"));
    EXPECT_EQ(heard, "loaded unloaded ");

    // A module that was left can be loaded again, here once for each of the other two exits.
    for (const char* exit : {"Icon", "Like"}) {
        Load(challenge);
        stage.Tap(exit);
        EXPECT_EQ(Told(), completed) << exit;
        stage.Play(1);
    }
}

TEST_F(ModulesTest, TakeThePlaceOfOneAnother) {
    Get<Services::LessonPractiseService>().LoadConfig(CurriculumData::ClassroomTaskInstance{.gameId = "hats"});
    Record("{}");
    Load(Get<ChallengeModule>());
    // Turns false when the object is destroyed, which shows below that the second load builds a
    // new challenge instead of showing the old one again.
    const Ref<SceneObject> first = &stage["Challenge"];
    // The challenge has not been left, so this load has to move it out of the way.
    Load(Get<LessonPractiseModule>());
    EXPECT_FALSE(stage["Frame"].IsActive());
    EXPECT_EQ(stage.world.scenes.Active().name, "module_lesson_practice");
    Load(Get<ChallengeModule>());
    EXPECT_FALSE(first);
    EXPECT_TRUE(stage["Challenge"].IsActiveInScene());
    EXPECT_EQ(stage.world.scenes.Active().name, "scene_module_view");
}

TEST_F(ModulesTest, TurnTheScreenBetweenPortraitAndLandscape) {
    using enum ScreenOrientation;
    // The challenge turns to portrait from both orientations tried. Free play keeps LandscapeRight
    // if it finds it and turns from Portrait to LandscapeLeft, but as the first module it takes
    // LandscapeLeft even when it finds LandscapeRight.
    const struct {
        ScreenOrientation before;
        Module& module;
        // Lets a row choose between Load and LoadAsFirst.
        void (Module::*load)();
        ScreenOrientation after;
    } cases[]{
        {LandscapeRight, Get<ChallengeModule>(), &Module::Load, Portrait},
        {Automatic, Get<ChallengeModule>(), &Module::Load, Portrait},
        {LandscapeRight, Get<FreePlayModule>(), &Module::Load, LandscapeRight},
        {Portrait, Get<FreePlayModule>(), &Module::Load, LandscapeLeft},
        {LandscapeRight, Get<FreePlayModule>(), &Module::LoadAsFirst, LandscapeLeft},
    };
    // A reference, so the loop sets the device's own orientation and then reads what the module
    // made of it.
    ScreenOrientation& orientation = stage.world.System<Device>().orientation;
    Get<FreePlayService>().Game.gameId = "hats";
    Record("{}");
    for (const auto& [before, module, load, after] : cases) {
        orientation = before;
        (module.*load)();
        stage.Play(2);
        EXPECT_EQ(orientation, after);
    }
    EXPECT_EQ(Told(), "") << "there is still one partner of the host";
}

TEST_F(ModulesTest, PlayLessonsAndSingleGames) {
    Record(R"({"context": "Learn", "lesson": {"lessonId": 6, "activities": [[{"gameId": "hats"}]]}})");
    // Both runs play the same lesson of one game. With exit it reaches its end and the host hears
    // true; with quit it stops at QuitLesson and the host hears false.
    const struct {
        const char* steps;
        const char* journal;
        const char* told;
    } lessons[]{
        {"skip exit",
         "lesson_intro StartedActivity hats CompletedGame:hats CompletedActivity (1/1) ReachedEndOfLesson:6 "
         "CompletedLesson",
         completed},
        {"skip quit", "lesson_intro StartedActivity hats QuitLesson", quit},
    };
    for (const auto& [steps, journal, told] : lessons) {
        // The module plays the lesson it finds in this store, so the lesson must be started before
        // the load.
        Get<LessonFlow::LessonFlowStore>().StartLesson(
            Get<Curriculum::StaticCurriculumService>().GetLesson(*Get<Services::ConfigService>().config->lesson), 6,
            true);
        Load(Get<LessonPlayModule>());
        Leave(steps);
        EXPECT_EQ(Journal(), journal);
        EXPECT_EQ(Told(), told);
        // A lesson that was quit leaves a log just as a completed one does.
        EXPECT_EQ(LessonLogs().size(), 1u);
    }

    Record(R"({"context": "FreePlay"})");
    Get<FreePlayService>().Game.gameId = "hats";
    Load(Get<FreePlayModule>());
    Leave("reset skip");
    EXPECT_EQ(Journal(), "hats ResetGame hats SkippedGame:hats");
    // A single game that was skipped still counts as complete for the host.
    EXPECT_EQ(Told(), completed);
    EXPECT_EQ(LessonLogs().size(), 1u);

    Get<Services::LessonPractiseService>().LoadConfig(CurriculumData::ClassroomTaskInstance{.gameId = "hats"});
    Load(Get<LessonPractiseModule>());
    Leave("reset quit");
    EXPECT_EQ(Journal(), "hats hats");
    // Quitting a practice game is reported as complete, unlike quitting a lesson.
    EXPECT_EQ(Told(), completed);
}

TEST_F(ModulesTest, LeaveWhenThereIsNothingToPlay) {
    Record(R"({"context": "FreePlay"})");
    Get<FreePlayService>().Game.gameId = "gone";
    Get<Services::LessonPractiseService>().LoadConfig(CurriculumData::ClassroomTaskInstance{.gameId = "gone"});
    auto& flow = Get<LessonFlow::LessonFlowStore>();
    flow.End();
    // The lesson module comes twice: first while the store has no lesson, and at the end with the
    // empty lesson that the last line of the loop has started.
    for (Module* module : std::initializer_list<Module*>{&Get<LessonPlayModule>(), &Get<FreePlayModule>(),
                                                         &Get<LessonPractiseModule>(), &Get<LessonPlayModule>()}) {
        module->Load();
        stage.Play(2);
        EXPECT_EQ(Told(), quit);
        EXPECT_EQ(module->State(), Module::States::Unloaded);
        // Leaving at once must not be silent: something has to be in the log as well.
        EXPECT_NE(Log(), "");
        flow.StartLesson({}, 6, false);
    }
}

} // namespace
} // namespace Quillo::Modules
