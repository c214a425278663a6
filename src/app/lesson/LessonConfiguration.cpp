/*
 * Turns a lesson record into a plan by mapping its games against the manifest, and adds the intro
 * and the sticker prize. The prize comes after the activities, as their number decides how much of
 * the picture shows. GetGamesFor maps the built-in curriculum in the same way and sorts the hits
 * for one game by lesson.
 */
#include "app/lesson/LessonConfiguration.h"

#include <algorithm>
#include <array>
#include <iterator>

#include <fmt/core.h>

#include "app/Directories.h"
#include "app/services/DiskService.h"
#include "engine/base/Log.h"

namespace Quillo::Curriculum {

using namespace Engine;
using CurriculumData::LessonInstance;

namespace {

Characters MainCharacter(int lessonId) {
    using enum Characters;
    constexpr std::array turns{Pip, Fern, Otto, Dot, Bob};
    constexpr int count = turns.size();
    // The second modulo keeps negative ids in range: 7 gives 2 and Otto, while -1 gives first -1,
    // then 4, and Bob.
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
    const GameConfigurationPtr found = mapper.Map(game);
    const auto prize = std::dynamic_pointer_cast<const ZorbelGameConfiguration>(found);
    // A game that the mapper does not find gives null without this warning, one of another schema
    // gives null with it.
    if (found && !prize) Log::Warning("\"{}\" is no sticker prize, which has the schema \"Zorbel\"", found->gameId);
    if (!prize) return nullptr;
    // After 3 activities pieces 1 to 3 are "true" and 4 to 8 "false"; from 8 activities on, all
    // are "true".
    for (std::size_t piece = 1; piece <= 8; ++piece) {
        (*prize->zorbelConfig)[fmt::format("showPiece{}", piece)] = activities >= piece ? "true" : "false";
    }
    // Record and prize now hold the same map, so what CollectStickers adds later shows in both.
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

std::optional<GameConfigurationCollection> StaticCurriculumService::GetGamesFor(int lessonId,
                                                                                const std::string& gameId) {
    const auto lessons = Services::JsonDiskService().Load<CurriculumData::List<LessonInstance>>(
        Directories::AppFilePathDirectory::DefaultCurriculum, true);
    if (!lessons) return std::nullopt;

    GameInstanceMapper mapper(manifest.Manifest());
    GameConfigurationCollection games{.lessonIndex = lessonId};
    for (const LessonInstance& lesson : *lessons) {
        // Asked for lesson 4, games of lesson 4 fall in the first group and those of lesson 5 in
        // the second.
        auto& group = lesson.lessonId <= lessonId ? games.gameConfigurationsBeforeAndEqualLesson
                                                  : games.gameConfigurationsAfterLesson;
        for (const GameInstanceMapper::Activity& activity : mapper.Map(lesson.activities)) {
            // Repeats are kept, in the order of the curriculum. A game that occurs nowhere leaves
            // both groups empty, unlike a missing curriculum, which gives nullopt.
            std::ranges::copy_if(activity, std::back_inserter(group),
                                 [&](const GameConfigurationPtr& game) { return game->gameId == gameId; });
        }
    }
    return games;
}

} // namespace Quillo::Curriculum
