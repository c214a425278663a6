/*
 * Turns the record of a lesson into a plan to play: a main character, the activities, an intro and
 * perhaps a sticker prize. The intro depends on the character and the prize on the number of
 * activities, so GetLesson builds them in that order.
 */
#include "app/LessonConfiguration.h"

#include <array>

#include <fmt/core.h>

namespace Quillo::Curriculum {

using namespace Engine;
using CurriculumData::LessonInstance;

namespace {

Characters MainCharacter(int lessonId) {
    using enum Characters;
    constexpr std::array turns{Pip, Fern, Otto, Dot, Bob};
    constexpr int count = turns.size();
    // The remainder of a negative number is negative in C++, hence the second step. Lesson 7 gives
    // 2, Otto; lesson -1 gives -1, then 4, Bob.
    return turns[static_cast<std::size_t>((lessonId % count + count) % count)];
}

// The intro belongs to every lesson, so no manifest lists it.
GameConfigurationPtr Intro(const LessonStory& story) {
    const ManifestData::GamesManifest::Game entry{
        .gameId = "lesson_intro",
        .sceneName = "ms_lesson_intro",
        .interactions = {{InteractionModes::Tap, InteractionModes::Cube}},
    };
    const auto intro = GameInstanceMapper::CreateZorbel(entry, nullptr);
    (*intro->zorbelConfig)["mainCharacter"] = NameOf(story.mainCharacter);
    return intro;
}

// Each activity has earned the child a piece of the sticker's picture.
GameConfigurationPtr StickerPrize(LessonInstance::Game& game, GameInstanceMapper& mapper, std::size_t activities) {
    const auto prize = std::dynamic_pointer_cast<const ZorbelGameConfiguration>(mapper.Map(game));
    // The game may map to nothing or to another kind of configuration; then the lesson has no
    // prize.
    if (!prize) return nullptr;
    // With 3 activities, pieces 1 to 3 are "true" and 4 to 8 "false"; more than 8 activities
    // change nothing further.
    for (std::size_t piece = 1; piece <= 8; ++piece) {
        (*prize->zorbelConfig)[fmt::format("showPiece{}", piece)] = activities >= piece ? "true" : "false";
    }
    // The caller's lesson record gets the settings as well.
    game.zorbelConfig = prize->zorbelConfig;
    return prize;
}

} // namespace

LessonConfiguration StaticCurriculumService::GetLesson(LessonInstance& lesson) {
    GameInstanceMapper mapper(manifest.Manifest());
    LessonConfiguration plan;
    plan.story = {MainCharacter(lesson.lessonId)};
    plan.activities = mapper.Map(lesson.activities);
    plan.lessonIntro = Intro(plan.story);
    if (lesson.stickerPrize) plan.stickerPrize = StickerPrize(*lesson.stickerPrize, mapper, plan.activities.size());
    return plan;
}

} // namespace Quillo::Curriculum
