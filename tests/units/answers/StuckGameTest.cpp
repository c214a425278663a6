#include "units/answers/StuckGame.h"

#include <gtest/gtest.h>

#include "app/Installers.h"
#include "app/lesson/AskingGame.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/SceneFile.h"
#include "engine/sound/AudioSource.h"
#include "support/Sounds.h"
#include "support/Stage.h"
#include "units/Installers.h"

namespace Quillo::GameLoading {
namespace {

using namespace Engine;

class Leader : public Component {
public:
    void Construct(GameRun& game) { run = &game; }
    void OnStart() override { run->Begin(); }

private:
    Ref<GameRun> run;
};

class Judge : public Component, public IAskingGame {
public:
    Interactions right;
    bool lacksSomething = false;

    bool IsWaitingForInput() const override { return lacksSomething ? throw std::runtime_error("no answers") : true; }
    Interactions Acceptable() const override { return right; }
    void Accept(Interaction) {}
    void Praise() {}
};

COMPONENT(Leader, Component)
COMPONENT(Judge, Component, FIELDS(right, lacksSomething) OPERATIONS(Accept, Praise))

class StuckGameTest : public testing::Test {
protected:
    struct App : Object, IGameNavigator, Handlers::ILoadingHandler {
        void Skip() override {}
        void Reset() override {}
        void Quit() override {}
        void ExitGame() override { Log::Info("over"); }
        void PassOver() override { Log::Info("passed over"); }
        void ShowLoading() override {}
        void HideLoading() override {}
    };

    StuckGameTest() {
        Installers::InstallApp(stage.world);
        Installers::InstallUnits(stage.world);
        stage.world.services->Bind<App, Handlers::ILoadingHandler>();
    }

    void Load(const std::string& objects, bool isStory = false) {
        const std::string scene = R"({"objects": [{"name": "Leader", "Leader": {}})" + objects + "]}";
        stage.world.scenes.Define("tea", ReadScene(scene, "tea"));
        stage.world.services->Get<GameLoader>().LoadGame({.gameNavigator = &stage.world.services->Get<App>(),
                                                          .masterScene = "tea",
                                                          .shouldLoadWithSettings = false,
                                                          .isStory = isStory});
        stage.Play(0.1);
        stage.TakeLog();
    }
    // What is told meanwhile.
    std::string Play(double seconds, float frame = 0.05f) {
        for (const double end = stage.world.clock.Now() + seconds; stage.world.clock.Now() < end;)
            stage.world.Frame(frame);
        std::string told;
        for (const std::string& line : stage.TakeLog()) told += line + "; ";
        return told;
    }

    Stage stage;
    const std::string ends = R"(The game of scene "tea" does not go on; )";
};

TEST_F(StuckGameTest, LetsAChildThinkThatCanAnswer) {
    const auto judge = [](const std::string& right) {
        return R"(, {"name": "Judge", "Judge": {"right": [)" + right + "]}}";
    };
    const std::string tap = judge(R"({"tapId": 1})");
    const struct {
        std::string what, objects;
        bool isLeft;
    } cases[] = {
        {"nothing to touch", tap, true},
        {"something else", tap + R"(, {"name": "Thing", "TapInteractionGenerator": {"tapInteraction": {"tapId": 2}}})",
         true},
        {"something hidden",
         tap + R"(, {"name": "Thing", "active": false, "TapInteractionGenerator": {"tapInteraction": {"tapId": 1}}})",
         false},
        {"a slider", tap + R"(, {"name": "Thing", "Slider": {"changed": {"Judge.Accept": {"tapId": 1}}}})", false},
        {"a slider for something else", tap + R"(, {"name": "Thing", "Slider": {"changed": "Judge.Praise"}})", true},
        {"something to drag", judge(R"({"dragId": 1, "dropId": 1})"), false},
        {"a judge that is done", judge(""), true},
        {"a judge that only notices idleness", judge("null"), true},
        {"another judge that is done",
         judge("") + tap + R"(, {"name": "Thing", "TapInteractionGenerator": {"tapInteraction": {"tapId": 1}}})",
         false},
    };
    for (const auto& [what, objects, isLeft] : cases) {
        SCOPED_TRACE(what);
        Load(objects);
        EXPECT_EQ(Play(280), "");
        EXPECT_EQ(Play(40), isLeft ? ends + "passed over; " : "");
    }
}

TEST_F(StuckGameTest, EndsWhatHasFallenSilent) {
    Load("");
    EXPECT_EQ(Play(29), "");
    EXPECT_EQ(Play(2), ends + "passed over; ");
    Load("");
    EXPECT_EQ(Play(100, 0.25f), "") << "a slow machine plays slowly";
    Load(R"(, {"name": "Judge", "Judge": {"lacksSomething": true}})");
    EXPECT_EQ(Play(31), R"(The game of scene "tea" does not go on: no answers; passed over; )");
    Load("", true);
    EXPECT_EQ(Play(9), "");
    EXPECT_EQ(Play(2), ends + "over; ") << "it was a story";
    Load("", true);
    stage.world.System<GamePause>().Begin();
    EXPECT_EQ(Play(100), "") << "the menu is open";
    stage.world.System<GamePause>().End();
}

TEST_F(StuckGameTest, LetsAChildTouchThingsForEverWhereNobodyAsks) {
    for (const char* objects : {"", R"(, {"name": "Idleness", "Judge": {"right": [null]}})"}) {
        Load(objects);
        for (int touches = 0; touches < 20; ++touches) {
            EXPECT_EQ(Play(19), "") << objects;
            stage.Tap(glm::vec2(1, 1));
        }
    }
}

TEST_F(StuckGameTest, EndsAStoryWithEndlessMusic) {
    Load("", true);
    stage.Add<AudioSource>("Music", [](AudioSource& source) { source.clip = ToneClip(400); }).Play();
    for (int touches = 0; touches < 20; ++touches) {
        EXPECT_EQ(Play(19), "");
        stage.Tap(glm::vec2(1, 1));
    }
    EXPECT_EQ(Play(310), ends + "over; ");
}

} // namespace
} // namespace Quillo::GameLoading
