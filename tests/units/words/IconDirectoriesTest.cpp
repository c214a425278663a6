/*
 * Looks up nouns, animal pictures and phrases in directories that are built from one scene, and
 * checks the order of the lists and what happens when something is missing. A phrase is turned
 * into a clip with the help of the unit controller, which in turn searches the noun directory. A
 * missing thing is reported in different ways: as an empty list, a null with or without a log
 * line, or an exception.
 */
#include "units/words/IconDirectories.h"

#include "support/FailureOf.h"
#include "units/Voice.h"
#include "units/words/DirectoryPackages.h"

namespace Quillo {
namespace {

using namespace Engine;
using namespace Directories;

// The children stand in another order than the directory is to list them. The object dog has no
// noun package, and the velocipede's noun is Bike, so a search by object name would give other
// results. Nouns is inactive, and its packages have to be found all the same.
constexpr std::string_view scene = R"({
    "templates": { "noun": { "name": "{name}", "NounPackage": { "token": "{noun}", "firstLanguage": "." },
                             "LocalisedNounPackage": {} } },
    "objects": [
        { "name": "Nouns", "active": false, "NounsIconDirectory": {},
          "children": [
            { "template": "noun", "with": { "name": "star", "noun": "Star" } },
            { "template": "noun", "with": { "name": "starSpace", "noun": "Star" } },
            { "template": "noun", "with": { "name": "sun", "noun": "Sun" } },
            { "template": "noun", "with": { "name": "sunSpace", "noun": "Sun" } },
            { "name": "dog", "StorybookPackage": {} },
            { "template": "noun", "with": { "name": "boat", "noun": "Boat" } },
            { "template": "noun", "with": { "name": "velocipede", "noun": "Bike" } }] },
        { "name": "Phrases", "UnitDirectoryPackageController": { "nouns": "Nouns" },
          "PhraseAssetControllerShim": { "units": "." } },
        { "name": "Animals",
          "AnimalStatesDirectory": { "animals": [
            { "noun": "Unicorn", "idle": "unicorn.svg", "jumping": "jumping_unicorn.svg" }] } }]})";

std::string NamesOf(const AtomicPackageIconDirectory::Packages& packages) {
    std::string names;
    for (const auto& package : packages) names += package->object->name + " ";
    return names;
}

TEST(IconDirectories, ListPackagesInTheirOwnOrder) {
    Stage stage(scene);
    const auto& nouns = *stage["Nouns"].Get<NounsIconDirectory>();
    EXPECT_EQ(nouns.GetName(), "Nouns");
    // Both packages of a noun are listed, and starSpace comes before star although the scene has
    // them the other way round. The dog is left out.
    EXPECT_EQ(NamesOf(nouns.GetAllPackages()), "sun sunSpace starSpace star velocipede boat ");
    EXPECT_EQ(NamesOf(nouns.ConvertSubjectToUnitPackage(Subjects::Vehicles2)), "velocipede boat ");
    // A subject without packages gives an empty list and no failure.
    EXPECT_EQ(NamesOf(nouns.ConvertSubjectToUnitPackage(Subjects::Basketball)), "");
}

TEST(IconDirectories, AnimalsStandIdleInPosesThatTheyLack) {
    Stage stage(scene);
    const auto& animals = stage.Get<AnimalStatesDirectory>();
    const auto idle = animals.ConvertNounToIdleSprite(Nouns::Unicorn);
    EXPECT_TRUE(idle);
    // The entry has no hiding picture, so the idle one stands in, without a word in the log. The
    // single line there comes from the owl, which has no entry at all.
    EXPECT_EQ(animals.ConvertNounToHidingSprite(Nouns::Unicorn), idle);
    EXPECT_NE(animals.ConvertNounToJumpingSprite(Nouns::Unicorn), idle);
    EXPECT_FALSE(animals.ConvertNounToIdleSprite(Nouns::Owl));
    EXPECT_EQ(stage.TakeLog(), std::vector<std::string>{"Missing noun idle sprite from AnimalStatesDirectory"});
}

TEST(UnitDirectoryPackageController, FindsNounsOrFails) {
    Stage stage(scene);
    auto& words = stage.Get<UnitDirectoryPackageController>();
    EXPECT_EQ(words.GetPackage(Noun(Nouns::Sun))->object->name, "sun");
    // Of two packages for one noun the first in the directory's order is taken, not the first in
    // the scene.
    EXPECT_EQ(words.GetPackage(Noun(Nouns::Star))->object->name, "starSpace");
    EXPECT_EQ(FailureOf([&] { words.GetPackage(Noun(Nouns::Dog)); }), "Could not find noun (Dog) in directory");
    words.nouns = nullptr;
    EXPECT_EQ(FailureOf([&] { words.GetPackage(Noun(Nouns::Sun)); }), "Nouns directory is missing");
    // The directory is still missing here, so this message shows that the type of the unit is
    // checked first.
    EXPECT_EQ(FailureOf([&] { words.GetPackage(Verb(Verbs::Jump)); }), "Unit type not supported");
}

TEST(PhraseAssetControllerShim, SaysANounAloneOrNothing) {
    Voice stage;
    stage.Load(scene);
    const auto& phrases = stage.Get<PhraseAssetControllerShim>();
    const Noun sun(Nouns::Sun);
    // Gives the package a tone, so that Hear can tell that it is this noun's own clip that comes
    // out.
    stage.Get<NounPackage>("sun").firstLanguage->wordClip = ToneClip(0.1, "sun");
    stage.voice.PlayNow(phrases.GetClip(NounPhrase{NounPhrases::Noun, sun}), false);
    EXPECT_EQ(stage.Hear(2), "sun .");
    // A phrase that has nothing to say still gets a clip, so a caller can play it like any other.
    // Null is kept for phrases that need more than a lone noun, and for no phrase at all.
    EXPECT_TRUE(phrases.GetClip(NounPhrase{NounPhrases::Noun}));
    EXPECT_TRUE(phrases.GetClip(VerbPhrase{VerbPhrases::Empty}));
    EXPECT_FALSE(phrases.GetClip(NounPhrase{NounPhrases::WhereIs, sun}));
    EXPECT_FALSE(phrases.GetClip(NounVerbPhrase{NounVerbPhrases::NounVerbs, sun}));
    EXPECT_FALSE(phrases.GetClip({}));
}

} // namespace
} // namespace Quillo
