/*
 * Goes through the words and phrases of the shared scenes and checks that they have packages,
 * pictures and recordings, and that phrases are put together properly. The fixture installs the
 * app and the units, loads a scene that uses the shared files, and runs one frame. Words are then
 * fetched through Find and phrases through ClipOf or Said. Looking up a word may add a package to
 * the scene, so the tests that count children depend on the order of their steps.
 */
#include "units/words/Vocabulary.h"

#include "app/Installers.h"
#include "engine/scene/SceneFile.h"
#include "support/AssetsFolder.h"
#include "units/Installers.h"
#include "units/Voice.h"
#include "units/words/AssetManagers.h"
#include "units/words/IconDirectories.h"
#include "units/words/PhraseAssetManagers.h"

namespace Quillo {
namespace {

using namespace Engine;

// The words and phrases that the system comes with.
class VocabularyTest : public testing::Test {
protected:
    // The scene brings a dog of its own, tagged "mine", next to the shared words, so that a test
    // can tell whose package is found. The frame at the end starts the scene, before which not
    // every word would be found.
    VocabularyTest() {
        Installers::InstallApp(stage.world);
        Installers::InstallUnits(stage.world);
        stage.world.scenes.Define("words", ReadScene(R"({
            "use": ["shared/words.json", "shared/phrases.json"],
            "objects": [
                { "template": "words",
                  "children": [{ "name": "My dog", "tag": "mine", "NounPackage": { "token": "Dog", "actor": "." } }] },
                { "template": "directories" },
                { "template": "noun phrases" }, { "template": "verb phrases" }, { "template": "adjective phrases" },
                { "template": "phonic phrases" }, { "template": "phrases of noun and verb" },
                { "template": "phrases of two nouns" }, { "template": "phrases of noun and adjective" },
                { "template": "phrases of noun, adjective and verb" }] })",
                                                     "content/scenes/words.json"));
        stage.world.scenes.Load("words");
        stage.Frame();
    }

    template <class Package, class Word>
    Package& Find(Word word) {
        const auto package = stage.Get<AtomicUnitAssetManager>().GetPackage(word);
        // Throws with the name of the word, so a token without a package is easy to spot in a
        // failed test. A package of another type than asked for makes the cast below throw
        // std::bad_cast.
        if (!package) throw std::out_of_range(fmt::format("There is no {}", word.UnitValue()));
        return dynamic_cast<Package&>(*package);
    }

    PackagedClipPtr ClipOf(const Phrase& phrase) {
        // Searches the whole world and not one object, as the templates spread the managers over
        // several objects.
        for (const auto& manager : stage.world.FindAll<PhraseAssetManager>()) {
            if (const PackagedClipPtr clip = manager->GetClip(phrase)) return clip;
        }
        return nullptr;
    }

    // The recordings that play one after the other.
    std::string Said(const Phrase& phrase) {
        // The recordings differ in length, so this looks at what is playing in each frame and
        // notes a name only when it changes. If the frames show where_is, where_is, the, dog, the
        // result is "where_is the dog". A recording that directly follows itself would count once,
        // even with a pause in between.
        const auto saying = stage.world.StartRoutine(stage.voice.PlayNowAndWait(ClipOf(phrase)));
        std::string said, last;
        // The frame advances in the loop header, so that continue moves time on as well; otherwise
        // the loop would never end.
        for (; saying.IsRunning(); stage.Frame()) {
            const auto playing = stage.Playing();
            if (playing.empty() || playing.front() == last) continue;
            last = playing.front();
            said += (said.empty() ? "" : " ") + last;
        }
        return said;
    }

    Voice stage;
};

// The pictures of words are 200 by 200, so any other size counts as no picture.
void ExpectPicture(const Asset<Sprite>& picture, std::string_view word) {
    EXPECT_EQ(picture->Size(), glm::vec2(200)) << word << " has no picture";
}
// Whatever can't be heard is an error in the log, and fails the test.
void Hear(std::initializer_list<Recording> recordings) {
    for (const Recording& recording : recordings) {
        // Words need not have every recording, so an empty one is passed over, but one that is
        // named has to load.
        if (recording) recording->Load();
    }
}

