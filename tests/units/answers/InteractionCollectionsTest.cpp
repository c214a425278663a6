#include "units/answers/InteractionCollections.h"

#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "support/FailureOf.h"
#include "vocabulary/Units.h"

namespace Quillo {
namespace {

using Services::InteractionToUnitMapperService;

const Interaction a = TapInteraction{1};
const Interaction b = TapInteraction{2};
const Interaction c = TapInteraction{3};

void ExpectNothingLeft(const IInteractionCollection& collection) {
    EXPECT_TRUE(collection.IsFinished());
    EXPECT_EQ(collection.RemainingCount(), 0);
    EXPECT_EQ(collection.AvailableInteractions(), nullptr);
    EXPECT_EQ(collection.AcceptableInteractions(), nullptr);
    EXPECT_FALSE(collection.IsAcceptable(a));
}

class InteractionCollections : public testing::Test {
protected:
    InteractionToUnitMapperService mapper;
};

TEST_F(InteractionCollections, AListWantsItsOrder) {
    InteractionList list({a, b, c}, false, mapper);
    EXPECT_EQ(*list.AcceptableInteractions(), Interactions{a});
    EXPECT_TRUE(list.IsAvailable(b));
    EXPECT_EQ(FailureOf([&] { list.Accept(b); }), "Interaction is not acceptable");
    list.Accept(a);
    EXPECT_EQ(*list.AvailableInteractions(), (Interactions{a, b, c}));
    EXPECT_EQ(list.RemainingCount(), 2);
    list.Accept(b);
    list.Accept(c);
    ExpectNothingLeft(list);
    EXPECT_TRUE(list.IsAvailable(b));
    EXPECT_EQ(list.AcceptedInteractions(), (Interactions{a, b, c}));
}

TEST_F(InteractionCollections, ASetWantsEachOnceInAnyOrder) {
    InteractionSet set({a, b, a}, false, mapper);
    const InteractionsPtr kept = set.AvailableInteractions();
    set.Accept(kept->back());
    EXPECT_EQ(*kept, (Interactions{b, a}));
    set.Accept(b);
    EXPECT_FALSE(set.IsAvailable(b));
    EXPECT_EQ(FailureOf([&] { set.Accept(b); }), "Interaction is not acceptable");
    set.Accept(a);
    ExpectNothingLeft(set);
    EXPECT_EQ(set.AcceptedInteractions(), (Interactions{a, b, a}));
}

TEST_F(InteractionCollections, ALayerIsCompleteWithOneOfItsInteractions) {
    InteractionMultiSet layers({{a, b}, {}, {c}});
    EXPECT_EQ(layers.RemainingCount(), 2);
    layers.Accept(b);
    EXPECT_EQ(*layers.AvailableInteractions(), Interactions{c});
    EXPECT_EQ(FailureOf([&] { layers.Accept(a); }), "Interaction is not acceptable: TapId: 1");
    layers.Accept(c);
    ExpectNothingLeft(layers);
    EXPECT_FALSE(layers.IsAvailable(c));
    ExpectNothingLeft(InteractionMultiSet({{}, {}}));
}

TEST_F(InteractionCollections, OnlyTheFirstOfABagsLayerIsRight) {
    InteractionMultiBag bag({{a, b}, {}, {c}}, false, mapper);
    EXPECT_EQ(*bag.AvailableInteractions(), (Interactions{a, b}));
    EXPECT_TRUE(bag.IsAvailable(b));
    EXPECT_EQ(FailureOf([&] { bag.Accept(b); }), "Interaction is not acceptable: TapId: 2");
    bag.Accept(a);
    bag.Accept(c);
    ExpectNothingLeft(bag);
}

TEST_F(InteractionCollections, CollectionsFollowOneAnother) {
    InteractionMultiCollection all({std::make_shared<InteractionSet>(Interactions{}, false, mapper),
                                    std::make_shared<InteractionList>(Interactions{a}, false, mapper),
                                    std::make_shared<InteractionSet>(Interactions{b, c}, false, mapper)});
    EXPECT_EQ(all.RemainingCount(), 3);
    EXPECT_EQ(*all.AcceptableInteractions(), Interactions{a});
    EXPECT_EQ(FailureOf([&] { all.Accept(b); }), "Interaction is not acceptable: TapId: 2");
    all.Accept(a);
    all.Accept(all.AvailableInteractions()->front());
    EXPECT_EQ(all.RemainingCount(), 1);
    all.Accept(c);
    ExpectNothingLeft(all);
    EXPECT_EQ(all.AcceptedInteractions(), (Interactions{a, b, c}));
}

TEST_F(InteractionCollections, ShuffledInteractionsKeepTheirUnits) {
    using Words = std::vector<Noun>;
    const std::vector<Nouns> animals{Nouns::Dog, Nouns::Cat, Nouns::Cow};
    EXPECT_THROW(mapper.GetUnitID(0), std::logic_error);
    mapper.InitialiseMap();
    EXPECT_EQ(mapper.GetUnitID(7), 7);
    EXPECT_TRUE(mapper.InitialiseUnitsList<Noun>(animals, false).empty());

    Engine::Random::Script draws{1, 0};
    EXPECT_EQ(*InteractionList({a, b, c}, true, mapper).AvailableInteractions(), (Interactions{c, a, b}));
    EXPECT_EQ(mapper.GetUnitID(0), 1);
    EXPECT_THROW(mapper.GetUnitID(3), std::out_of_range);
    EXPECT_EQ(mapper.InitialiseUnitsList<Noun>(animals, true),
              (Words{Noun(Nouns::Cow), Noun(Nouns::Dog), Noun(Nouns::Cat)}));
    EXPECT_THROW(mapper.InitialiseUnitsList<Noun>(std::vector{Nouns::Dog}, true), std::out_of_range);
}

TEST_F(InteractionCollections, MoreUnitsThanInteractionsAreChosenFrom) {
    using Words = std::vector<Noun>;
    const std::vector<Nouns> animals{Nouns::Dog, Nouns::Cat, Nouns::Cow};
    mapper.InitialiseInteractionsList(Interactions{a, b}, false);
    EXPECT_EQ(mapper.InitialiseUnitsList<Noun>(animals, false), (Words{Noun(Nouns::Dog), Noun(Nouns::Cat)}));
    Engine::Random::Script draws{0, 1};
    EXPECT_EQ(mapper.InitialiseUnitsList<Noun>(animals, true), (Words{Noun(Nouns::Cow), Noun(Nouns::Cat)}));
}

} // namespace
} // namespace Quillo
