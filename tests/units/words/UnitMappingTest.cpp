/*
 * Checks how keys and ids from a units manifest become tokens, words and phrases. The mapping
 * looks a key up in the manifest and turns its value into a token of the kind the caller asks for.
 * The two converters build on that mapping: one makes a word from a key or an id, the other joins
 * a phrase key with the keys of its words.
 */
#include <gtest/gtest.h>

#include "support/AssetsFolder.h"
#include "support/FailureOf.h"
#include "units/words/UnitConverters.h"

namespace Quillo {
namespace {

class UnitMapping : public testing::Test {
protected:
    UnitMapping() {
        // The members are built before this body runs, so the manifest is given its file name
        // before the file exists. The tests rely on it not reading the file until a key is asked
        // for.
        assets.Put("units.json", R"({"units": [
            {"key": "noun_dog", "unitValue": "Dog", "unitType": "Noun", "uid": "uid_1"},
            {"key": "noun_dog", "unitValue": "Cat", "unitType": "Noun", "uid": "uid_2"},
            {"key": "verb_run", "unitValue": "Run", "unitType": "Verb", "uid": "uid_3"},
            {"key": "adjective_orange", "unitValue": "Orange", "unitType": "Adjective", "uid": "uid_4"},
            {"key": "phonic_sh", "unitValue": "sh", "unitType": "Phonic", "uid": "uid_5"},
            {"key": "phrase_where", "unitValue": "WhereIs", "unitType": "ActionPhrase", "uid": null},
            {"key": null, "unitValue": null, "uid": "uid_6"}]})");
    }

    AssetsFolder assets;
    UnitsManifestService manifest{"units.json"};
    UnitMappingShim mapping{manifest};
};

TEST_F(UnitMapping, FindsTheTokenOfAKey) {
    EXPECT_EQ(mapping.Map<Nouns>("noun_dog"), Nouns::Dog) << "the first entry counts";
    // The manifest calls this unit an adjective, but Map goes by its template argument and needs
    // only a noun of the same name.
    EXPECT_EQ(mapping.Map<Nouns>("adjective_orange"), Nouns::Orange) << "the caller chooses the kind";
    EXPECT_EQ(mapping.Map<NounPhrases>("phrase_where"), NounPhrases::WhereIs);
    // Keys are case-sensitive. An unknown key and a known key whose value does not fit the kind
    // both fail, with different messages.
    EXPECT_EQ(FailureOf([&] { mapping.Map<Nouns>("Noun_dog"); }),
              "The units manifest has no unit \"Noun_dog\"; did you mean \"noun_dog\"?");
    EXPECT_EQ(FailureOf([&] { mapping.Map<Nouns>("orange"); }),
              "The units manifest has no unit \"orange\"; did you mean \"adjective_orange\"?");
    EXPECT_EQ(FailureOf([&] { mapping.Map<Verbs>("noun_dog"); }),
              "\"noun_dog\" stands for \"Dog\", which is none of the Verbs");
}

TEST_F(UnitMapping, KnowsSomeKeysByItself) {
    // None of these keys is in the manifest above. Each belongs to one kind of token, so asking
    // for a key as another kind throws.
    EXPECT_EQ(mapping.Map<Nouns>("noun_space_star"), Nouns::Star);
    EXPECT_EQ(mapping.Map<NounAdjectivePhrases>("phrase_units"), NounAdjectivePhrases::AdjectiveNoun);
    EXPECT_EQ(mapping.Map<NounVerbPhrases>("phrase_bob_is"), NounVerbPhrases::BobIsVerbingNoun);
    EXPECT_EQ(mapping.Map<NounAdjectiveVerbPhrases>("phrase_units_command"),
              NounAdjectiveVerbPhrases::AdjectiveNounVerbs);
    EXPECT_THROW(mapping.Map<Verbs>("phrase_units"), std::out_of_range);
}

TEST_F(UnitMapping, ConvertsKeysAndIdsToWordsAndPhrases) {
    UnitConverterShim units(mapping);
    // The caller names no kind here, so the type in the manifest decides it.
    EXPECT_EQ(units.Convert("uid_3"), Unit(Verb(Verbs::Run)));
    EXPECT_EQ(units.Convert("adjective_orange"), Unit(Adjective(Adjectives::Orange)));
    EXPECT_EQ(units.Convert("uid_5"), Unit()) << "a phonic has no package here";
    EXPECT_THROW(units.Convert("noun_unknown"), std::out_of_range);

    // FindWord also knows phonics, and for a phrase or an unknown key it gives an empty unit where
    // Convert would throw.
    EXPECT_EQ(mapping.FindWord("uid_5"), Unit(Phonic(Phonics::sh)));
    EXPECT_EQ(mapping.FindWord("noun_dog"), Unit(Noun(Nouns::Dog)));
    EXPECT_EQ(mapping.FindWord("phrase_where"), Unit()) << "no word";
    EXPECT_EQ(mapping.FindWord("once"), Unit()) << "unknown";

    PhraseConverterShim phrases(mapping);
    const Phrase phrase = phrases.Convert("phrase_where", {"noun_dog"});
    EXPECT_EQ(phrase, Phrase(NounPhrase(NounPhrases::WhereIs)));
    // Comparing phrases ignores their words, so the noun needs a check of its own.
    EXPECT_EQ(phrase.As<NounPhrase>()->noun, Noun(Nouns::Dog));
    // Words of the wrong kind or number give an empty phrase, while an empty list throws.
    EXPECT_FALSE(phrases.Convert("phrase_where", {"verb_run"}));
    EXPECT_FALSE(phrases.Convert("phrase_where", {"noun_dog", "noun_dog"}));
    EXPECT_EQ(FailureOf([&] { phrases.Convert("phrase_where", {}); }),
              "Phrase (phrase_where) must have at least one unit");
}

} // namespace
} // namespace Quillo
