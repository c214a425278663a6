/*
 * Checks a map that pairs interactions with units one to one and can be searched from both sides.
 * Adding a key or value twice is refused, removing either one removes the pair, and the counts of
 * both sides must match.
 */
#include "vocabulary/SymmetricMap.h"

#include <gtest/gtest.h>

#include "support/FailureOf.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/Units.h"

namespace Quillo {
namespace {

const Interaction first = TapInteraction{1};
const Interaction second = TapInteraction{2};
const Unit dog = Noun(Nouns::Dog);
const Unit cat = Noun(Nouns::Cat);

TEST(SymmetricMap, FindsBothWaysAndForgetsBoth) {
    SymmetricMap<Interaction, Unit> map;
    map.Add(first, dog);
    map.Add(second, Unit());
    // The key is a new object, so it is found by its value and not by identity.
    EXPECT_EQ(map.GetValueForKey(TapInteraction{1}), dog);
    EXPECT_EQ(map.GetKeyForValue(Unit()), second) << "one interaction may stand for nothing";

    map.RemoveUsingValue(dog);
    EXPECT_FALSE(map.HasKey(first));
    map.RemoveUsingKey(second);
    EXPECT_EQ(map.Count(), 0);
}

TEST(SymmetricMap, RefusesWhatWouldNotBeOneToOne) {
    SymmetricMap<Interaction, Unit> map;
    // The actions share this map and each has to throw without changing it, which the text below
    // confirms. When key and value are both taken, the message is about the key.
    map.Add(first, dog);
    const struct {
        std::function<void()> action;
        const char* message;
    } cases[] = {
        {[&] { map.Add(first, dog); }, "Cannot add Key(TapId: 1) as it already exists."},
        {[&] { map.Add(second, dog); }, "Cannot add Value(Dog) as it already exists."},
        {[&] { map.GetValueForKey(second); },
         "SymmetricMap<Quillo::Interaction,Quillo::Unit> does not contain Key: TapId: 2"},
        {[&] { map.RemoveUsingValue(cat); },
         "SymmetricMap<Quillo::Interaction,Quillo::Unit> does not contain Value: Cat"},
    };
    for (const auto& [action, message] : cases) EXPECT_EQ(FailureOf(action), message);
    EXPECT_EQ(map.Text(), "[SymmetricMap: Keys=[TapId: 1], Values=[Dog], Count=1]");

    // Values gives access to the map's own list, so clearing it leaves a key without a value. The
    // map then refuses even a simple question, which is why this comes last.
    map.Values().clear();
    EXPECT_EQ(FailureOf([&] { map.HasKey(first); }),
              "SymmetricMap<Quillo::Interaction,Quillo::Unit> has non-matching counts keys: 1 and values:0");
}

} // namespace
} // namespace Quillo