TEST_F(VocabularyTest, EveryWordCanBeSeenAndHeard) {
    // Runs over the values of the enumeration, so a token added without a package, picture or
    // working recording makes this test fail.
    for (const auto token : ValuesOf<Nouns>()) {
        const Noun noun(token);
        const auto& package = Find<NounPackage>(noun);
        const LocalisedNounPackage& language = *package.firstLanguage;
        ExpectPicture(package.sticker, noun.UnitValue());
        Hear({language.wordClip, language.nominativeArticle, language.articleBeforeVowel, language.possessiveArticle,
              language.associatedNounClip});
    }
    for (const auto token : ValuesOf<Verbs>()) {
        const Verb verb(token);
        const auto& package = Find<VerbPackage>(verb);
        const LocalisedVerbPackage& language = *package.firstLanguage;
        ExpectPicture(package.sticker, verb.UnitValue());
        Hear({language.wordClip, language.presentContinuousClip, language.presentSimpleClip,
              language.infinitiveClipWithPreposition, language.presentContinuousClipWithPreposition,
              language.presentSimpleClipWithPreposition});
    }
    for (const auto token : ValuesOf<Adjectives>()) {
        const Adjective adjective(token);
        const auto& package = Find<AdjectivePackage>(adjective);
        ExpectPicture(package.sticker, adjective.UnitValue());
        Hear({package.firstLanguage->wordClip});
    }
    // Phonics have two pictures, the plain one and the dotted one, and both are needed.
    for (const auto token : ValuesOf<Phonics>()) {
        const Phonic phonic(token);
        const auto& package = Find<PhonicPackage>(phonic);
        ExpectPicture(package.sticker, phonic.UnitValue());
        ExpectPicture(package.dottedPhonicImage, phonic.UnitValue());
        Hear({package.firstLanguage->wordClip});
    }
}

TEST_F(VocabularyTest, EveryPhraseCanBeSaid) {
    // One sample word of each kind is enough, since this test is about the phrases and not about
    // the words in them.
    const Noun dog(Nouns::Dog);
    const Verb jump(Verbs::Jump);
    const Adjective red(Adjectives::Red);
    std::vector<Phrase> phrases;
    for (const auto token : ValuesOf<NounPhrases>()) phrases.push_back(NounPhrase{token, dog});
    for (const auto token : ValuesOf<VerbPhrases>()) phrases.push_back(VerbPhrase{token, jump});
    for (const auto token : ValuesOf<AdjectivePhrases>()) phrases.push_back(AdjectivePhrase{token, red});
    for (const auto token : ValuesOf<PhonicPhrases>()) phrases.push_back(PhonicPhrase{token, Phonic(Phonics::sh)});
    for (const auto token : ValuesOf<NounVerbPhrases>()) phrases.push_back(NounVerbPhrase{token, dog, jump});
    for (const auto token : ValuesOf<NounNounPhrases>()) phrases.push_back(NounNounPhrase{token, dog, dog});
    for (const auto token : ValuesOf<NounAdjectivePhrases>()) phrases.push_back(NounAdjectivePhrase{token, dog, red});
    for (const auto token : ValuesOf<NounAdjectiveVerbPhrases>()) {
        phrases.push_back(NounAdjectiveVerbPhrase{token, dog, jump, red});
    }
    for (const Phrase& phrase : phrases) {
        // Tokens called Empty are left out, whichever kind of phrase they belong to. For the
        // others only the presence of a clip is checked here; the recordings of the phrases are
        // loaded below.
        if (phrase.UnitValue() != "Empty") EXPECT_TRUE(ClipOf(phrase)) << phrase.UnitValue();
    }
    for (const auto& language : stage.world.FindAll<LocalisedPhrasePackage>()) {
        Hear({language->singularPhrase, language->pluralPhrase});
    }
}

TEST_F(VocabularyTest, PhrasesGoWithTheirWords) {
    const Noun dog(Nouns::Dog);
    // The article suits the word right after it: "thee apple", but "the red apple" and "thee
    // orange dog". It goes by sound and not by spelling, so the unicorn has "the", and Mummy and
    // Upstairs have none. Plural nouns choose the other recording of the phrase, as in "the dogs
    // want_to_go". A verb with an object brings its preposition, "jumping_over the dog", and does
    // without it in "the dog is jumping".
    const std::pair<Phrase, const char*> cases[]{
        {NounPhrase{NounPhrases::WhereIs, dog}, "where_is the dog"},
        {NounPhrase{NounPhrases::WhereIs, Noun(Nouns::Mummy)}, "where_is mummy"},
        {NounPhrase{NounPhrases::WhereIs, Noun(Nouns::Apple)}, "where_is thee apple"},
        {NounPhrase{NounPhrases::WhereIs, Noun(Nouns::Unicorn)}, "where_is the unicorn"},
        {NounAdjectivePhrase{NounAdjectivePhrases::WhereIs, Noun(Nouns::Apple), Adjective(Adjectives::Red)},
         "where_is the red apple"},
        {NounPhrase{NounPhrases::NoNot, Noun(Nouns::Peas)}, "no_not_plural the peas"},
        {NounPhrase{NounPhrases::Noun, Noun(Nouns::ChickenFood)}, "chicken"},
        {VerbPhrase{VerbPhrases::WhereIs, Verb(Verbs::Sleep)}, "who_is sleeping"},
        {NounVerbPhrase{NounVerbPhrases::BobIsVerbingNoun, dog, Verb(Verbs::Jump)}, "bob_is jumping_over the dog"},
        {NounVerbPhrase{NounVerbPhrases::NounIsVerbing, dog, Verb(Verbs::Jump)}, "the dog is jumping"},
        {NounNounPhrase{NounNounPhrases::TheNounWantsToGoNoun, dog, Noun(Nouns::Upstairs)},
         "the dog wants_to_go upstairs"},
        {NounNounPhrase{NounNounPhrases::TheNounWantsToGoNoun, Noun(Nouns::Dogs), Noun(Nouns::Upstairs)},
         "the dogs want_to_go upstairs"},
        {NounNounPhrase{NounNounPhrases::SecondNoNot, dog, Noun(Nouns::Glasses)}, "no_not_plural the glasses"},
        {NounAdjectiveVerbPhrase{NounAdjectiveVerbPhrases::AdjectiveNounVerbs, dog, Verb(Verbs::Cry),
                                 Adjective(Adjectives::Orange)},
         "thee orange dog cries"},
    };
    for (const auto& [phrase, said] : cases) EXPECT_EQ(Said(phrase), said);
}

