/*
 * Plays the intro and the sticker scene by name and checks who speaks, what is shown and that the
 * lesson goes on by ExitGame, by itself or at a tap. Each test goes through Begin, which gives the
 * game its variables.
 */
#include <gmock/gmock.h>

#include "app/lesson/GameUiOverlay.h"
#include "engine/base/Text.h"
#include "engine/motion/Skeleton.h"
#include "framework/ActivityStage.h"

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;
using testing::EndsWith;

// The intro and the sticker prize of a lesson with two activities.
class LessonScenes : public testing::Test {
protected:
    void Begin(const std::string& scene, const std::string& character) {
        // Pieces 1 and 2 are "true", 3 to 8 "false". The game begins before the scene is loaded,
        // so that the scene meets these variables and not those of the game before.
        Engine::OrderedMap<std::string, std::string> variables{{"mainCharacter", character}};
        for (int i = 1; i <= 8; ++i) variables["showPiece" + std::to_string(i)] = i <= 2 ? "true" : "false";
        stage.BeginGame(variables);
        stage.Load(scene);
    }

    ActivityStage stage;
};

TEST_F(LessonScenes, TheMainCharacterSaysHelloAndThenTheLessonGoesOn) {
    for (const char* character : {"Pip", "Fern", "Otto", "Dot", "Bob"}) {
        SCOPED_TRACE(character);
        Begin("ms_lesson_intro", character);
        stage.PlayUntil([&] { return !stage.Playing().empty(); });
        EXPECT_THAT(stage.Playing(), ElementsAre(Engine::LowerCase(character)));
        EXPECT_EQ(stage.Get<Engine::Skeleton>(character).animation, "hello_front_bob");
        stage.Play(10);
        EXPECT_THAT(stage.Told(), EndsWith("left by ExitGame"));
        // The next round loads the same scene for another character, so this one has to go first.
        stage.world.scenes.Unload("ms_lesson_intro");
    }
}

TEST_F(LessonScenes, TheStickerShowsTheMainCharacterWithABalloonForEachActivity) {
    Begin("ms_sticker_prize", "Otto");
    stage.PlayUntil([&] { return stage.Playing() == std::vector<std::string>{"finished"}; });
    EXPECT_EQ(stage.Get<Engine::Skeleton>("Friend").skin, "Otto");
    for (int i = 1; i <= 8; ++i) {
        const auto& balloon = stage["Balloon " + std::to_string(i)];
        // Balloons 1 and 2 have to be above -5, and 3 to 8 at or below it, as the variables say.
        EXPECT_EQ(balloon.transform.Position().y > -5, i <= 2) << balloon.name;
    }
    stage.Play(10);
    EXPECT_THAT(stage.Told(), EndsWith("left by ExitGame"));
}

TEST_F(LessonScenes, StandStillInAPause) {
    Begin("ms_lesson_intro", "Pip");
    stage.Play(0.2);
    auto& menu = stage.Service<Overlays::GameUiOverlay>();
    menu.Pause();
    const glm::vec3 place = stage["Pip"].transform.Position();
    stage.Play(0.2);
    EXPECT_EQ(stage["Pip"].transform.Position(), place);
    menu.Resume();
    stage.Play(0.2);
    EXPECT_NE(stage["Pip"].transform.Position(), place);
}

TEST_F(LessonScenes, GoOnAtATap) {
    for (const char* scene : {"ms_lesson_intro", "ms_sticker_prize"}) {
        SCOPED_TRACE(scene);
        Begin(scene, "Bob");
        stage.PlayUntil([&] { return stage["Go"].IsActive(); });
        stage.Tap("Go");
        // The other tests give the scene 10 seconds to end by itself; 0.1 shows that it was the
        // tap.
        stage.Play(0.1);
        EXPECT_THAT(stage.Told(), EndsWith("left by ExitGame"));
        stage.world.scenes.Unload(scene);
    }
}

} // namespace
} // namespace Quillo::Zorbel
