#include "units/frames/Humbles.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;

std::string TextOf(const Units& units) {
    std::string text;
    for (Unit unit : units) text += (text.empty() ? "" : " ") + std::string(unit.UnitValue());
    return text;
}

std::string TextOf(const std::vector<Units>& lists) {
    std::string text;
    for (const Units& units : lists) text += (text.empty() ? "" : ", ") + TextOf(units);
    return text;
}

class Humbles : public testing::Test {
protected:
    Humbles() {
        stage.world.services->Bind<Services::LessonActionsService>();
        stage.world.services->Bind<Services::InteractionToUnitMapperService>();
    }

    // An object with these components.
    SceneObject& Load(const std::string& components) {
        return *stage.Load(R"({"objects": [{"name": "Game", )" + components + "}]}").Roots().front();
    }

    Stage stage;
};

TEST_F(Humbles, ScenesSetCollections) {
    const struct {
        const char* components;
        Interactions available;
        int remaining;
    } cases[] = {
        {R"("TapInteractionListHumble": {"interactions": [{"tapId": 1}, {"tapId": 2}], "randomise": true})",
         {TapInteraction{2}, TapInteraction{1}},
         2},
        {R"("TapInteractionSetHumble": {"interactions": [{"tapId": 1}]})", {TapInteraction{1}}, 1},
        {R"("DropInteractionSetHumble": {"interactions": [{"dragId": 1, "dropId": 2}]})", {DropInteraction{1, 2}}, 1},
        {R"("QuilloInteractionListHumble": {"interactions": [{"color": "Blue"}, {"color": "Red"}], "randomize": true})",
         {QuilloInteraction{{}, QuilloColors::Red}, QuilloInteraction{{}, QuilloColors::Blue}},
         2},
        {R"("QuilloInteractionSetHumble": {"interactions": [{"eventType": "Lost"}]})",
         {QuilloInteraction{QuilloEvents::Lost, {}}},
         1},
        {R"("TapInteractionMultiSetHumble": {"layers": [{"layer": [{"tapId": 1}, {"tapId": 2}]}, {"layer": [{}]}]})",
         {TapInteraction{1}, TapInteraction{2}},
         2},
        {R"("DropInteractionMultiSetHumble": {"layers": [{"layer": [{"dropId": 3}]}]})", {DropInteraction{0, 3}}, 1},
        {R"("QuilloMultiBagInteractionHumble": {"layers": [{"layer": [{"color": "Blue"}]}]})",
         {QuilloInteraction{QuilloEvents::Found, QuilloColors::Blue}},
         1},
        {R"("QuilloMultiSetInteractionHumble": {"layers": [{"layer": [{"color": "Green"}]}]})",
         {QuilloInteraction{{}, QuilloColors::Green}},
         1},
        {R"("HybridInteractionMultiCollectionHumble": {"collections": ["first", "second"]}, "children": [
             {"name": "first", "TapInteractionSetHumble": {"interactions": [{"tapId": 1}]}},
             {"name": "second", "DropInteractionSetHumble": {"interactions": [{}, {}]}}])",
         {TapInteraction{1}},
         3},
    };
    for (const auto& [components, available, remaining] : cases) {
        SCOPED_TRACE(components);
        stage.Draw({0});
        const auto humble = Load(components).Get<InteractionCollectionHumble>();
        const auto collection = humble->Collection();
        EXPECT_EQ(*collection->AvailableInteractions(), available);
        EXPECT_EQ(collection->RemainingCount(), remaining);
        EXPECT_EQ(humble->Collection(), collection);
    }
}

