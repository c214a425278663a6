#include "gamescene/progress/ProgressBarHandler.h"

#include <gmock/gmock.h>

#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Skeleton.h"
#include "engine/scene/SceneFile.h"
#include "gamescene/GameStage.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

using namespace Engine;

struct Lesson : Object, LessonFlow::ILessonNavigator {
    int CurrentActivityIndex() const override { return current; }
    int NextActivityIndex() const override { return current + 1; }
    int TotalActivities() const override { return total; }
    void StartLesson() override {}

    int current = 2;
    int total = 5;
};

class ProgressBarTest : public testing::Test {
protected:
    ProgressBarTest() {
        Container& services = *stage.world.services;
        services.BindInstance<Lesson, LessonFlow::ILessonNavigator>(lesson);
        services.Bind<Handlers::UiAudioPlayerHandler>();
        services.Bind<LessonFlow::LessonFlowStore>();
        Curriculum::LessonConfiguration plan;
        plan.story.mainCharacter = Curriculum::Characters::Pip;
        services.Get<LessonFlow::LessonFlowStore>().StartLesson(plan, 1, false);
    }

    // With one of the two bars that its scene has.
    void Load(const char* bar) {
        stage.world.scenes.Define("progress", ReadSceneFile("tests/gamescene/progress/ProgressBar.json"));
        stage.Load("progress");
        stage[bar].SetActive(true);
        stage.Frame();
    }

    std::vector<Colour> Pieces() const {
        std::vector<Colour> colours;
        for (const auto& piece : stage["Pieces"].Children()) colours.push_back(piece->Get<Image>()->colour);
        return colours;
    }
    float Fill() const { return stage.Get<Image>("Bar").fill; }

    GameStage stage;
    Lesson lesson;
};

TEST_F(ProgressBarTest, FillsForTheActivityThatIsDone) {
    Load("Progress");
    auto& bar = stage.Get<ProgressBarHandler>();
    for (const char* name : {"first", "second", "never"}) bar.encouragementClips.push_back(ToneClip(1, name));
    const Colour white, red = bar.colors[0], green = bar.colors[1], blue = bar.colors[2];
    EXPECT_EQ(stage.TakeLog().front(), "the game is seen");
    EXPECT_THAT(Pieces(), testing::ElementsAre(red, green, white, white, white));
    EXPECT_EQ(Fill(), 0.4f);
    EXPECT_FALSE(stage["Bob"].IsActive());
    EXPECT_TRUE(stage["Pip"].IsActive());
    EXPECT_FALSE(stage["Prize"].IsActive());
    const auto pieces = stage["Pieces"].Children();
    EXPECT_EQ(pieces[4]->transform.LocalPosition().x - pieces[3]->transform.LocalPosition().x, 200);

    stage.PlayUntil([&] { return Pieces()[2] == blue; });
    EXPECT_NEAR(Fill(), 0.605, 0.006);
    EXPECT_TRUE(stage["Prize"].IsActive());
    EXPECT_EQ(stage.Get<Image>("Prize").colour, blue);
    stage.Draw({1});
    stage.PlayUntil([&] { return !stage.Playing().empty(); });
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("second"));
    EXPECT_GT(stage["Prize"].transform.Position().y, 2.1);
    EXPECT_THAT(stage.TakeLog(), testing::IsEmpty());
    stage.Play(2.1);
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("the game has ended"));
}

TEST_F(ProgressBarTest, GoesOnWithTheLessonWhateverTheSceneLacks) {
    Load("Progress");
    stage.Play(10);
    EXPECT_THAT(stage.TakeLog(), testing::Contains("the game has ended")) << "without a kind word";

    stage.world.scenes.Unload("progress");
    stage.BeginGame();
    lesson.current = 7;
    lesson.total = 8;
    Load("Progress");
    EXPECT_EQ(stage.Get<Image>("Prize").colour, stage.Get<ProgressBarHandler>().colors[7]);
    Destroy(&stage["Walker"]);
    stage.Play(10);
    const auto log = stage.TakeLog();
    EXPECT_THAT(log, testing::Contains(testing::HasSubstr("ProgressBarHandler.characterHolder")));
    EXPECT_EQ(log.back(), "the game has ended");
}

TEST_F(ProgressBarTest, AwardsAStarAndLetsAllDance) {
    stage.world.scenes.Define("stars", ReadSceneFile("content/scenes/lesson_progress_stars.json"));
    stage.Load("stars");
    const auto stars = [&] {
        std::string looks;
        for (const auto& star : stage["Stars"].Children()) {
            const bool isGrey = star->Get<SpriteRenderer>()->colour != Colour();
            const bool isAwarded = star->Children().front()->Get<SpriteRenderer>()->colour.alpha == 1;
            const bool dances = star->transform.LocalRotation().z != 0;
            looks += std::string(dances ? "dancing " : "") + (isAwarded ? "new, " : isGrey ? "grey, " : "white, ");
        }
        return looks;
    };
    stage.Play(2.5);
    EXPECT_EQ(stage.Get<Skeleton>("Friend").skin, "Pip");
    EXPECT_EQ(stars(), "white, white, new, grey, grey, ");
    stage.Play(0.4);
    EXPECT_EQ(stars(), "dancing white, dancing white, dancing new, grey, grey, ");
    EXPECT_EQ(stage["Stars"].Children()[2]->transform.Position().x, 0) << "in the middle of the row";
    stage.TakeLog();
    stage.Play(10);
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("the game has ended"));
}

TEST_F(ProgressBarTest, StandsStillInTheIntro) {
    Load("Intro");
    stage.Play(10);
    EXPECT_EQ(Fill(), 0.4f);
    EXPECT_THAT(Pieces(), testing::ElementsAre(Colour(), Colour(), Colour(), Colour(), Colour()));
    EXPECT_THAT(stage.TakeLog(), testing::IsEmpty());
}

} // namespace
} // namespace Quillo::Games
