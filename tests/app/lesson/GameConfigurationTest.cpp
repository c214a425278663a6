/*
 * Checks how a game of a lesson is joined with its entry in the games manifest into a
 * configuration with a kind, a scene and the words to show. The fixture's Map reads the game from
 * JSON, hands it to the mapper and casts the result to the kind a test expects. The mapper works
 * on the fixture's own manifest, so a list shuffled or removed there shows in later calls.
 * Scripted draws make the order of the words predictable.
 */
#include "app/lesson/GameConfiguration.h"

#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Records.h"

namespace Quillo::Curriculum {
namespace {

using Engine::FromJson;
using Engine::Random::Script;
using ManifestData::GamesManifest;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

// Several entries lack something on purpose: "usual" has no counts, "bare" has no list of words,
// and "pairs" has two sets but one count. The schema of "plain" is written in lower case, and
// "hats" is there twice.
const char* const manifestText = R"({"games": [
    {"gameId": "hats", "sceneName": "ms_hats", "interactionModes": ["Tap", 1], "componentType": 4, "schema": "Simple",
     "schemaCounts": [3], "simpleUnitSet0": ["b", "c", "a", "d"], "parUnitSet0": null, "parPromptPhrase": null},
    {"gameId": "hats", "sceneName": "ms_other"},
    {"gameId": "usual", "schema": "Simple", "simpleUnitSet0": ["a", "b", "c", "d", "e"]},
    {"gameId": "bare", "schema": "Simple", "schemaCounts": [2]},
    {"gameId": "pairs", "schema": "Par", "schemaCounts": [1], "parUnitSet0": ["a", "b"], "parUnitSet1": ["c"],
     "parPromptPhrase": "WhereIs"},
    {"gameId": "story", "schema": "Phrase", "schemaCounts": [1, 0, 2], "phraseUnitSet0": ["a"], "phraseUnitSet1": ["b"],
     "phraseUnitSet2": ["c", "d"], "phrasePhrase": "BobIsVerbingNoun"},
    {"gameId": "tiles", "schema": "ZorbelTiles"},
    {"gameId": "plain", "schema": "simple", "simpleUnitSet0": ["a"]}]})";

class GameConfigurationTest : public testing::Test {
protected:
    template <class Configuration = GameConfiguration>
    std::shared_ptr<const Configuration> Map(const char* game) {
        // The cast gives null if the configuration is of another kind, so a result that isn't null
        // also proves the kind.
        return std::dynamic_pointer_cast<const Configuration>(
            mapper.Map(FromJson<CurriculumData::LessonInstance::Game>(game)));
    }

    // The manifest must be declared before the mapper, which is built from it and goes on using
    // it.
    GamesManifest manifest = FromJson<GamesManifest>(manifestText);
    GameInstanceMapper mapper{manifest};
};

TEST_F(GameConfigurationTest, TheUnitsThatTheLessonChoseComeFirstAndTheGamesOthersFillUp) {
    // One draw is enough: "z" is unknown and the second "b" is dropped, which leaves a and b, and
    // 0 swaps them. The count is 3, so the first word of the manifest's list that is still
    // missing, "c", fills up.
    const Script draws{0};
    std::vector<std::string> warnings;
    const Engine::Log::Listener listener([&](Engine::Log::Level level, std::string_view line) {
        if (level == Engine::Log::Level::Warning) warnings.emplace_back(line);
    });
    const auto hats = Map<SimpleGameConfiguration>(R"({"gameId": "hats", "simpleUnitSet0": ["a", "b", "b", "z"]})");
    ASSERT_TRUE(hats);
    EXPECT_THAT(hats->units, ElementsAre("b", "a", "c"));
    EXPECT_THAT(warnings, ElementsAre(R"(The game "hats" leaves out "z", which isn't in its list)"));
    EXPECT_EQ(hats->gameScene, "ms_hats");
    // Enumerations may be given by name or by number: here 1 stands for Cube, and the 4 of
    // componentType for Reward.
    EXPECT_THAT(hats->interactionModes, ElementsAre(InteractionModes::Tap, InteractionModes::Cube));
    EXPECT_EQ(hats->componentType, ManifestData::Components::Reward);
    // An empty list counts as a choice of nothing, so the words are filled up in the manifest's
    // order without a shuffle.
    EXPECT_THAT(
        Map<SimpleGameConfiguration>(R"({"gameId": "hats", "simpleUnitSet0": [], "parUnitSet0": ["a"]})")->units,
        ElementsAre("b", "c", "a"));
    EXPECT_EQ(warnings.back(), R"(The game "hats" takes its words from "simpleUnitSet0", not from "parUnitSet0")");
}

