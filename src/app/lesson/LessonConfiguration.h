#pragma once

#include <vector>

#include "app/lesson/GameConfiguration.h"
#include "app/lesson/ManifestDataService.h"

namespace Quillo::Curriculum {

ENUMERATION(Characters, Bob, Pip, Fern, Otto, Dot)

struct LessonStory {
    Characters mainCharacter = Characters::Bob;
};

// The plan of a lesson: intro, activities, and the sticker prize at the end. With interludes, one comes before each
// activity.
struct LessonConfiguration {
    bool HasStickers() const { return stickerPrize != nullptr; }
    bool HasIntro() const { return lessonIntro != nullptr; }
    bool HasInterlude() const { return !lessonInterludes.empty(); }

    LessonStory story;
    std::vector<GameInstanceMapper::Activity> activities;
    GameConfigurationPtr stickerPrize;
    GameConfigurationPtr lessonIntro;
    std::vector<GameConfigurationPtr> lessonInterludes;
};

// The configurations of one game in the lessons up to a certain one, and in those after it.
struct GameConfigurationCollection {
    int lessonIndex = 0;
    std::vector<GameConfigurationPtr> gameConfigurationsBeforeAndEqualLesson;
    std::vector<GameConfigurationPtr> gameConfigurationsAfterLesson;
};

// Turns the lessons that the host sends into plans.
class StaticCurriculumService : public Engine::Object {
public:
    using Manifest = ManifestData::ManifestDataService<ManifestData::GamesManifest>;

    explicit StaticCurriculumService(Manifest& manifest) : manifest(manifest) {}

    // The sticker prize game of the lesson gets the pieces of the picture that the child has earned.
    LessonConfiguration GetLesson(CurriculumData::LessonInstance& lesson);
    // Looks into the curriculum that the module comes with; nothing without one.
    std::optional<GameConfigurationCollection> GetGamesFor(int lessonId, const std::string& gameId);

private:
    Manifest& manifest;
};

} // namespace Quillo::Curriculum
