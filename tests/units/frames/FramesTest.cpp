#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "support/FailureOf.h"
#include "units/answers/InteractionCollections.h"
#include "units/frames/PairFrames.h"
#include "units/frames/PhraseFrames.h"
#include "units/frames/UnitFrames.h"

namespace Quillo {
namespace {

const Interaction first = TapInteraction{1};
const Interaction second = TapInteraction{2};
const Interaction third = TapInteraction{3};

const Unit dog = Noun(Nouns::Dog);
const Unit cat = Noun(Nouns::Cat);
const Unit big = Adjective(Adjectives::Big);
const Unit small = Adjective(Adjectives::Small);

// The frames of a game with two taps, and what the lesson hears of them: "accepted Dog HereIs, mapped Dog Cat".
class Frames : public testing::Test {
protected:
    Frames() {
        using Services::LessonActionsService;
        const auto hear = [this](auto& event, const std::string& what) {
            connections.push_back(event.Connect([this, what](Unit unit, const Phrase& phrase) {
                Note(fmt::format("{} {} {}", what, unit.UnitValue(), phrase.UnitValue()));
            }));
        };
        const auto hearUnit = [this](auto& event, const std::string& what) {
            connections.push_back(
                event.Connect([this, what](Unit unit) { Note(fmt::format("{} {}", what, unit.UnitValue())); }));
        };
        hear(actions.OnCheckPromptedUnit, "prompted");
        hear(actions.OnCheckAcceptedUnit, "accepted");
        hear(actions.OnCheckRejectedUnit, "rejected");
        hearUnit(actions.OnLabelAcceptedUnit, "labelled");
        hearUnit(actions.OnWrapShowedUnit, "showed");
        hearUnit(actions.OnWrapSelectedUnit, "selected");
        connections.push_back(actions.OnWrapBuildPhrase.Connect(
            [this](const Phrase& phrase) { Note(fmt::format("built {}", phrase.UnitValue())); }));
        connections.push_back(
            actions.OnMappedUnits.Connect([this](const std::vector<Units>& units, const Interactions&) {
                std::string text = "mapped";
                for (const Units& list : units) {
                    for (Unit unit : list) text += fmt::format(" {}", unit.UnitValue());
                }
                Note(text);
            }));
        InteractionSet({first, second}, false, mapper);
    }

    void Note(const std::string& text) { heard += (heard.empty() ? "" : ", ") + text; }
    std::string Heard() { return std::exchange(heard, ""); }

