/*
 * Plays phrases from a small scene and checks, by the names of the recordings, which words are
 * heard and in what order. A phrase goes through ClipOf, which tries the phrase managers in turn,
 * and then through Said, which plays the clip and returns the names as one string. The tests that
 * ask for phrases run a frame first, because verbs, unlike nouns, are not found until then. Other
 * tests look at what is logged for a gap in the scene and at the word managers themselves. The
 * last one builds a stage of its own and looks up mascots by colour.
 */
#include "support/AssetsFolder.h"
#include "units/Voice.h"
#include "units/words/AssetManagers.h"
#include "units/words/PhraseAssetManagers.h"

namespace Quillo {
namespace {

using namespace Engine;

// Words and phrases as scenes describe them. Each recording lasts a tenth of a second.
constexpr std::string_view scene = R"({
    "templates": {
        "noun": { "name": "{word}", "NounPackage": { "token": "{noun}", "firstLanguage": "." },
                  "LocalisedNounPackage": { "word": "{word}", "wordClip": "{word}" } },
        "verb": { "name": "{word}", "VerbPackage": { "token": "{verb}", "firstLanguage": "." },
                  "LocalisedVerbPackage": { "verbString": "{word}", "infinitiveClip": "{word}" } },
        "adjective": { "name": "{word}", "AdjectivePackage": { "token": "{adjective}", "firstLanguage": "." },
                       "LocalisedAdjectivePackage": { "adjectiveString": "{word}", "adjectiveClip": "{word}" } }
    },
    "objects": [
        { "name": "Words",
          "NounAssetManager": {}, "VerbAssetManager": {}, "AdjectiveAssetManager": {}, "PhonicAssetManager": {},
          "AtomicUnitAssetManager": { "nounAssets": ".", "verbAssets": ".", "adjectiveAssets": "." },
          "children": [
            { "template": "noun", "with": { "noun": "Dog", "word": "dog" },
              "LocalisedNounPackage": { "nominativeArticle": "the", "possessiveArticle": "my",
                                        "associatedNounClip": "woof", "nextLanguage": "other dog" } },
            { "template": "noun", "with": { "noun": "Dog", "word": "other dog" } },
            { "template": "noun", "with": { "noun": "Stars", "word": "stars" }, "LocalisedNounPackage": { "isPlural": true } },
            { "template": "verb", "with": { "verb": "Jump", "word": "jump" },
              "LocalisedVerbPackage": { "presentContinousClip": "jumping", "presentSimpleClip": "jumps",
                                        "presentSimpleClipWithPreposition": "jumps-to" } },
            { "template": "adjective", "with": { "adjective": "Big", "word": "big" } },
            { "name": "b", "PhonicPackage": { "unit": "b", "firstLanguage": "." },
              "LocalisedPhonicPackage": { "word": "b", "wordClip": "b" } },
            { "name": "story", "StorybookPackage": { "name": "A story" } },
            { "template": "noun", "with": { "noun": "Cat", "word": "cat" }, "NounPackage": { "firstLanguage": null } }] },
        { "name": "Phrases",
          "NounPhraseAssetManager": { "nounAssets": "Words" },
          "VerbPhraseAssetManager": { "verbAssets": "Words" },
          "AdjectivePhraseAssetManager": { "adjectiveAssets": "Words" },
          "PhonicPhraseAssetManager": {},
          "NounVerbPhraseAssetManager": { "nounAssets": "Words", "verbAssets": "Words" },
          "NounNounPhraseAssetManager": { "nounAssets": "Words" },
          "NounAdjectivePhraseAssetManager": { "nounAssets": "Words", "adjectiveAssets": "Words" },
          "NounAdjectiveVerbPhraseAssetManager": { "nounAssets": "Words", "verbAssets": "Words", "adjectiveAssets": "Words" },
          "LocalisedPhrasePackage": { "singularPhrase": "is", "pluralPhrase": "are" },
          "NounPhrasePackage": [
            { "phrase": "WhereIs", "firstLanguage": ".", "requiredArticle": "Nominative" },
            { "phrase": "HereIs", "firstLanguage": "first", "requiredArticle": "Accusative" },
            { "phrase": "NoNot" }],
          "NounWithAssociatedPhrasePackage": { "phrase": "LetsFind", "firstLanguage": "." },
          "VerbPhrasePackage": [
            { "phrase": "BobWantsTo", "firstLanguage": ".", "verbTenses": "PresentSimple", "requiresPreposition": true },
            { "phrase": "NoNot", "firstLanguage": ".", "verbTenses": "PresentContinuous", "requiresPreposition": true,
              "verbPrecedesPhrase": true }],
          "AdjectivePhrasePackage": { "phrase": "NoNot", "firstLanguage": "first" },
          "PhonicPhrasePackage": { "phrase": "HereIs", "firstLanguage": "." },
          "NounVerbPhrasePackage": [
            { "phrase": "NounIsVerbing", "firstLanguage": ".", "nounIsObject": true, "verbTense": "PresentContinuous" },
            { "phrase": "BobIsVerbingNoun", "firstLanguage": ".", "nounIsObject": true },
            { "phrase": "NounVerbs", "firstLanguage": ".", "verbTense": "PresentSimple" }],
          "NounNounPhrasePackage": [
            { "phrase": "TheNounWantsToGoNoun", "firstLanguage": ".", "requiredFirstArticle": "Possessive" },
            { "phrase": "FirstNoNot", "firstLanguage": "." },
            { "phrase": "SecondNoNot", "firstLanguage": "." },
            { "phrase": "FirstNoun", "firstLanguage": "." },
            { "phrase": "SecondNoun", "firstLanguage": "." },
            { "phrase": "Empty", "firstLanguage": "." }],
          "NounAdjectivePhrasePackage": [
            { "phrase": "NounIsAdjective", "firstLanguage": "." },
            { "phrase": "HereIs", "firstLanguage": ".", "requiredArticle": "Nominative" }],
          "NounAdjectiveVerbPhrasePackage": [
            { "phrase": "BobIsVerbingAdjectiveNoun", "firstLanguage": ".", "nounIsObject": true,
              "requiredArticle": "Accusative" },
            { "phrase": "AdjectiveNounVerbs", "firstLanguage": "." }],
          "children": [
            { "name": "first", "LocalisedPhrasePackage": { "singularPhrase": "is", "nounPrecedesPhrase": true } }] }]})";