TEST_F(Humbles, ScenesSetFrames) {
    const struct {
        const char* components;
        const char* words;  // of two interactions
        std::string phrase; // after the first one, which is right
    } cases[] = {
        {R"("NounUIFHumble": {"noun": "Dog", "correct": "HereIs"})", "Dog Dog", "HereIs"},
        {R"("VerbUIFHumble": {"verb": "Run", "correct": "Verb"})", "Run Run", "Verb"},
        {R"("AdjectiveUIFHumble": {"adjective": "Big", "correct": "Adjective"})", "Big Big", "Adjective"},
        {R"("PhonicUIFHumble": {"phonic": ["or", "sh"], "correct": "Phonic"})", "or or", "Phonic"},
        {R"("NounsListUIFHumble": {"nouns": ["Dog", "Cat", "Cow"], "correct": "Noun"})", "Dog Cat", "Noun"},
        {R"("VerbsListUIFHumble": {"verbs": ["Run", "Jump"], "correct": "Verb"})", "Run Jump", "Verb"},
        {R"("AdjectivesListUIFHumble": {"adjectives": ["Big", "Small"]})", "Big Small", ""},
        {R"("PhonicsListUIFHumble": {"phonics": ["a", "b"], "randomize": true})", "a b", ""},
        {R"("NounWithAdjectivesListUifHumble": {"nouns": ["Dog"], "adjectives": ["Big", "Small"],
             "correct": "AdjectiveNoun"})",
         "Big Dog, Small Dog", "AdjectiveNoun"},
        {R"("NounWithNounListUifHumble": {"firstNouns": ["Dog", "Cat"], "secondNouns": ["Bed", "Bath"],
             "correct": "Empty"})",
         "Dog Bed, Cat Bath", ""},
        {R"("AdjectiveNounPairsMultiListUifHumble": {"nouns": ["Dog", "Cat"], "adjectives": ["Big"],
             "correct": "HereIs"})",
         "Big Cat, Big Dog", "HereIs"},
        {R"("PhraseWithNounVerbUIFHumble": {"nouns": ["Dog", "Cat"], "verbs": ["Run"], "phrase": "NounVerbs"})",
         "Cat Dog", "NounVerbs"},
        {R"("PhraseWithNounAdjectiveVerbUIFHumble": {"nouns": ["Dog", "Cat"], "phrase": "AdjectiveNounVerbs"})",
         "Cat Dog", "AdjectiveNounVerbs"},
        {R"("PhraseWithNounIsVerbOrAdjectiveUIFHumble": {"nouns": ["Dog", "Cat"],
             "nounAdjectivePhrases": "NounIsAdjective"})",
         "Cat Dog", "NounIsAdjective"},
    };
    const Interactions taps{TapInteraction{1}, TapInteraction{2}};
    for (const auto& [components, words, phrase] : cases) {
        SCOPED_TRACE(components);
        stage.Draw({0, 0, 0});
        SceneObject& game = Load(components);
        stage.world.services->Get<Services::InteractionToUnitMapperService>().InitialiseInteractionsList(taps, false);
        if (const auto units = game.Get<UnitsUIFHumble>()) {
            EXPECT_EQ(TextOf(units->UIF().BuildMap(taps)), words);
            EXPECT_EQ(units->UIF().GetCorrect(taps[0]).UnitValue(), phrase);
        } else if (const auto pairs = game.Get<MultiUnitsUifHumble>()) {
            EXPECT_EQ(TextOf(pairs->Uif().BuildMap(taps)), words);
            EXPECT_EQ(pairs->Uif().GetCorrect(taps[0]).UnitValue(), phrase);
        } else if (const auto steps = game.Get<UnitsMultiListUifHumble>()) {
            EXPECT_EQ(TextOf(steps->Uif().BuildMap(taps)), words);
            steps->Uif().SetSelected(taps[0]);
            EXPECT_EQ(steps->Uif().GetCorrect().UnitValue(), phrase);
        } else {
            PhraseUIF& builder = game.Get<PhraseUIFHumble>()->UIF();
            EXPECT_EQ(TextOf(builder.BuildMap(taps)), words);
            EXPECT_EQ(builder.BuildPhrase().UnitValue(), phrase);
        }
    }
}

} // namespace
} // namespace Quillo
