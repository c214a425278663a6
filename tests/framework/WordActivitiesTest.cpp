/*
 * Plays whole word activities the way a child does, by taps, drags and waiting, and checks the
 * pictures, the sounds and the places of things. Begin() hands the chosen words to the stage,
 * loads a scene and plays on until the judge listens; the test then answers and lets time pass.
 * Words that aren't given, or can't be used, are filled in by the scene. The stage is shared
 * within a test, so a test that begins several scenes unloads one before the next.
 */
#include <fmt/ranges.h>
#include <gtest/gtest.h>

#include "app/Colors.h"
#include "app/lesson/AskingGame.h"
#include "app/lesson/PauseService.h"
#include "engine/base/Disk.h"
#include "engine/draw/ColouringCanvas.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/motion/Skeleton.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/SceneFile.h"
#include "framework/GameLog.h"

namespace Quillo::Zorbel {
namespace {

using Engine::Asset;
using Engine::Sprite;
using Engine::SpriteRenderer;

class WordActivities : public testing::Test {
protected:
    // The words are keyed by the names of the scene's variables and are set before it is loaded,
    // so that they are there when it looks for them. With none given it shows its usual ones.
    void Begin(const std::string& scene, const Engine::OrderedMap<std::string, std::string>& words) {
        stage.BeginGame(words);
        stage.Load(scene);
        stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
    }
    IAskingGame& Judge() { return stage.Get<IAskingGame>("Judge"); }
    bool Shows(const std::string& object, const std::string& word) {
        // The prefix of a word isn't part of its picture's name: both "noun_dog" and "uid_dog" are
        // "dog" here.
        return stage.Get<SpriteRenderer>(object).sprite == Asset<Sprite>::Named("pictures/words/" + word + ".svg");
    }

