/*
 * Feeds damaged JSON to the module and to the manifest reader, to show that bad input is either
 * used or refused in an orderly way. A Mutator damages a good text in one to three places, and
 * GoesOn decides how many rounds there are. One test sends the results as launch records to a
 * running ScriptedModule and checks what it noted, logged and returned. The other reads them as
 * manifests and maps games with those that are accepted.
 */
#include <gmock/gmock.h>

#include <chrono>
#include <cstdlib>
#include <random>

#include "app/ScriptedModule.h"
#include "app/host/UnityConfig.h"
#include "app/lesson/GameConfiguration.h"
#include "engine/base/Records.h"

namespace Quillo {
namespace {

using namespace Engine;

// The ids match the games named in the records below, so an undamaged record finds its game. The
// scene names begin with "ms_", for which ScriptedModule builds scripted games.
constexpr std::string_view manifest = R"({"games": [
    {"gameId": "hats", "sceneName": "ms_hats", "interactionModes": ["Tap"], "componentType": 4, "schema": "Simple",
     "schemaCounts": [3], "simpleUnitSet0": ["b", "c", "a", "d"]},
    {"gameId": "pairs", "sceneName": "ms_pairs", "schema": "Par", "schemaCounts": [1, 2], "parUnitSet0": ["a", "b"],
     "parUnitSet1": ["c"], "parPromptPhrase": "WhereIs"},
    {"gameId": "story", "sceneName": "ms_story", "schema": "Phrase", "schemaCounts": [1, 0, 2], "phraseUnitSet0": ["a"]},
    {"gameId": "stickers", "sceneName": "ms_stickers", "schema": "ZorbelSticker"}]})";

// One good record for each of three contexts. The lessonId is a number in the first and a string
// in the last, so both forms are tried.
constexpr std::string_view records[]{
    R"({"context": "Learn", "quilloToken": "secret", "supportLanguage": "DE", "lesson": {"lessonId": 6, "activities": [
        [{"gameId": "hats", "simpleUnitSet0": ["a"]}, {"gameId": "pairs", "parUnitSet0": []}], [{"gameId": "story"}]],
        "stickerPrize": {"gameId": "stickers", "zorbelConfig": {"picture": "uid_1"}}}})",
    R"({"context": "FreePlay", "quilloToken": "secret", "game": {"gameId": "stickers", "zorbelConfig": {"a": "b"}}})",
    R"({"context": "Practice", "lessonPractice": {"gameId": "hats", "zorbelConfig": null, "lessonId": "3"}})",
};

// Damages JSON texts in the ways in which programs and lines do. The same seed damages alike.
class Mutator {
public:
    std::string Mutate(std::string_view original) {
        std::string text(original);
        // Draw(3) gives 0 to 2 and the loop runs down to 0 inclusive, which makes one to three
        // damages.
        for (int count = Draw(3); count >= 0; --count) {
            const std::size_t at = Place(text);
            const std::size_t length = std::min<std::size_t>(Place(text), 20);
            // Of the nine outcomes one erases, one copies a piece of the text elsewhere, one
            // inserts a random byte and six swap a token. Token swaps often leave valid JSON,
            // which gets past the parser to the code behind it.
            switch (Draw(9)) {
            case 0: text.erase(at, length); break;
            case 1: text.insert(at, text.substr(Place(text), length)); break;
            case 2: text.insert(at, 1, static_cast<char>(Draw(256))); break;
            default: ReplaceToken(text, at);
            }
        }
        return text;
    }

private:
    int Draw(int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); }
    // The end of the text counts as a place. That is valid for erase, insert and substr, and the
    // added 1 keeps the division from being by zero when the text has become empty.
    std::size_t Place(const std::string& text) { return random() % (text.size() + 1); }

    void ReplaceToken(std::string& text, std::size_t at) {
        // Holds values at the edges: an integer too large for 64 bits, a number beyond the range
        // of a double, half of a surrogate pair and a zero character inside a string.
        static constexpr std::array tokens{"null",
                                           "true",
                                           "-1",
                                           "0",
                                           "99999999999999999999",
                                           "1e999",
                                           "\"\"",
                                           "\"hats\"",
                                           "\"Learn\"",
                                           "[]",
                                           "{}",
                                           "[null]",
                                           "[[[[]]]]",
                                           "{\"gameId\": \"pairs\"}",
                                           "\"\\ud800\"",
                                           "\"\\u0000\""};
        // Finds the next character that may begin a value and replaces up to the delimiter after
        // it, which stays. In "lessonId": 6, with a place just before the 6, just the 6 gives way.
        // From an opening bracket the closing one is left over, so the result can also be broken
        // JSON.
        const std::size_t begin = text.find_first_of("\"0123456789n[{", at);
        if (begin == text.npos) return;
        const std::size_t end = text.find_first_of(",]}:", begin + 1);
        text.replace(begin, end == text.npos ? end : end - begin,
                     tokens[static_cast<std::size_t>(Draw(tokens.size()))]);
    }

    // Has its default seed, so each run makes the same damages in the same order and a failing
    // round can be repeated.
    std::minstd_rand random;
};