    Services::LessonActionsService actions;
    Services::InteractionToUnitMapperService mapper;

private:
    std::vector<Engine::Connection> connections;
    std::string heard;
};

TEST_F(Frames, WhatIsSaidDecidesWhatTheLessonHears) {
    const struct {
        NounPhrases prompt;
        NounPhrases correct;
        NounPhrases incorrect;
        const char* heard;
    } cases[] = {
        {NounPhrases::Empty, NounPhrases::Empty, NounPhrases::Empty, "labelled Dog"},
        {NounPhrases::Empty, NounPhrases::HereIs, NounPhrases::NoNot, "labelled Dog, rejected Dog NoNot"},
        {NounPhrases::WhereIs, NounPhrases::HereIs, NounPhrases::Empty,
         "prompted Dog WhereIs, accepted Dog HereIs, rejected Dog "},
        {NounPhrases::WhereIs, NounPhrases::Empty, NounPhrases::Empty, "prompted Dog WhereIs, rejected Dog "},
    };
    for (const auto& [prompt, correct, incorrect, heard] : cases) {
        NounUIF one({actions, prompt, correct, incorrect}, Noun(Nouns::Dog));
        NounsListUIF list({actions, prompt, correct, incorrect}, {Nouns::Dog, Nouns::Cat}, false, mapper);
        list.BuildMap({first});
        Heard();
        for (UnitsUIF* frame : {static_cast<UnitsUIF*>(&one), static_cast<UnitsUIF*>(&list)}) {
            EXPECT_EQ(bool(frame->GetPrompt({first})), prompt != NounPhrases::Empty);
            EXPECT_EQ(bool(frame->GetCorrect(first)), correct != NounPhrases::Empty);
            EXPECT_EQ(bool(frame->GetIncorrect(first, {second})), incorrect != NounPhrases::Empty);
            EXPECT_EQ(Heard(), heard);
        }
    }
}

TEST_F(Frames, OneWordStandsForEveryInteraction) {
    Engine::Random::Script draws{0};
    PhonicUIF phonic({actions, PhonicPhrases::Empty, PhonicPhrases::Phonic, PhonicPhrases::Empty},
                     {Phonics::a, Phonics::sh}, true);
    EXPECT_EQ(phonic.BuildMap({first, second}), Units(2, Phonic(Phonics::sh)));
    EXPECT_EQ(Heard(), "mapped sh sh");
    EXPECT_EQ(phonic.GetCorrect(third).As<PhonicPhrase>()->phonic, Phonic(Phonics::sh));
    EXPECT_EQ(Heard(), "labelled sh");
    EXPECT_THROW(PhonicUIF({actions, {}, {}, {}}, {}, false), std::out_of_range);

    VerbUIF({actions, {}, {}, {}}, Verb(Verbs::Jump)).BuildMap({first});
    EXPECT_EQ(Heard(), "") << "games with one verb do not tell about it";
}

TEST_F(Frames, EachInteractionKeepsItsWord) {
    NounsListUIF frame({actions, NounPhrases::WhereIs, NounPhrases::HereIs, NounPhrases::NoNot},
                       {Nouns::Dog, Nouns::Cat, Nouns::Cow}, false, mapper);
    EXPECT_EQ(FailureOf([&] { frame.GetUnitForInteraction(first); }), "Interaction is not mapped. Call BuildMap first");
    EXPECT_EQ(frame.GetPrompt({second}).As<NounPhrase>()->noun, Noun(Nouns::Dog)) << "the first to ask";
    EXPECT_EQ(frame.GetPrompt({}).As<NounPhrase>()->noun, std::nullopt);
    EXPECT_EQ(frame.BuildMap({first, second}), (Units{cat, dog}));
    EXPECT_EQ(frame.GetUnitForInteraction(first), cat);
    EXPECT_EQ(frame.GetIncorrect(first, {second}).As<NounPhrase>()->noun, Noun(Nouns::Cat));
    EXPECT_EQ(FailureOf([&] { frame.BuildMap({second, third}); }), "No more nouns to build interaction");
    EXPECT_EQ(Heard(), "prompted Dog WhereIs, mapped Cat Dog, rejected Cat NoNot");
}

TEST_F(Frames, EachMapDealsOutNewPairs) {
    NounWithAdjectivesListUif frame(
        {actions, NounAdjectivePhrases::WhereIs, NounAdjectivePhrases::Empty, NounAdjectivePhrases::Empty},
        {Nouns::Dog, Nouns::Cat}, {Adjectives::Big, Adjectives::Small}, false, mapper);
    EXPECT_EQ(frame.BuildMap({first}), (std::vector<Units>{{big, dog}}));
    EXPECT_TRUE(frame.GetPrompt({first}));
    EXPECT_FALSE(frame.GetCorrect(second)) << "nothing is said, but the second pair is taken";
    EXPECT_EQ(frame.GetUnitsForInteraction(second), (Units{small, dog}));
    EXPECT_FALSE(frame.GetIncorrect(second));
    EXPECT_EQ(Heard(), "mapped Big Dog, prompted Dog WhereIs, prompted Big WhereIs, rejected Dog , rejected Small ");
    EXPECT_EQ(FailureOf([&] { frame.BuildMap({first}); }), "No more nouns to build interaction");
}

TEST_F(Frames, TwoNounsBelongTogetherInTheirOrder) {
    NounWithNounListUif frame({actions, NounNounPhrases::TheNounWantsToGoNoun, NounNounPhrases::SecondNoun, {}},
                              {Nouns::Dog, Nouns::Cat}, {Nouns::Bed, Nouns::Bath});
    EXPECT_EQ(frame.BuildMap({first, second})[1], (Units{cat, Noun(Nouns::Bath)}));
    EXPECT_EQ(frame.GetCorrect(first).As<NounNounPhrase>()->secondNoun, Noun(Nouns::Bed));
    EXPECT_THROW(NounWithNounListUif({actions, {}, {}, {}}, {Nouns::Dog}, {}), std::out_of_range);
}

TEST_F(Frames, AllPairsFollowNounByNounAndTheLastSelectedIsSaid) {
    Engine::Random::Script draws{1, 0, 1}; // the nouns stay, the adjectives turn round once
    AdjectiveNounPairsMultiListUif frame(
        {actions, NounAdjectivePhrases::Empty, NounAdjectivePhrases::AdjectiveNoun, NounAdjectivePhrases::Empty},
        {Nouns::Dog, Nouns::Cat}, {Adjectives::Big, Adjectives::Small});
    EXPECT_FALSE(frame.GetCorrect());
    EXPECT_EQ(frame.BuildMap({first, second, third}), (std::vector<Units>{{small, dog}, {big, dog}, {small, cat}}));
    frame.SetSelected(first);
    frame.SetSelected(third);
    Heard();
    EXPECT_EQ(frame.GetCorrect().As<NounAdjectivePhrase>()->noun, Noun(Nouns::Cat));
    EXPECT_EQ(Heard(), "labelled Cat, labelled Small");
}

TEST_F(Frames, AChildBuildsAPhraseOfNounAndVerb) {
    Engine::Random::Script draws{1, 1, 0, 0};
    PhraseWithNounVerbUIF frame(actions, NounVerbPhrases::NounVerbs, {Nouns::Dog, Nouns::Cat},
                                {Verbs::Jump, Verbs::Run}, 1);
    EXPECT_EQ(frame.BuildMap({first, second}), (Units{dog, Unit()}));
    EXPECT_EQ(FailureOf([&] { frame.SetSelected(third); }), "No unit mapped to the interaction");
    EXPECT_EQ(FailureOf([&] { frame.SetSelected(second); }), "Mapped unit is null");
    frame.SetSelected(first);
    EXPECT_EQ(FailureOf([&] { frame.SetSelected(first); }), "Wrong type given. NeedsVerb whereas given: Noun");
    frame.BuildMap({second});
    EXPECT_THROW(frame.GetUnitForInteraction(first), std::out_of_range);
    frame.SetSelected(second);
    EXPECT_TRUE(frame.BuildMap({first}).empty());
    Heard();

    const Phrase phrase = frame.BuildPhrase();
    EXPECT_EQ(phrase.As<NounVerbPhrase>()->noun, Noun(Nouns::Dog));
    EXPECT_EQ(phrase.As<NounVerbPhrase>()->verb, Verb(Verbs::Jump));
    EXPECT_EQ(Heard(), "built NounVerbs");
}

TEST_F(Frames, AMascotOffersTheAdjectiveOfItsColour) {
    const Interaction yellow = QuilloInteraction{QuilloEvents::Found, QuilloColors::Yellow};
    const Interaction red = QuilloInteraction{QuilloEvents::Found, QuilloColors::Red};
    Engine::Random::Script draws{0, 2, 0};
    PhraseWithNounAdjectiveVerbUIF frame(actions, NounAdjectiveVerbPhrases::VerbAdjectiveNoun, {Nouns::Dog},
                                         {Adjectives::Big, Adjectives::Yellow, Adjectives::Small}, {Verbs::Jump});
    frame.BuildMap({yellow});
    frame.SetSelected(yellow);
    Heard();
    EXPECT_EQ(frame.BuildMap({red, yellow}), (Units{small, Adjective(Adjectives::Yellow)}));
    EXPECT_EQ(Heard(), "showed Small, mapped Small Yellow");
    EXPECT_EQ(FailureOf([&] { frame.BuildMap({first, second}); }), "No more words to offer");
}

TEST_F(Frames, TheChoiceDecidesAboutThePhrase) {
    PhraseWithNounIsVerbOrAdjectiveUIF frame(actions, NounVerbPhrases::NounIsVerbing,
                                             NounAdjectivePhrases::NounIsAdjective, {Nouns::Dog},
                                             {Verbs::Jump, Verbs::Run}, {Adjectives::Big});
    frame.BuildMap({first});
    frame.SetSelected(first);
    EXPECT_EQ(frame.BuildPhrase().As<NounAdjectivePhrase>()->adjective, std::nullopt);

    const Units offered = frame.BuildMap({first, second, third});
    EXPECT_EQ(offered[0].UnitType(), UnitTypes::Verb);
    EXPECT_EQ(offered[1].UnitType(), UnitTypes::Verb);
    EXPECT_EQ(offered[2], big);
    auto other = frame;
    frame.SetSelected(first);
    EXPECT_TRUE(frame.BuildPhrase().As<NounVerbPhrase>()->verb);
    other.SetSelected(third);
    EXPECT_EQ(other.BuildPhrase().As<NounAdjectivePhrase>()->adjective, Adjective(Adjectives::Big));
}

} // namespace
} // namespace Quillo
