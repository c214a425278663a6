#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/lesson/LessonInstance.h"
#include "app/lesson/Manifests.h"

namespace Quillo::Curriculum {

using UnitKeys = std::vector<std::string>;

// What is played in one place, such as that of the nouns.
struct UnitSet : UnitKeys {
    using UnitKeys::UnitKeys;
    using UnitKeys::operator=;

    UnitKeys sent; // all that the lesson has chosen for it: the game's scene may not be able to show the first
};

// What a game is to play. The schema of its entry in the manifest decides on the kind.
struct GameConfiguration {
    virtual ~GameConfiguration() = default;

    std::string gameScene;
    std::string gameId;
    std::vector<InteractionModes> interactionModes;
    ManifestData::Components componentType = ManifestData::Components::Label;
};

struct SimpleGameConfiguration : GameConfiguration {
    UnitSet units;
};

struct ParGameConfiguration : GameConfiguration {
    UnitSet unitSet0;
    UnitSet unitSet1;
    std::string prompt;
    std::string accept;
    std::string reject;
};

struct PhraseGameConfiguration : GameConfiguration {
    UnitSet unitSet0;
    UnitSet unitSet1;
    UnitSet unitSet2;
    std::string phrase;
};

// For games of the activity framework.
struct ZorbelGameConfiguration : GameConfiguration {
    CurriculumData::ZorbelConfig zorbelConfig;
};

using GameConfigurationPtr = std::shared_ptr<const GameConfiguration>;

// Turns the games that a lesson names into configurations.
class GameInstanceMapper {
public:
    using Game = CurriculumData::LessonInstance::Game;
    using Activity = std::vector<GameConfigurationPtr>;

    // Picking units for a lesson that chose none reorders the manifest's lists.
    explicit GameInstanceMapper(ManifestData::GamesManifest& manifest) : manifest(manifest) {}

    // Null, and a line in the log, for a game that the manifest does not know.
    ManifestData::GamesManifest::Game* Find(const CurriculumData::Text& gameId);
    GameConfigurationPtr Map(const Game& game);
    GameConfigurationPtr Map(const std::string& gameId) { return Map(Game{.gameId = gameId}); }
    // What can't be played is left out.
    std::vector<Activity> Map(const CurriculumData::List<CurriculumData::LessonInstance::Activity>& activities);

    // Null for an unknown game.
    CurriculumData::Text GetSceneName(const std::string& gameId);

    static std::shared_ptr<ZorbelGameConfiguration> CreateZorbel(const ManifestData::GamesManifest::Game& entry,
                                                                 CurriculumData::ZorbelConfig zorbelConfig);

private:
    ManifestData::GamesManifest& manifest;
};

} // namespace Quillo::Curriculum