TEST_F(GameConfigurationTest, WithoutAChoiceTheManifestsOwnListIsShuffledForGood) {
    // The first three draws turn b, c, a, d into d, a, c, b: 0 swaps the last with the first, 1
    // swaps the third with the second, and 1 leaves the second. The draws 3, 2, 1 then move
    // nothing, so the second call shows that the shuffled order was kept in the manifest.
    const Script draws{0, 1, 1, 3, 2, 1};
    EXPECT_THAT(Map<SimpleGameConfiguration>(R"({"gameId": "hats"})")->units, ElementsAre("d", "a", "c"));
    EXPECT_THAT(Map<SimpleGameConfiguration>(R"({"gameId": "hats"})")->units, ElementsAre("d", "a", "c"));
}

TEST_F(GameConfigurationTest, TheSchemaDecidesOnTheKindAndTheCountsOnTheSets) {
    // Without schemaCounts the game gets four of its five words.
    EXPECT_EQ(Map<SimpleGameConfiguration>(R"({"gameId": "usual"})")->units.size(), 4u);
    EXPECT_THAT(Map<SimpleGameConfiguration>(R"({"gameId": "bare", "simpleUnitSet0": ["a", "a"]})")->units,
                ElementsAre("a"))
        << "a game without a list knows all units";
    // The count cuts the three chosen words down to two, while "sent" keeps what the lesson asked
    // for.
    const auto bare = Map<SimpleGameConfiguration>(R"({"gameId": "bare", "simpleUnitSet0": ["a", "b", "c"]})");
    EXPECT_THAT(bare->units, SizeIs(2));
    EXPECT_THAT(bare->units.sent, UnorderedElementsAre("a", "b", "c")) << "its scene may not be able to show them all";

    const auto pairs = Map<ParGameConfiguration>(R"({"gameId": "pairs", "parUnitSet0": ["b"]})");
    EXPECT_THAT(pairs->unitSet0, ElementsAre("b"));
    // "pairs" has a count for its first set alone, so the second stays empty although the manifest
    // lists "c".
    EXPECT_THAT(pairs->unitSet1, IsEmpty());
    EXPECT_EQ(pairs->prompt, "WhereIs");

    // The counts 1, 0 and 2 apply set by set: the first is filled from the manifest, the second
    // stays empty, and the third has the chosen "d" before "c".
    const auto story = Map<PhraseGameConfiguration>(R"({"gameId": "story", "phraseUnitSet2": ["d"]})");
    EXPECT_THAT(story->unitSet0, ElementsAre("a"));
    EXPECT_THAT(story->unitSet1, IsEmpty());
    EXPECT_THAT(story->unitSet2, ElementsAre("d", "c"));
    EXPECT_EQ(story->phrase, "BobIsVerbingNoun");

    EXPECT_TRUE(Map<ZorbelGameConfiguration>(R"({"gameId": "tiles"})")->zorbelConfig);
    // The case of the schema's name matters. "simple" gives no SimpleGameConfiguration, yet the
    // game itself is still mapped, as the next line shows.
    EXPECT_EQ(Map<SimpleGameConfiguration>(R"({"gameId": "plain"})"), nullptr);
    EXPECT_EQ(mapper.Map("plain")->gameId, "plain");
    EXPECT_EQ(mapper.GetSceneName("hats"), "ms_hats") << "the first of two entries counts";
    EXPECT_EQ(mapper.GetSceneName("gone"), std::nullopt);
}

TEST_F(GameConfigurationTest, WhatCannotBePlayedIsLeftOut) {
    using CurriculumData::LessonInstance;
    const auto activities = FromJson<CurriculumData::List<LessonInstance::Activity>>(
        R"([null, [], [{"gameId": "gone"}, {}], [null, {"gameId": "plain"}, {"gameId": "gone"}, {"gameId": "tiles"}]])");
    const auto mapped = mapper.Map(activities);
    // Null and empty activities go, and so does the one with no known game. The last one loses its
    // null and "gone" and keeps "plain" and "tiles".
    ASSERT_EQ(mapped.size(), 1u);
    ASSERT_EQ(mapped[0].size(), 2u);
    EXPECT_EQ(mapped[0][1]->gameId, "tiles");
    EXPECT_TRUE(mapper.Map(std::nullopt).empty());
    // A manifest without any list of games must give an empty result too.
    manifest.games.reset();
    EXPECT_TRUE(mapper.Map(activities).empty());
}

} // namespace
} // namespace Quillo::Curriculum