// The scene splits the data over two objects: Words holds the word managers, with the packages as
// children, and Phrases holds the phrase managers together with their packages. In references, "."
// is the object itself, and "first" is a child whose language has no plural phrase and puts the
// noun before the phrase. GoogleTest builds the fixture anew for each test, so sounds and log
// lines do not carry over.
class PackagesTest : public testing::Test {
protected:
    PackagesTest() {
        const std::string sound = WavOf(*Tone(0.1, 8000));
        for (const char* name :
             {"dog", "stars", "jump", "big", "the", "my", "woof", "jumping", "jumps", "jumps-to", "b", "is", "are"}) {
            // One sound serves all the names, since the tests tell recordings apart by name and
            // not by content. The scene also names "cat" and "other dog", which get no recording
            // here, so a new case must not expect to hear them.
            assets.Put(name, sound);
        }
        stage.Load(scene);
    }

    // As a game asks: one manager after the other.
    PackagedClipPtr ClipOf(const Phrase& phrase) {
        // Managers of another kind give null and log nothing, so a phrase can be offered to each
        // of them until one has a clip.
        for (const auto& manager : stage["Phrases"].GetAll<PhraseAssetManager>()) {
            if (const PackagedClipPtr clip = manager->GetClip(phrase)) return clip;
        }
        return nullptr;
    }

    // Twelve steps of a tenth of a second outlast the longest phrase here, which has four
    // recordings, so each clip ends before the next case begins.
    std::string Said(const PackagedClipPtr& clip) {
        if (!clip) return "nothing";
        stage.voice.PlayNow(clip, false);
        std::string said = stage.Hear(12);
        // The silence after the last name is cut off, so that "is the dog . . ." becomes "is the
        // dog". If only silence was heard, find_last_not_of gives npos, npos + 1 wraps to 0, and
        // the string ends up empty.
        said.erase(said.find_last_not_of(" .") + 1);
        return said;
    }

    // Declared before the stage, so the folder exists before the stage is built and is destroyed
    // after it.
    AssetsFolder assets;
    Voice stage;
};

constexpr Noun dog(Nouns::Dog);
constexpr Noun stars(Nouns::Stars);
// A valid token that has no package in this scene.
constexpr Noun unknown(Nouns::Water);
constexpr Verb jump(Verbs::Jump);
constexpr Adjective big(Adjectives::Big);