// FUZZ_SECONDS=300 ./test Fuzz
bool GoesOn(int round) {
    static const auto start = std::chrono::steady_clock::now();
    const char* seconds = std::getenv("FUZZ_SECONDS");
    // Without the variable there are 1000 rounds, whatever time they take. With it the clock
    // decides and the round number is ignored.
    if (!seconds) return round < 1000;
    return std::chrono::steady_clock::now() - start < std::chrono::seconds(std::atoi(seconds));
}

class Fuzz : public ScriptedModule {
protected:
    Fuzz() : ScriptedModule(manifest) {}
};

TEST_F(Fuzz, EveryRecordWithAKnownContextIsPlayedOrGoesBack) {
    Mutator mutator;
    // Shorter than the half second that the progress bar runs, so a record can arrive while
    // something from an earlier round is still going on.
    patience = 0.3;
    for (int round = 0; GoesOn(round); ++round) {
        const std::string record = mutator.Mutate(records[static_cast<std::size_t>(round) % std::size(records)]);
        returned.clear();
        Send(record);
        const std::string journal = Journal();
        const std::string log = Log();
        // Called for its side effect: it deletes the logs of the round, which would otherwise pile
        // up.
        LessonLogs();
        bool isKnown = false;
        try {
            // Works out separately whether the context can be read. Text that isn't JSON, a
            // context that isn't a string and an unknown name all count as unknown.
            const Json context = Json::Parse(record)["context"];
            const auto* name = context.If<std::string>();
            isKnown = name && Parse<ModuleRouting::Contexts>(*name);
        } catch (const JsonError&) {
        }
        if (isKnown) {
            // A known context has to leave a trace in the journal and may return at most once. An
            // unknown one must return nothing but has to be logged.
            EXPECT_NE(journal, "") << record;
            EXPECT_LE(returned.size(), 1u) << record;
        } else {
            EXPECT_TRUE(returned.empty()) << record;
            EXPECT_NE(log, "") << record;
        }
        // Ends at the first failure, so the output shows the record that caused it and not the
        // rounds that follow from it.
        if (HasFailure()) break;
    }
}

TEST(FuzzManifest, IsReadOrRefusedWhateverItHolds) {
    Mutator mutator;
    int accepted = 0;
    for (int round = 0; GoesOn(round); ++round) {
        const std::string text = mutator.Mutate(manifest);
        try {
            auto games = FromJson<ManifestData::GamesManifest>(text);
            Curriculum::GameInstanceMapper mapper(games);
            for (const char* id : {"hats", "pairs", "story", "stickers"}) {
                CurriculumData::LessonInstance::Game game{.gameId = id};
                // Maps each game twice, first with nothing but its id and then with units of its
                // own, among them a duplicate and "z", which no set in the manifest holds. After
                // the damage an id may be missing from the manifest as well.
                mapper.Map(game);
                game.simpleUnitSet0 = game.parUnitSet1 = game.phraseUnitSet2 = {{"a", "a", "z"}};
                mapper.Map(game);
            }
            ++accepted;
        } catch (const JsonError& error) {
            EXPECT_STRNE(error.what(), "");
        }
    }
    // Guards the test itself: if nearly all texts were refused, the mapper would hardly be tried.
    EXPECT_GT(accepted, 20);
}

} // namespace
} // namespace Quillo
