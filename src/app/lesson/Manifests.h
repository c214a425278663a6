#pragma once

#include "app/lesson/LessonInstance.h"
#include "engine/base/Enumeration.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/Units.h"

// What the module comes with: its games and its units.
namespace Quillo::ManifestData {

using CurriculumData::List;
using CurriculumData::Text;

ENUMERATION(Components, Label, Check, Wrap, Reward = 4, Quiz, Test)

// Says which scene plays a game, and which units it may use.
struct GamesManifest {
    struct Game {
        Text gameId;
        Text sceneName;
        List<InteractionModes> interactions;
        Components component = Components::Label;
        bool bundled = false;
        Text version;
        Text schema;            // decides which of the following count
        List<int> schemaCounts; // how many units to pick from each set
        List<std::string> simpleUnitSet0;
        List<std::string> parUnitSet0;
        List<std::string> parUnitSet1;
        Text parPromptPhrase;
        Text parAcceptPhrase;
        Text parRejectPhrase;
        List<std::string> phraseUnitSet0;
        List<std::string> phraseUnitSet1;
        List<std::string> phraseUnitSet2;
        Text phrasePhrase;
    };

    List<Game> games;
};

// Gives the keys by which manifests and lessons name units, and what the packages of words can't tell from the key.
struct UnitsManifest {
    struct Unit {
        std::string key;
        std::string unitValue; // the name of the unit's token
        UnitTypes unitType = UnitTypes::Noun;
        std::string uid;

        std::string text;    // as written, and
        std::string picture; // its file, when the key says it otherwise
        bool article = true; // "the dog", but "Mummy"
        bool plural = false;
        bool countable = true;          // "a dog", but "rain"
        std::string kindOf;             // "bear" for the panda: who looks for a bear may point at it
        std::string continuous, simple; // "jumping" and "jumps"
        std::string preposition;        // "over", when something follows
    };

    List<Unit> units;
};

} // namespace Quillo::ManifestData
