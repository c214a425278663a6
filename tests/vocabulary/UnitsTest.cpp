/*
 * Checks how words and phrases are compared and described, and pins the numbers of some tokens.
 * Kind and token decide equality, the text is the name of the token, and an empty unit has an
 * empty text but no type.
 */
#include "vocabulary/Units.h"

#include <gtest/gtest.h>

namespace Quillo {
namespace {

TEST(Units, AreTheSameWhenKindAndTokenAre) {
    EXPECT_EQ(Unit(Noun(Nouns::Dog)), Unit(Noun(Nouns::Dog)));
    EXPECT_NE(Unit(Noun(Nouns::Dog)), Unit(Noun(Nouns::Dogs)));
    EXPECT_NE(Unit(Noun(Nouns::Bread)), Unit(Verb(Verbs::Dance))) << "both are number 1";
    EXPECT_NE(Unit(Noun(Nouns::Water)), Unit());
    // The kind counts for phrases as it does for words.
    EXPECT_NE(Phrase(NounPhrase(NounPhrases::Noun)), Phrase(VerbPhrase(VerbPhrases::Verb)));
    EXPECT_EQ(Phrase(NounPhrase(NounPhrases::WhereIs, Noun(Nouns::Dog))),
              Phrase(NounPhrase(NounPhrases::WhereIs, Noun(Nouns::Cat))))
        << "the words in a phrase do not count";
}

TEST(Units, KnowTheirTextAndType) {
    const struct {
        Unit unit;
        const char* value;
        UnitTypes type;
    } units[] = {{Noun(Nouns::Dog), "Dog", UnitTypes::Noun},
                 {Verb(Verbs::Jump), "Jump", UnitTypes::Verb},
                 {Adjective(Adjectives::Empty), "Empty", UnitTypes::Adjective},
                 {Phonic(Phonics::or_), "or", UnitTypes::Phonic}};
    for (const auto& [unit, value, type] : units) {
        EXPECT_EQ(unit.UnitValue(), value);
        EXPECT_EQ(unit.UnitType(), type) << value;
    }
    EXPECT_EQ(Unit().UnitValue(), "");
    // An empty unit belongs to no kind, so asking for its type throws.
    EXPECT_THROW(Unit().UnitType(), std::logic_error);
    // The token Empty has its name as text, unlike a unit that holds nothing.
    EXPECT_EQ(Phrase(NounNounPhrase(NounNounPhrases::Empty)).UnitValue(), "Empty");
}

// Manifests and animal tables know these by number.
static_assert(static_cast<int>(Nouns::Star) == 40 && static_cast<int>(Nouns::Sheep) == 226);
// Checked by the compiler, so a change that renumbers one of these tokens stops the build.
static_assert(static_cast<int>(Verbs::Sing) == 37 && static_cast<int>(Adjectives::Huge) == 23);
static_assert(static_cast<int>(Phonics::z) == 41 && static_cast<int>(NounPhrases::IWantToCall) == 13);

} // namespace
} // namespace Quillo
