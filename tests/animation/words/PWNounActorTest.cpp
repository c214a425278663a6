/*
 * Tests how PWNounActor chooses, shows, moves, scales and speaks the pictures of nouns. Each test
 * loads the same small scene, with word packages under Words, three pictures on the actor's list
 * and an End to move to. SaveNoun or TurnOnNounOnly comes first in most tests, because the later
 * calls work on the picture chosen there. Frames runs a routine and gives the number of frames it
 * took.
 */
#include "animation/words/PWNounActor.h"

#include <gmock/gmock.h>

#include "animation/Frames.h"
#include "app/Colors.h"
#include "engine/draw/Image.h"
#include "engine/scene/GamePause.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

using testing::ElementsAre;

// Two pictures hold Dog and one holds Cup. Apple has a package but no picture, and Cow has
// neither, so the tests can tell a missing picture from a missing package.
constexpr auto scene = R"({
    "templates": {
        "word": { "name": "{noun} package", "LocalisedNounPackage": {},
                  "NounPackage": { "token": "{noun}", "firstLanguage": ".", "nounImage": "pictures/words/{picture}.svg" } },
        "picture": { "name": "{name}", "position": [1, 2], "Image": {}, "SingleNoun": { "noun": "{noun}" },
                     "NounPositions": { "endPosition": "End" } }
    },
    "objects": [
        { "name": "Words", "NounAssetManager": {},
          "children": [{ "template": "word", "with": { "noun": "Dog", "picture": "dog" } },
                       { "template": "word", "with": { "noun": "Cup", "picture": "cup" } },
                       { "template": "word", "with": { "noun": "Apple", "picture": "apple" } }] },
        { "name": "Panel", "AudioSource": {},
          "PWNounActor": { "nouns": ["a", "b", "c"], "nounAssetManager": "Words", "nounPlayer": "." } },
        { "template": "picture", "with": { "name": "a", "noun": "Dog" } },
        { "template": "picture", "with": { "name": "b", "noun": "Dog" } },
        { "template": "picture", "with": { "name": "c", "noun": "Cup" } },
        { "name": "End", "position": [1, 6] }
    ] })";

struct PWNounActorTest : testing::Test {
    Stage stage{scene};
    PWNounActor& nouns = stage.Get<PWNounActor>();
    const Unit dog = Noun(Nouns::Dog), cup = Noun(Nouns::Cup), apple = Noun(Nouns::Apple), cow = Noun(Nouns::Cow);

    // Gives one character for each picture in list order, its name if it is on and a dash if not:
    // "-b-" means that b alone is on.
    std::string Shown() {
        std::string names;
        for (const char* name : {"a", "b", "c"}) names += stage[name].IsActive() ? name : "-";
        return names;
    }
};

TEST_F(PWNounActorTest, FillsThePicturesWithTheWordsOfATurn) {
    // Without a package for Cow the middle picture is passed over with a line in the log. Dog
    // still goes to the third picture, so places don't shift.
    nouns.SetNounsToObjects({apple, cow, dog});
    EXPECT_EQ(stage.Get<SingleNoun>("a").noun, Nouns::Apple);
    EXPECT_EQ(stage.Get<Engine::Image>("a").sprite, stage.Get<NounPackage>("Apple package").sticker);
    EXPECT_EQ(stage.Get<SingleNoun>("c").noun, Nouns::Dog);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("PWNounActor of Panel: no package for the noun \"Cow\""));
    EXPECT_EQ(nouns.GetNounFromUnit(cow), Nouns::Cow);

    // This call changes the nouns but not the sprites: a becomes Cup and still shows the sticker
    // of Apple. Equal packages are kept three times.
    nouns.SetNounPackageNounsToObjects({cup, cup, cup});
    EXPECT_EQ(nouns.currentNounPackages.size(), 3);
    EXPECT_EQ(stage.Get<SingleNoun>("a").noun, Nouns::Cup);
    EXPECT_EQ(stage.Get<Engine::Image>("a").sprite, stage.Get<NounPackage>("Apple package").sticker);
}

TEST_F(PWNounActorTest, APictureThatStaysIsSeenWhateverIsChosen) {
    nouns.SaveNoun(cup);
    nouns.StayWith(&stage["End"]);
    // Picture c was saved and then hung under End, so choosing Dog turns off a but leaves c on.
    nouns.TurnOnNounOnly(dog);
    EXPECT_EQ(Shown(), "-bc");
    EXPECT_EQ(stage["c"].Parent().Get(), &stage["End"]);
}

