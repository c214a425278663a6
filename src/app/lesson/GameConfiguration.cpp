/*
 * Turns the games that a lesson names into configurations to play. Map looks up the manifest
 * entry, and the entry's schema decides which kind is created and which of the lesson's lists are
 * used. For the schemas with units, PickSet finds how many a set takes, and Pick draws them from
 * the lesson's choice and the game's own list. The manifest is shared and changes on the way,
 * because its lists may be shuffled in place. Problems are logged; only a game missing from the
 * manifest gives no configuration.
 */
#include "app/lesson/GameConfiguration.h"

#include <algorithm>
#include <iterator>
#include <unordered_set>

#include <fmt/core.h>

#include "app/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/base/Suggestion.h"

// Treats a unit set as the plain list of keys it derives from, so its member "sent" is no part of
// the records. The specialization has to stand before the RECORD lines that use it.
template <>
struct Engine::FieldKind<Quillo::Curriculum::UnitSet> : FieldKind<Quillo::Curriculum::UnitKeys> {};

namespace Quillo::Curriculum {

using namespace Engine;
using CurriculumData::LessonInstance;
using CurriculumData::List;
using Entry = ManifestData::GamesManifest::Game;

RECORD(SimpleGameConfiguration, FIELDS(units))
RECORD(ParGameConfiguration, FIELDS(unitSet0, unitSet1, prompt, accept, reject))
RECORD(PhraseGameConfiguration, FIELDS(unitSet0, unitSet1, unitSet2, phrase))

namespace {

bool Contains(const UnitKeys& keys, const std::string& key) { return std::ranges::find(keys, key) != keys.end(); }

// Units that the lesson chose come first, as far as the game knows them; the game's others fill up. A game without a
// list knows all units, and what fills up is its scene's matter.
UnitSet Pick(const List<std::string>& chosen, List<std::string>& known, std::size_t count, const Entry& entry) {
    // Reorders the manifest's own list, so that a game without a choice gets other units each
    // time. With a choice, the list keeps its order and serves as filler from its front.
    if (!chosen && known) Utilities::Shuffle(*known);
    UnitSet picked;
    std::unordered_set<std::string_view> already;
    const auto pick = [&](const std::string& key) {
        // Drops duplicates, whether they come from the choice or from the list. The set holds
        // views into those source strings and not into picked, whose strings move when it grows or
        // is shuffled.
        if (already.insert(key).second) picked.push_back(key);
    };
    if (chosen) {
        for (const std::string& key : *chosen) {
            if (!known || Contains(*known, key)) {
                pick(key);
            } else {
                Log::Warning("The game \"{}\" leaves out \"{}\", which isn't in its list", entry.gameId.value_or(""),
                             key);
            }
        }
        Utilities::Shuffle(picked);
        // Kept before filling up and cutting. With count 3, a choice of a, b, b, z and a known
        // list of a, b, c, d, z is left out with a warning, a and b are sent, and c fills up. A
        // choice of five known units would be kept here in full, though only three are picked.
        picked.sent = picked;
    }
    if (known) {
        for (const std::string& key : *known) {
            if (picked.size() < count) pick(key);
        }
    }
    // Only ever shortens: a plain resize to count would pad a short set with empty keys.
    picked.resize(std::min(count, picked.size()));
    return picked;
}

// A set that the manifest gives no count for stays empty. Without any counts, the first set may have a usual one.
UnitSet PickSet(std::size_t set, const List<std::string>& chosen, List<std::string>& known, const Entry& entry,
                int usual = 0) {
    const auto& counts = entry.schemaCounts;
    // With counts of 3 and 2, set 1 gets 2 and set 2 gets none. The usual number applies only if
    // the entry has no counts at all. Zero or less gives an empty set, so the cast below sees
    // positive numbers only.
    const int count = !counts || counts->empty() ? usual : set < counts->size() ? (*counts)[set] : 0;
    return count > 0 ? Pick(chosen, known, static_cast<std::size_t>(count), entry) : UnitSet();
}

// A lesson that sends words to a game without any, or in the lists of another schema, would lose them without a sign.
void TellLostWords(const Entry& entry, const LessonInstance::Game& game) {
    // True if at least one of the lists is there and has something in it.
    const auto has = [](const auto&... lists) { return ((lists && !lists->empty()) || ...); };
    const struct {
        std::string_view schema;
        std::string_view list;
        bool isFilled;
    } kinds[] = {{"Simple", "simpleUnitSet0", has(game.simpleUnitSet0)},
                 {"Par", "parUnitSet0", has(game.parUnitSet0, game.parUnitSet1)},
                 {"Phrase", "phraseUnitSet0", has(game.phraseUnitSet0, game.phraseUnitSet1, game.phraseUnitSet2)},
                 {"Zorbel", "zorbelConfig", game.zorbelConfig && !game.zorbelConfig->IsEmpty()}};
    const std::string schema = entry.schema.value_or("");
    // Matches by beginning, so a longer name that starts with "Zorbel" belongs to that kind. An
    // empty or unknown schema matches none, and the warning then names the scene as the source of
    // words.
    const auto* own = std::ranges::find_if(kinds, [&](const auto& kind) { return schema.starts_with(kind.schema); });
    // Once the game's own lists hold something, lists of other kinds are passed over without a
    // warning.
    if (own != std::end(kinds) && own->isFilled) return;
    for (const auto& kind : kinds) {
        if (!kind.isFilled) continue;
        Log::Warning("The game \"{}\" takes its words from {}, not from \"{}\"", entry.gameId.value_or(""),
                     own == std::end(kinds) ? "its scene" : fmt::format("\"{}\"", own->list), kind.list);
    }
}

template <class Configuration>
std::shared_ptr<Configuration> Create(const Entry& entry) {
    // Fills what all kinds have in common. The pointer is not const yet, so the callers can add
    // their own part before it goes out as a GameConfigurationPtr.
    const std::shared_ptr<Configuration> configuration(new Configuration);
    configuration->gameScene = entry.sceneName.value_or("");
    configuration->gameId = entry.gameId.value_or("");
    configuration->interactionModes = entry.interactions.value_or(std::vector<InteractionModes>());
    configuration->componentType = entry.component;
    return configuration;
}

GameConfigurationPtr CreateSimple(Entry& entry, const LessonInstance::Game& game) {
    const auto configuration = Create<SimpleGameConfiguration>(entry);
    // The 4 is the usual number for an entry without counts. CreatePar gives it to its first set
    // only, and CreatePhrase to none, so phrase sets need counts in the manifest.
    configuration->units = PickSet(0, game.simpleUnitSet0, entry.simpleUnitSet0, entry, 4);
    return configuration;
}

GameConfigurationPtr CreatePar(Entry& entry, const LessonInstance::Game& game) {
    const auto configuration = Create<ParGameConfiguration>(entry);
    configuration->unitSet0 = PickSet(0, game.parUnitSet0, entry.parUnitSet0, entry, 4);
    configuration->unitSet1 = PickSet(1, game.parUnitSet1, entry.parUnitSet1, entry);
    configuration->prompt = entry.parPromptPhrase.value_or("");
    configuration->accept = entry.parAcceptPhrase.value_or("");
    configuration->reject = entry.parRejectPhrase.value_or("");
    return configuration;
}

GameConfigurationPtr CreatePhrase(Entry& entry, const LessonInstance::Game& game) {
    const auto configuration = Create<PhraseGameConfiguration>(entry);
    configuration->unitSet0 = PickSet(0, game.phraseUnitSet0, entry.phraseUnitSet0, entry);
    configuration->unitSet1 = PickSet(1, game.phraseUnitSet1, entry.phraseUnitSet1, entry);
    configuration->unitSet2 = PickSet(2, game.phraseUnitSet2, entry.phraseUnitSet2, entry);
    configuration->phrase = entry.phrasePhrase.value_or("");
    return configuration;
}

} // namespace

std::shared_ptr<ZorbelGameConfiguration> GameInstanceMapper::CreateZorbel(const Entry& entry,
                                                                          CurriculumData::ZorbelConfig zorbelConfig) {
    const auto configuration = Create<ZorbelGameConfiguration>(entry);
    // A lesson that sends no configuration gets an empty one, so the pointer in the result is not
    // null.
    if (!zorbelConfig) zorbelConfig = std::make_shared<CurriculumData::ZorbelConfig::element_type>();
    configuration->zorbelConfig = std::move(zorbelConfig);
    return configuration;
}

Entry* GameInstanceMapper::Find(const CurriculumData::Text& gameId) {
    if (gameId && manifest.games) {
        const auto found = std::ranges::find(*manifest.games, gameId, &Entry::gameId);
        // Points into the manifest's own vector, so that Pick can shuffle the entry's lists. It
        // holds only as long as no games are added or removed. Of several entries with one id, the
        // first is taken.
        if (found != manifest.games->end()) return &*found;
    }
    std::vector<std::string_view> known;
    for (std::size_t i = 0; manifest.games && i < manifest.games->size(); ++i) {
        if (const CurriculumData::Text& name = (*manifest.games)[i].gameId) known.push_back(*name);
    }
    Log::Error("The games manifest has no game \"{}\"{}", gameId.value_or(""), Suggestion(gameId.value_or(""), known));
    return nullptr;
}

CurriculumData::Text GameInstanceMapper::GetSceneName(const std::string& gameId) {
    const Entry* entry = Find(gameId);
    // Null also for a known game whose entry has no scene name; only the unknown game is logged.
    return entry ? entry->sceneName : std::nullopt;
}

GameConfigurationPtr GameInstanceMapper::Map(const Game& game) {
    Entry* entry = Find(game.gameId);
    if (!entry) return nullptr;
    // Only logged: the configuration is still made, with an empty scene name. The id can be
    // dereferenced from here on, because Find returns no entry for a game without one.
    if (!entry->sceneName) Log::Error("The game \"{}\" has no \"sceneName\" in the manifest", *game.gameId);
    TellLostWords(*entry, game);
    const std::string schema = entry->schema.value_or("");
    if (schema == "Simple") return CreateSimple(*entry, game);
    if (schema == "Par") return CreatePar(*entry, game);
    if (schema == "Phrase") return CreatePhrase(*entry, game);
    if (schema.starts_with("Zorbel")) return CreateZorbel(*entry, game.zorbelConfig);
    if (!schema.empty()) {
        Log::Warning("The game \"{}\" gets no words: its schema \"{}\" is unknown{}", *game.gameId, schema,
                     Suggestion(schema, {"Simple", "Par", "Phrase", "Zorbel"}));
    }
    // A game without a schema, or with an unknown one, is still played, but its configuration
    // carries no units.
    return Create<GameConfiguration>(*entry);
}

std::vector<GameInstanceMapper::Activity> GameInstanceMapper::Map(const List<LessonInstance::Activity>& activities) {
    std::vector<Activity> mapped;
    if (!activities) return mapped;
    for (const LessonInstance::Activity& activity : *activities) {
        if (!activity) continue;
        Activity games;
        for (const std::optional<Game>& game : *activity) {
            // A null game and one that the manifest doesn't know are both skipped, and the rest of
            // the activity stays.
            if (GameConfigurationPtr configuration = game ? Map(*game) : nullptr) games.push_back(configuration);
        }
        // Activities left without games disappear, so positions can differ from the lesson's: if
        // the second of three has only unknown games, the third becomes the second.
        if (!games.empty()) mapped.push_back(std::move(games));
    }
    return mapped;
}

} // namespace Quillo::Curriculum