    ActivityStage stage;
};

TEST_F(WordActivities, APlaceTakesItsOwnThingOnly) {
    Begin("ms_places", {{"word0", "noun_dog"}, {"word1", "uid_apple"}, {"word2", "noun_cup"}});
    EXPECT_TRUE(Shows("Thing 0", "dog") && Shows("Shadow 0", "dog") && Shows("Thing 1", "apple"));
    const glm::vec3 start = stage["Thing 0"].transform.Position();
    stage.Drag("Thing 0", "Place 1");
    stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
    EXPECT_EQ(stage["Thing 0"].transform.Position(), start);
    stage.Drag("Thing 0", "Place 0");
    EXPECT_TRUE(stage["Home 0"].IsActive());
    EXPECT_FALSE(stage["Thing 0"].IsActive());
}

TEST_F(WordActivities, AThingThatTrembledOverItsPlaceIsTaken) {
    Begin("ms_places", {});
    using Kind = Engine::PointerChange::Kind;
    const auto point = [&](Kind kind, glm::vec2 place) {
        stage.world.System<Engine::Input>().Add({kind, place});
        stage.Play(0.1);
    };
    const glm::vec2 place = stage.OnScreen("Place 0"), other = stage.OnScreen("Place 1");
    // The distance is measured in the world and the points on the screen, so it serves as a share
    // of the way: with 3.8 between the places, 1.9 would be halfway. The finger is over Place 0,
    // strays and comes back before it lets go.
    const float between = glm::distance(stage["Place 0"].transform.Position(), stage["Place 1"].transform.Position());
    point(Kind::Pressed, stage.OnScreen("Thing 0"));
    for (const float towardsOther : {0.0f, 1.9f, 0.0f}) {
        point(Kind::Moved, glm::mix(place, other, towardsOther / between));
    }
    point(Kind::Released, place);
    EXPECT_TRUE(stage["Home 0"].IsActive());
}

TEST_F(WordActivities, NobodyShowsTheWayWhileTheChildHoldsAThing) {
    Begin("ms_places", {});
    stage.Play(8.5); // the reminder is still heard
    EXPECT_TRUE(stage["Pointer"].IsActive());
    stage.world.System<Engine::Input>().Add({Engine::PointerChange::Kind::Pressed, stage.OnScreen("Thing 0")});
    stage.Play(0.5);
    EXPECT_FALSE(stage["Pointer"].IsActive());
    // Nothing was released, so the child still holds the thing; four more seconds mustn't bring
    // the pointer back.
    stage.Play(4);
    EXPECT_FALSE(stage["Pointer"].IsActive());
}

TEST_F(WordActivities, TheMenuMakesNobodyAskTwice) {
    auto& menu = stage.world.System<Engine::GamePause>();
    for (const double length : {3, 9, 16}) {
        Begin("ms_windy_day", {});
        stage.Play(7.5); // the reminder falls into the pause
        menu.Begin();
        stage.Service<PauseService>().OnGamePaused();
        stage.Play(length);
        menu.End();
        stage.Service<PauseService>().OnGameResumed();
        std::string said, last;
        // Seventy steps of 0.1 are seven seconds of listening. What is playing is written down
        // when it differs from the step before, so a question asked twice would appear twice.
        // Silence has no name but still adds its space, which is why the expected text ends with
        // two.
        for (int frame = 0; frame < 70; ++frame) {
            stage.Play(0.1);
            const std::string now = fmt::format("{}", fmt::join(stage.Playing(), "+"));
            if (std::exchange(last, now) != now) said += now + " ";
        }
        EXPECT_EQ(said, "where_is the ball  ") << length;
        stage.world.scenes.Unload("ms_windy_day");
    }
}

TEST_F(WordActivities, WhatIsTouchedMovesAlsoWhenItIsNoAnswer) {
    const struct {
        const char *scene, *touched, *moves;
    } cases[]{
        {"ms_places", "Thing 0", "Thing 0"}, {"ms_together", "Thing 0", "Picture 0"}, {"ms_windy_day", "Hero", "Hero"}};
    for (const auto& [scene, touched, moves] : cases) {
        Begin(scene, {});
        stage.Tap(touched); // in one of them it glows from now on
        stage.Play(1);
        // Measured after the first tap, as that one may leave a lasting change; the second must
        // then move the thing and bring it back exactly.
        const glm::vec3 place = stage[moves].transform.Position(), size = stage[moves].transform.LocalScale();
        stage.Tap(touched);
        stage.Play(0.1);
        EXPECT_TRUE(stage[moves].transform.Position() != place || stage[moves].transform.LocalScale() != size) << scene;
        stage.Play(1);
        EXPECT_EQ(stage[moves].transform.Position(), place) << scene;
        EXPECT_EQ(stage[moves].transform.LocalScale(), size) << scene;
        stage.world.scenes.Unload(scene);
    }
}

TEST_F(WordActivities, WhatTheSceneCantShowIsReplaced) {
    Begin("ms_together", {{"pair0", "noun_cup,saucer"}, {"pair1", "noun_eye"}, {"pair2", "noun_bed,quilt"}});
    // Pair n stands in Pictures 2n and 2n + 1, so pair 2 is found at 4 and 5. One word alone, like
    // the eye, makes no pair, so an apple is shown in its place.
    EXPECT_TRUE(Shows("Picture 0", "cup") && Shows("Picture 1", "spoon") && Shows("Picture 2", "apple"));
    EXPECT_TRUE(Shows("Picture 4", "cat") && Shows("Picture 5", "dog"));
}

TEST_F(WordActivities, NoWordComesTwiceWhenTheLessonChoosesSome) {
    Begin("ms_places", {{"word2", "uid_cat"}}); // usual are a cat, a ball and a fish
    // The cat asked for in the third place can't also be the usual one in the first. The fish,
    // whose place the cat took, moves there.
    EXPECT_TRUE(Shows("Thing 0", "fish") && Shows("Thing 1", "ball") && Shows("Thing 2", "cat"));
    stage.world.scenes.Unload("ms_places");
    Begin("ms_reel", {{"word0", "noun_banana"}, {"word1", "noun_dog"}, {"word2", "uid_dog"}});
    // The two dogs differ just in their prefix, so the second is a repetition and gives way to the
    // fish.
    EXPECT_TRUE(Shows("Picture 0", "banana") && Shows("Picture 1", "dog") && Shows("Picture 2", "fish"));
    stage.world.scenes.Unload("ms_reel");
    Begin("ms_reel", {{"word0", "noun_fish_food"}, {"word2", "noun_fish"}}); // one hears "fish" for both
    EXPECT_TRUE(Shows("Picture 0", "fish_food") && Shows("Picture 2", "star"));
    stage.world.scenes.Unload("ms_reel");
    Begin("ms_phrase", {{"who0", "noun_otto"}, {"who1", "noun_dog"}});
    // Otto is usual in the second place, as the test of the acted phrase shows; here he is first
    // already, so Pip follows.
    EXPECT_TRUE(Shows("Word 0", "otto") && Shows("Word 1", "pip") && Shows("Word 2", "fern")) << "the dog can't act";
    stage.world.scenes.Unload("ms_phrase");
    Begin("ms_together", {{"pair1", "noun_dog"}, {"pair2", "uid_spoon,noun_cup"}}); // usual for pair 0
    // Pair 2 takes the cup and the spoon from pair 0, which falls back on the sock. The dog alone
    // is no pair, so pair 1 shows its usual apple.
    EXPECT_TRUE(Shows("Picture 0", "sock") && Shows("Picture 2", "apple") && Shows("Picture 4", "spoon"));
    stage.world.scenes.Unload("ms_together");
    Begin("ms_together", {{"pair2", "noun_cup,saucer"}}); // the first is usual for pair 0
    EXPECT_TRUE(Shows("Picture 0", "sock") && Shows("Picture 4", "cat") && Shows("Picture 5", "dog"));
    stage.world.scenes.Unload("ms_together");
    Begin("ms_together", {{"pair1", "noun_apple,noun_spoon"}}); // no usual pair is without them
    EXPECT_TRUE(Shows("Picture 1", "shoe") && Shows("Picture 3", "spoon") && Shows("Picture 5", "dog"));
    stage.world.scenes.Unload("ms_together");
    Begin("ms_windy_day", {{"thing0", "noun_kitten"}, {"thing1", "noun_dog"}, {"thing2", "noun_sun"}});
    EXPECT_TRUE(Shows("Hero", "rabbit") && Shows("Thing 0", "kitten") && Shows("Thing 1", "dog")); // no cat beside it
    EXPECT_TRUE(Shows("Thing 2", "star")) << "the sun is in the sky";
}

TEST_F(WordActivities, WhatBelongsTogetherGoesTogether) {
    GameLog log(stage);
    Begin("ms_together",
          {{"pair0", "noun_eye,noun_ear"}, {"pair1", "noun_cup,noun_spoon"}, {"pair2", "noun_cat,noun_dog"}});
    EXPECT_TRUE(Shows("Picture 0", "eye") && Shows("Picture 1", "ear"));
    const auto tap = [&](const char* thing) {
        stage.Tap(thing);
        // Right after the tap the judge may still be listening, and waiting for it would end at
        // once; half a second lets the answer take effect.
        stage.Play(0.5);
        stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
    };
    tap("Thing 0");
    EXPECT_TRUE(stage["Glow 0"].IsActive());
    tap("Thing 2");
    EXPECT_FALSE(stage["Glow 0"].IsActive()) << "a cup is no ear";
    // Now the ear is touched before the eye: the order within a pair doesn't matter.
    tap("Thing 1");
    tap("Thing 0");
    EXPECT_FALSE(stage["Thing 0"].IsActive());
    EXPECT_TRUE(stage["Thing 2"].IsActive());
    const std::vector<std::string> events = log.Events();
    // ASSERT stops the test if an event is missing, since events[3] would then be out of range.
    // The last event names the whole pair as it was given, not in the order of the taps.
    ASSERT_EQ(events.size(), 4) << "two rejected, two accepted";
    EXPECT_NE(events[3].find(R"("SelectedTarget":["noun_eye,noun_ear"])"), std::string::npos) << events[3];
}

TEST_F(WordActivities, CardsStayOpenInPairs) {
    Begin("ms_pairs", {{"word0", "noun_dog"}, {"word1", "noun_cup"}});
    EXPECT_TRUE(Shows("Picture 0a", "dog") && Shows("Picture 1b", "cup"));
    // Turns a card, leaves time for cards that differ to close again, and returns the names of
    // those still open in a fixed order, such as "0a0b" for the first pair.
    const auto turn = [&](const char* card) {
        stage.Tap(card);
        stage.Play(2);
        stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
        std::string open;
        for (const char* each : {"0a", "0b", "1a", "1b", "2a", "2b"}) {
            if (stage[std::string("Front ") + each].IsActive()) open += each;
        }
        return open;
    };
    EXPECT_EQ(turn("Card 0a"), "0a");
    EXPECT_EQ(turn("Card 1a"), "") << "they differ";
    EXPECT_EQ(turn("Card 1b"), "1b");
    EXPECT_EQ(turn("Card 1b"), "") << "the child thinks better of it";
    EXPECT_EQ(turn("Card 0b"), "0b");
    stage.Tap("Card 0a");
    stage.Tap("Card 2a"); // too soon
    auto& pause = stage.Service<PauseService>();
    // Just the service is paused while the stage's time goes on, so the judging itself has to
    // wait. The card touched too soon stays closed, as the last check shows.
    pause.OnGamePaused();
    stage.Play(5);
    EXPECT_TRUE(Judge().IsWaitingForInput()) << "a pair of a paused game is judged later";
    pause.OnGameResumed();
    stage.Play(1.5);
    EXPECT_FALSE(Judge().IsWaitingForInput()) << "there is applause";
    EXPECT_EQ(turn("Card 0a"), "0a0b");
}

TEST_F(WordActivities, AnyCrayonPaintsButOneIsAskedFor) {
    Begin("ms_colour_in", {{"picture", "snail"}, {"colour0", "adjective_pink"}, {"colour1", "adjective_big"}});
    EXPECT_EQ(stage.Get<Engine::ColouringCanvas>().activePage, stage["snail page"].Get<Engine::ColouringPage>());
    const glm::vec3 place = stage["Crayon 1"].transform.Position();
    const auto choose = [&](const char* crayon) {
        stage.Tap(crayon);
        stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
        EXPECT_GT(stage[crayon].transform.Position().x, place.x);
        return stage.Get<Engine::ColouringLine>().colour;
    };
    EXPECT_EQ(choose("Crayon 1"), Colors::Blue);
    // Blue takes the place of "big", which is no colour. It paints, but Crayon 0 is still the
    // right answer; once pink is chosen, Crayon 1 is.
    EXPECT_EQ(Judge().Acceptable(), Interactions{TapInteraction{0}});
    EXPECT_EQ(choose("Crayon 0"), Colors::Pink);
    EXPECT_EQ(Judge().Acceptable(), Interactions{TapInteraction{1}});
    EXPECT_EQ(stage["Crayon 1"].transform.Position(), place);
}

TEST_F(WordActivities, APhraseIsActedOutWordByWord) {
    Begin("ms_phrase", {{"who0", "noun_dot"}, {"does0", "verb_run"}, {"who1", "noun_dog"}});
    EXPECT_TRUE(Shows("Word 1", "otto")) << "the dog can't act";
    const auto choose = [&](const char* word) {
        stage.Tap(word);
        stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
    };
    choose("Choice 1");
    EXPECT_FALSE(stage["Friend"].IsActive()) << "somebody else was asked for";
    choose("Choice 0");
    const auto& character = stage.Get<Engine::Skeleton>("Friend");
    EXPECT_TRUE(character.object->IsActive());
    EXPECT_EQ(character.skin, "Dot");
    EXPECT_NE(character.animation, "run_happy");
    choose("Choice 3");
    EXPECT_EQ(character.animation, "run_happy");
    EXPECT_TRUE(stage["Who"].IsActive()) << "now comes another phrase";
}

TEST_F(WordActivities, TheWindBlowsTheThingsOfTheStoryAway) {
    Begin("ms_windy_day",
          {{"hero", "noun_dog"}, {"thing0", "uid_cup"}, {"thing1", "noun_star"}, {"thing2", "noun_apple"}});
    EXPECT_TRUE(Shows("Hero", "dog") && Shows("Thing 0", "cup") && Shows("Thing 2", "apple"));
    const glm::vec3 blownAway = stage["Thing 0"].transform.Position();
    const auto heard = [&] {
        std::string all;
        stage.PlayUntil([&] {
            // A clip goes on for many frames and is added once, as long as it is the last one
            // written. Two clips at a time would be written anew in every frame, so this suits
            // sounds that come one by one.
            for (const std::string& clip : stage.Playing()) {
                if (!all.ends_with(clip)) all += ' ' + clip;
            }
            return Judge().IsWaitingForInput();
        });
        return all;
    };
    stage.Tap("Thing 1");
    EXPECT_EQ(heard(), " no_not the star where_is the cup");
    EXPECT_EQ(stage["Thing 0"].transform.Position(), blownAway);
    stage.Tap("Thing 0");
    EXPECT_EQ(heard(), " here_is the cup sparkle where_is the star");
    EXPECT_NE(stage["Thing 0"].transform.Position(), blownAway);
}

TEST_F(WordActivities, AnAnswerDuringTheReminderIsHeardByItself) {
    const struct {
        const char* scene;
        const char* touched;
        double after; // the game listens
        const char* heard;
    } cases[]{
        {"ms_windy_day", "Thing 0", 8.8, "here_is the ball sparkle where_is "},
        {"ms_reel", "Thing 0", 10.5, "sparkle star progress "},
        {"ms_phrase", "Choice 0", 8.2, "sparkle jumps "},
        {"ms_together", "Thing 0", 7.8, "cup "}, // the reminder would follow at once
        {"ms_pairs", "Card 0a", 19.5, "duck "},
        {"ms_places", "Thing 0", 7.8, ""},
    };
    for (const auto& [scene, touched, after, heard] : cases) {
        SCOPED_TRACE(scene);
        Begin(scene, {});
        stage.Play(after);
        stage.Tap(touched);
        std::string all;
        std::vector<std::string> before;
        // Clips that sound together are joined with a plus, so a reminder going on under the
        // answer would show. Silence isn't written but is remembered, so a clip that returns after
        // it is written again.
        for (int frame = 0; frame < 200; ++frame) {
            stage.Frame();
            const std::vector<std::string> now = stage.Playing();
            if (now != before && !now.empty()) all += fmt::format("{} ", fmt::join(now, "+"));
            before = now;
        }
        EXPECT_EQ(all, heard);
        stage.world.scenes.Unload(scene);
    }
}

TEST_F(WordActivities, TheExampleOfTheGuideCanBePlayed) {
    const std::string guide = Engine::Disk::Read("docs/activities.md");
    // 7 is the length of the opening fence with its "json". The first such block of the guide has
    // to be a whole scene that can be played.
    const std::size_t start = guide.find("```json") + 7;
    const std::string example = guide.substr(start, guide.find("```", start) - start);
    stage.world.scenes.Define("ms_touch", Engine::ReadScene(example, "content/scenes/ms_touch.json"));
    Begin("ms_touch", {{"word0", "noun_dog"}});
    EXPECT_TRUE(Shows("Picture 0", "dog"));
    for (const char* picture : {"Picture 0", "Picture 1"}) {
        stage.Tap(picture);
        stage.Play(4);
    }
    // With both pictures touched the activity has to leave by itself, as End() isn't called here.
    const std::string told = stage.Told();
    EXPECT_TRUE(told.ends_with("left by ExitGame")) << told;
    EXPECT_EQ(told.find("nothing"), told.npos) << told;
}

} // namespace
} // namespace Quillo::Zorbel