TEST_F(PackagesTest, PhrasesAreSaidWithTheirWordsInTheirOrder) {
    // Starts the scene; without it the verbs would not be found.
    stage.Frame();
    // The noun decides the number: stars are plural and get "are". HereIs still gives "stars is",
    // because its language has no plural phrase. An article that the noun lacks is left out, as in
    // "are stars". In the present simple one dog "jumps", while the plural stars take the plain
    // "jump". Of two nouns, FirstNoNot says and follows the first, and SecondNoNot the second.
    const std::pair<Phrase, const char*> cases[] = {
        {NounPhrase{NounPhrases::WhereIs, dog}, "is the dog"},
        {NounPhrase{NounPhrases::WhereIs, stars}, "are stars"},
        {NounPhrase{NounPhrases::HereIs, dog}, "the dog is"}, // nobody recorded the accusative
        {NounPhrase{NounPhrases::HereIs, stars}, "stars is"},
        {NounPhrase{NounPhrases::LetsFind, dog}, "is dog woof"},
        {VerbPhrase{VerbPhrases::BobWantsTo, jump}, "is jumps-to"},
        {VerbPhrase{VerbPhrases::NoNot, jump}, "jumping is"},
        {AdjectivePhrase{AdjectivePhrases::NoNot, big}, "big is"},
        {NounVerbPhrase{NounVerbPhrases::NounIsVerbing, dog, jump}, "dog is jumping"},
        {NounVerbPhrase{NounVerbPhrases::BobIsVerbingNoun, stars, jump}, "are jump stars"},
        {NounVerbPhrase{NounVerbPhrases::NounVerbs, dog, jump}, "dog jumps is"},
        {NounVerbPhrase{NounVerbPhrases::NounVerbs, stars, jump}, "stars jump are"},
        {NounNounPhrase{NounNounPhrases::TheNounWantsToGoNoun, dog, stars}, "my dog is stars"},
        {NounNounPhrase{NounNounPhrases::FirstNoNot, stars, dog}, "are stars"},
        {NounNounPhrase{NounNounPhrases::SecondNoNot, stars, dog}, "is dog"},
        {NounNounPhrase{NounNounPhrases::FirstNoun, dog, stars}, "dog"},
        {NounNounPhrase{NounNounPhrases::SecondNoun, dog, stars}, "stars"},
        {NounNounPhrase{NounNounPhrases::Empty, dog, stars}, "is dog stars"},
        {NounAdjectivePhrase{NounAdjectivePhrases::NounIsAdjective, dog, big}, "dog is big"},
        {NounAdjectivePhrase{NounAdjectivePhrases::HereIs, dog, big}, "is the big dog"},
        {NounAdjectivePhrase{NounAdjectivePhrases::HereIs, dog}, "the dog is"},
        {NounAdjectiveVerbPhrase{NounAdjectiveVerbPhrases::BobIsVerbingAdjectiveNoun, dog, jump, big},
         "is jump big dog"},
        {NounAdjectiveVerbPhrase{NounAdjectiveVerbPhrases::AdjectiveNounVerbs, dog, jump, big}, "big dog jump is"},
    };
    for (const auto& [phrase, said] : cases) EXPECT_EQ(Said(ClipOf(phrase)), said) << phrase.UnitValue();
}

// A missing word is no error: the phrase is either over at once or lasts one second without a
// sound.
TEST_F(PackagesTest, WithoutAWordThereIsASilence) {
    stage.Frame();
    // The phrases of a single word take no time, those of several words take ten tenths. One gap
    // silences the whole phrase: FirstNoun has its dog, yet is not said without the second noun.
    // An adjective may be missing from HereIs, which then says "the dog is", but not from
    // AdjectiveNounVerbs.
    const std::pair<Phrase, int> cases[] = {
        {NounPhrase{NounPhrases::WhereIs, unknown}, 0},
        {NounPhrase{NounPhrases::LetsFind}, 0},
        {VerbPhrase{VerbPhrases::NoNot}, 0},
        {AdjectivePhrase{AdjectivePhrases::NoNot}, 0},
        {PhonicPhrase{PhonicPhrases::HereIs}, 0},
        {NounVerbPhrase{NounVerbPhrases::NounVerbs, dog}, 10},
        {NounNounPhrase{NounNounPhrases::FirstNoun, dog}, 10},
        {NounAdjectivePhrase{NounAdjectivePhrases::HereIs, {}, big}, 10},
        {NounAdjectiveVerbPhrase{NounAdjectiveVerbPhrases::AdjectiveNounVerbs, dog, jump}, 10},
    };
    for (const auto& [phrase, tenths] : cases) {
        SCOPED_TRACE(phrase.UnitValue());
        // Waiting on a routine measures the time that a game would be held up by the phrase.
        const auto waiting = stage.world.StartRoutine(stage.voice.PlayNowAndWait(ClipOf(phrase)));
        int waited = 0;
        // Whether the routine still runs is asked before time moves on, so a phrase that ends at
        // once counts 0. Each step must be silent, so a stray sound fails here even if the length
        // is right.
        for (; waiting.IsRunning(); ++waited) EXPECT_EQ(stage.Hear(1), ".");
        EXPECT_EQ(waited, tenths);
    }
}

