/*
 * Checks what the curriculum tells about lessons and how the values of an EditorConfig become a
 * launch record. The tests put JSON files into an AssetsFolder under the paths that are read
 * later, then ask the services or the editor. Where a game is drawn at random, a script gives the
 * draws.
 */
#include <gmock/gmock.h>

#include "app/host/EditorConfig.h"
#include "app/lesson/LessonConfiguration.h"
#include "engine/base/Random.h"
#include "support/AssetsFolder.h"

namespace Quillo {
namespace {

using namespace Engine;

// "dogs" is played once in lesson 3, once in lesson 4 and twice in lesson 5. The counts, the
// places and the draws below rest on this, so a change here changes them too.
constexpr auto lessons = R"([
    {"lessonId": 3, "activities": [[{"gameId": "hats"}, {"gameId": "dogs"}], null]},
    {"lessonId": 4, "activities": [[{"gameId": "dogs", "version": "new"}]], "practice": {"gameId": "video"}},
    {"lessonId": 5, "activities": [[null, {"gameId": "dogs"}], [{"gameId": "dogs"}]]}])";

TEST(Curriculum, TellsWhereAGameIsPlayed) {
    AssetsFolder assets;
    ManifestData::ManifestDataService<ManifestData::GamesManifest> manifest("games.json");
    Curriculum::StaticCurriculumService curriculum(manifest);
    // Without the files there is no answer. The same service must find them once they are there,
    // so the failed attempt must not be kept.
    EXPECT_EQ(curriculum.GetGamesFor(4, "dogs"), std::nullopt);

    assets.Put("curriculums/default.json", lessons);
    // The 7 and the schemaCounts that is no list must not spoil the rest of the manifest.
    assets.Put("games.json", R"({"games": [7, {"gameId": "dogs", "schemaCounts": "two"}, {"gameId": "hats"}]})");
    const auto games = curriculum.GetGamesFor(4, "dogs");
    ASSERT_TRUE(games);
    EXPECT_EQ(games->gameConfigurationsBeforeAndEqualLesson.size(), 2u);
    // Lesson 4 itself belongs to the first group: lessons 3 and 4 give two games, and the two of
    // lesson 5 come after.
    EXPECT_EQ(games->gameConfigurationsAfterLesson.size(), 2u);
}

TEST(Curriculum, GivesEachLessonItsCharacter) {
    AssetsFolder assets;
    ManifestData::ManifestDataService<ManifestData::GamesManifest> manifest("games.json");
    Curriculum::StaticCurriculumService curriculum(manifest);
    std::string characters;
    // Five characters take turns by lessonId, so 4 gets the same one as -1, and 5 the same as 0.
    // Ids below zero must fit into the same round.
    for (const int lessonId : {-1, 0, 1, 2, 3, 4, 5}) {
        CurriculumData::LessonInstance lesson{.lessonId = lessonId};
        const auto plan = curriculum.GetLesson(lesson);
        const auto& intro = dynamic_cast<const Curriculum::ZorbelGameConfiguration&>(*plan.lessonIntro);
        characters += *intro.zorbelConfig->Find("mainCharacter") + " ";
    }
    EXPECT_EQ(characters, "Bob Pip Fern Otto Dot Bob Pip ");
}

TEST(EditorConfig, MakesALaunchRecordFromTheFilesOfTheHost) {
    AssetsFolder assets;
    assets.Put("lessons.json", lessons);
    assets.Put("tasks.json", R"([{"taskId": "a"}, {"taskId": "b", "gameId": "video"}])");
    // The editor's lessonId is a place in the file, counted from 0: 1 means the second lesson,
    // whose own id is 4.
    ModuleRouting::EditorConfig editor{.loadType = ModuleRouting::Contexts::Classroom, .lessonId = 1, .taskId = "b"};
    editor.curriculumPath = "lessons.json";
    editor.classroomTasksPath = "tasks.json";

    ModuleRouting::UnityConfig config = editor.GenerateConfigFromEditorValues("pad");
    EXPECT_EQ(config.context, "Classroom");
    EXPECT_FALSE(config.game);
    EXPECT_EQ(config.lesson->lessonId, 4);
    EXPECT_EQ(config.lessonPractice->gameId, "video");
    EXPECT_EQ(config.classroomTask->gameId, "video");
    EXPECT_EQ(config.childId, "Editor-Child-pad");

    // Four entries are called "dogs". The three draws fit a shuffle from the end: 3 and 2 leave
    // the last two in place, and 0 swaps the first two, which brings the "new" one of lesson 4 to
    // the front.
    const Random::Script draws{3, 2, 0};
    editor.gameId = "dogs";
    config = editor.GenerateConfigFromEditorValues("pad");
    EXPECT_EQ(config.game->version, "new") << "any of the lessons' games may be drawn";
    // The file has three lessons, at 0 to 2, so 3 is one past the end and has to throw.
    editor.lessonId = 3;
    editor.gameId.clear();
    EXPECT_THROW(editor.GenerateConfigFromEditorValues("pad"), std::out_of_range);
}

} // namespace
} // namespace Quillo