TEST_F(PWNounActorTest, OfTwoPicturesTheLastIsSavedAndTheFirstIsFound) {
    // Both a and b match. The last match is shown and becomes current, while the search through
    // the list stops at the first.
    nouns.TurnOnNounOnly(dog);
    EXPECT_EQ(Shown(), "-b-");
    EXPECT_EQ(nouns.GetCurrentNounFromList().Get(), &stage["a"]);

    // No picture holds Apple, so the current picture stays b, yet the package changes. The two can
    // belong to different nouns.
    nouns.SaveNoun(apple);
    EXPECT_EQ(nouns.currentNoun.Get(), &stage["b"]);
    EXPECT_EQ(nouns.currentNounPackage->token, Nouns::Apple);
    EXPECT_FALSE(nouns.GetNounObjectFromUnit(apple));

    nouns.RemoveCurrentNoun();
    stage.Frame();
    nouns.TurnOnAllNouns(true);
    nouns.TurnOnNounOnly(dog);
    EXPECT_EQ(nouns.currentNoun.Get(), &stage["a"]);
}

TEST_F(PWNounActorTest, MovesThePictureToItsEndAndBack) {
    nouns.toExactPosition = true;
    nouns.SaveNoun(cup);
    auto& positions = stage.Get<NounPositions>("c");
    positions.SetInitialPosition({1, 2, 0});
    EXPECT_NEAR(Frames(stage, nouns, nouns.MoveNounToPosition()), 53, 1);
    EXPECT_EQ(stage["c"].transform.Position(), glm::vec3(1, 6, 0));
    nouns.ResetNounPosition();
    EXPECT_EQ(stage["c"].transform.Position(), glm::vec3(1, 2, 0));

    // A startPosition wins over the initial position: the reset now puts the picture at height 6,
    // not at 2.
    positions.startPosition = &stage["End"];
    positions.SetInitialPosition({1, 2, 0});
    nouns.ResetNounPosition();
    EXPECT_EQ(stage["c"].transform.Position(), glm::vec3(1, 6, 0));
}

TEST_F(PWNounActorTest, GrowsAndTakesTheColourOfAMascot) {
    nouns.SaveNoun(cup);
    // Seven steps of 0.25 from 1 make 2.75. The routine ends in its eighth frame without setting
    // the limit of 3.
    EXPECT_EQ(Frames(stage, nouns, nouns.ScaleNoun(true, 0.25f, 3)), 8);
    EXPECT_EQ(stage["c"].transform.LocalScale(), glm::vec3(2.75));
    nouns.SetNounToColor(nouns.currentNoun, QuilloColors::Green);
    EXPECT_EQ(stage.Get<Engine::Image>("c").colour, Engine::Colour::Bytes(46, 198, 107));
}

TEST(PWNounActor, SaysAWordToItsEndAlsoWhenTheGameIsPausedMeanwhile) {
    Stage stage;
    stage.services = stage.world.MakeContainer(); // a pause holds what belongs to a game
    stage.Load(scene);
    auto& nouns = stage.Get<PWNounActor>();
    stage.Get<LocalisedNounPackage>("Cup package").wordClip = ToneClip(1);
    nouns.SaveNoun(Noun(Nouns::Cup));
    EXPECT_EQ(Frames(stage, nouns, nouns.PlayNounClip(false)), 2);

    // The clip lasts a second and the two paused seconds don't count: 0.5 + 0.4 = 0.9 is still
    // speaking, and 0.2 more is past the end.
    const auto speaking = nouns.StartRoutine(nouns.PlayNounClip(true));
    stage.Play(0.5);
    stage.world.System<Engine::GamePause>().Begin();
    stage.Play(2);
    stage.world.System<Engine::GamePause>().End();
    stage.Play(0.4);
    EXPECT_TRUE(speaking.IsRunning());
    stage.Play(0.2);
    EXPECT_FALSE(speaking.IsRunning());
}

TEST_F(PWNounActorTest, AnUnknownNounDoesNoHarm) {
    // With no picture for the noun all three are hidden. The calls that follow must cope with
    // having nothing to work on, and the routines end without taking a frame.
    nouns.TurnOnNounOnly(cow);
    nouns.SetNounSpriteToSticker();
    nouns.ResetNounPosition();
    EXPECT_EQ(Frames(stage, nouns, nouns.MoveNounToPosition()), 0);
    EXPECT_EQ(Frames(stage, nouns, nouns.ScaleNoun(true, 1, 3)), 0);
    EXPECT_EQ(Frames(stage, nouns, nouns.PlayNounClip(true)), 0);
    EXPECT_EQ(Shown(), "---");
}

} // namespace
} // namespace Quillo::Games