TEST_F(PackagesTest, WhatTheSceneLacksIsLoggedAndNotSaid) {
    stage.Frame();
    // No phrase at all and the token Empty are ordinary requests for nothing, so unlike the gaps
    // below they leave the log empty.
    EXPECT_EQ(Said(ClipOf({})), "nothing");
    EXPECT_EQ(Said(ClipOf(NounPhrase{NounPhrases::Empty})), "nothing");
    EXPECT_TRUE(stage.TakeLog().empty());

    // Each case breaks the chain at another link: no package for the phrase, a phrase package
    // without a language, a word package without one, and a phrase manager that was not told where
    // its words are. The cat gets there by setting to null the firstLanguage that its template
    // provides.
    const std::pair<Phrase, const char*> cases[] = {
        {NounPhrase{NounPhrases::Yummy, dog},
         "Yummy is not said: NounPhraseAssetManager of Phrases has no package for it"},
        {NounPhrase{NounPhrases::NoNot, dog},
         "NoNot is not said: NounPhrasePackage.firstLanguage of Phrases is absent"},
        {NounPhrase{NounPhrases::WhereIs, Noun(Nouns::Cat)},
         "WhereIs is not said: NounPackage.firstLanguage of Words/cat is absent"},
        {PhonicPhrase{PhonicPhrases::HereIs, Phonic(Phonics::b)},
         "HereIs is not said: PhonicPhraseAssetManager.phonicAssets of Phrases is absent"},
    };
    for (const auto& [phrase, line] : cases) {
        EXPECT_EQ(Said(ClipOf(phrase)), "nothing");
        // The whole log is compared, so the line must come exactly once and the other managers
        // must keep quiet.
        EXPECT_EQ(stage.TakeLog(), std::vector<std::string>{line});
    }
}

TEST_F(PackagesTest, ManagersFindTheFirstPackageOfAWord) {
    auto& words = stage.Get<AtomicUnitAssetManager>();
    // Two packages have the token Dog, "dog" and "other dog", and the one that comes first in the
    // scene is found.
    EXPECT_EQ(words.GetPackage(dog)->String(), "dog") << "nouns are found before the scene has started";
    // Has to stay above the call of Frame, after which the same verb is found.
    EXPECT_FALSE(words.GetPackage(jump));
    stage.Frame();
    EXPECT_EQ(words.GetPackage(jump)->String(), "jump");
    EXPECT_EQ(words.GetPackage(big)->Unit(), Unit(big));
    EXPECT_FALSE(words.GetPackage(unknown));
    EXPECT_FALSE(words.GetPackage(Phonic(Phonics::b))) << "it was not told who knows phonics";
    EXPECT_EQ(stage.Get<PhonicAssetManager>().GetPackage(Phonic(Phonics::b))->String(), "b");
    // A word of the wrong kind gives null and does not throw.
    EXPECT_FALSE(stage.Get<NounAssetManager>().GetPackage(jump));
}

TEST_F(PackagesTest, LanguagesFollowOneAnother) {
    // The first language of the dog names "other dog" as its nextLanguage, which makes a chain of
    // two. Index 0 is the start itself, 1 the next one, and an index past the end gives null.
    const auto first = stage.Get<NounPackage>("Words/dog").firstLanguage;
    EXPECT_EQ(GetLanguage(first, 0), first);
    EXPECT_EQ(GetLanguage(first, 1)->word, "other dog");
    EXPECT_FALSE(GetLanguage(first, 2));
}

TEST(QuilloAssetManager, FindsTheMascotOfAnAnswer) {
    Stage stage(R"({"objects": [{"name": "red"}, {"name": "blue"},
        {"name": "Mascots", "QuilloAssetManager": {"redInteraction": "red", "blueInteraction": "blue"}}]})");
    const auto& mascots = stage.Get<QuilloAssetManager>();
    // The event is left at its default, because the colour alone picks the mascot. A colour
    // without a mascot and an interaction of another kind both give null.
    EXPECT_EQ(mascots.GetQuillo(QuilloInteraction{{}, QuilloColors::Blue})->name, "blue");
    EXPECT_FALSE(mascots.GetQuillo(QuilloColors::Green));
    EXPECT_FALSE(mascots.GetQuillo(TapInteraction{1}));
}

} // namespace
} // namespace Quillo