TEST_F(VocabularyTest, NounsKnowTheirIndefiniteArticles) {
    // These articles are text and not recordings. They too follow the sound, "an" for the ant but
    // "a" for the unicorn; a plural has "some", and an empty text means that the noun takes no
    // article.
    const std::pair<Nouns, const char*> cases[]{{Nouns::Dog, "a"},        {Nouns::Ant, "an"}, {Nouns::Unicorn, "a"},
                                                {Nouns::Glasses, "some"}, {Nouns::Milk, ""},  {Nouns::Mummy, ""}};
    for (const auto& [noun, article] : cases) {
        EXPECT_EQ(Find<NounPackage>(Noun(noun)).firstLanguage->indefiniteArticle, article);
    }
}

TEST_F(VocabularyTest, PackagesAreMadeWhenTheyAreNeeded) {
    const SceneObject& words = stage["Words"];
    // Only the dog from the scene is there at first. Asking for the cat adds a second child, and
    // asking again returns the same package, so references to it stay good and the count stays at
    // 2.
    EXPECT_EQ(words.ChildCount(), 1u);
    const auto& cat = Find<NounPackage>(Noun(Nouns::Cat));
    EXPECT_EQ(&Find<NounPackage>(Noun(Nouns::Cat)), &cat);
    EXPECT_EQ(words.ChildCount(), 2u);

    const auto& dog = Find<NounPackage>(Noun(Nouns::Dog));
    EXPECT_EQ(dog.object->tag, "mine") << "what the scene says about a word counts";
    // The dog in the scene gives no text of its own, and still has that of the shared word.
    EXPECT_EQ(dog.String(), "dog");
}

TEST_F(VocabularyTest, DirectoriesHaveAPackageForEachOfTheirPictures) {
    using namespace Directories;
    const auto& nouns = stage.Get<NounsIconDirectory>();
    const auto picture = [](const char* word) {
        return Asset<Sprite>::Named(fmt::format("pictures/words/{}.svg", word));
    };
    // The picture need not be named after the token: Star uses space_star, while Sun uses sun.
    EXPECT_EQ(nouns.GetPackage("Star")->sticker, picture("space_star"));
    EXPECT_EQ(nouns.GetPackage("Sun")->sticker, picture("sun"));
    EXPECT_FALSE(nouns.GetPackage("Owl"));
    // The two pictures found above made a package each, and the Owl, which has none, added
    // nothing. This has to be counted before all packages are asked for.
    EXPECT_EQ(nouns.object->ChildCount(), 2u);
    EXPECT_EQ(nouns.GetAllPackages().size(), 219u);
    EXPECT_EQ(stage.Get<VerbsIconDirectory>().GetAllPackages().size(), 36u);
    EXPECT_EQ(stage.Get<AdjectivesIconDirectory>().GetAllPackages().size(), 24u);

    const auto& animals = stage.Get<AnimalStatesDirectory>();
    // Each animal needs all three poses, and a failure names the animal.
    for (const auto& animal : animals.animals) {
        for (const auto& pose :
             {animals.ConvertNounToIdleSprite(animal.noun), animals.ConvertNounToHidingSprite(animal.noun),
              animals.ConvertNounToJumpingSprite(animal.noun)}) {
            ExpectPicture(pose, NameOf(animal.noun));
        }
    }
    EXPECT_EQ(animals.animals.size(), 18u);
}

} // namespace
} // namespace Quillo
