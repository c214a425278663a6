#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <set>

#include <glm/geometric.hpp>

#include "animation/characters/BobActor.h"
#include "animation/characters/GuardianActor.h"
#include "animation/characters/QuilloActor.h"
#include "animation/words/PWNounActor.h"
#include "engine/base/Text.h"
#include "engine/draw/Image.h"
#include "engine/motion/Skeleton.h"
#include "games/PlayedGame.h"
#include "gamescene/GraphStage.h"
#include "gamescene/graph/GraphActivityController.h"
#include "units/frames/Humbles.h"
#include "units/touch/AnswerGenerator.h"

namespace Quillo::Games {
namespace {

// A child believes what it sees: that has to be what the game has asked for.
struct GamesShow : PlayedGame {
    Interaction Right() const { return Controller().Acceptable().front(); }
    Interaction Wrong() const {
        const Interactions all = Controller().Available();
        return all.front() == Right() ? all.back() : all.front();
    }
    // Looks in each frame until the next question.
    void Give(const Interaction& answer, const std::function<void()>& look = [] {}) {
        game.answers.Send(answer);
        game.Frame();
        game.PlayUntil([&] {
            look();
            return Controller().IsWaitingForInput() || Controller().IsFinished();
        });
    }
    Engine::Asset<Engine::Sprite> PictureOf(const Interaction& answer) const {
        const Unit word = game.Get<UnitsUIFHumble>().UIF().GetUnitForInteraction(answer);
        return game.Get<NounAssetManager>().GetPackage(word)->sticker;
    }
    Engine::Asset<Engine::Sprite> PictureOn(const char* path) const { return game.Get<Engine::Image>(path).sprite; }
};

struct AnotherGame : GamesShow {
    void TestBody() override {}
};

TEST(GamesShowAll, WhatWasFoundIsWhatWasAskedFor) {
    const struct {
        const char *scene, *shown, *picture;
    } games[] = {{"game_hide_and_seek", "Found", "Person"},
                 {"game_cupboard", "Thing", "Thing"},
                 {"game_zoo_map", "Selfie", "Friend"},
                 {"game_dishes", "Found", "Found"},
                 {"game_spaceship", "Outside", "Large"},
                 {"game_jack_in_the_bush", "Found", "Found animal"},
                 {"game_trampolines", "Card", "Number"},
                 {"game_conveyor_belt", "Food", "Food"},
                 {"game_sandcastle", "Hole", "Hole"},
                 {"game_bath", "Bubble word", "Bubble word"},
                 {"game_bowl", "Floating word", "Floating word"},
                 {"game_outdoors", "Weather", "Weather"},
                 {"game_number_cards", "Number seen", "Number"},
                 {"game_mirror", "Reflection", "Worn"}};
    for (const auto& [scene, shown, picture] : games) {
        SCOPED_TRACE(scene);
        AnotherGame played;
        played.Play(scene);
        for (int turn = 0; turn < 2; ++turn) {
            const auto wanted = played.PictureOf(played.Right());
            ASSERT_TRUE(wanted);
            bool isSeen = false;
            played.game.answers.Send(played.Right());
            played.game.Frame();
            played.game.PlayUntil([&] {
                isSeen |= played.game[shown].IsActiveInScene() && played.PictureOn(picture) == wanted;
                return played.Controller().IsWaitingForInput() || played.Controller().IsFinished();
            });
            EXPECT_TRUE(isSeen) << wanted->path.stem();
        }
    }
}

TEST(GamesShowAll, WhatWasFoundKeepsItsPlace) {
    for (const auto& [scene, place] : {std::pair("game_laundry", "Peg "), std::pair("game_outdoors", "Photo ")}) {
        SCOPED_TRACE(scene);
        AnotherGame played;
        played.Play(scene);
        std::vector<Engine::Asset<Engine::Sprite>> found;
        for (int turn = 0; turn < 3; ++turn) {
            found.push_back(played.PictureOf(played.Right()));
            played.Give(played.Right());
        }
        for (std::size_t i = 0; i < found.size(); ++i) {
            EXPECT_EQ(played.PictureOn((place + std::to_string(i + 1)).c_str()), found[i]) << i;
        }
    }
}

TEST_F(GamesShow, EachBoxHasTheWordOfItsMascot) {
    Play("game_which_box");
    EXPECT_NE(PictureOf(Right()), PictureOf(Wrong()));
    for (const Interaction& answer : {Right(), Wrong()}) {
        const auto mascot = game.Get<QuilloAssetManager>().GetQuillo(answer);
        const bool isLeft = mascot->Parent() == &game["Left mascot"];
        EXPECT_EQ(PictureOn(isLeft ? "Left box/Card/Picture" : "Right box/Card/Picture"), PictureOf(answer));
    }
}

TEST_F(GamesShow, TheRowIsCountedFromOneOn) {
    Play("game_counting");
    Give(Right());
    Give(Right());
    game.answers.Send(Right());
    std::vector<std::string> heard;
    while (!game["Card"].IsActive()) game.Frame();
    while (heard.size() < 3 && !Controller().IsWaitingForInput()) {
        for (const std::string& clip : game.Playing()) {
            if (clip == "pop" || (!heard.empty() && heard.back() == clip)) continue;
            heard.push_back(clip);
            EXPECT_EQ(PictureOn("Number")->path.stem(), clip);
        }
        game.Frame();
    }
    EXPECT_EQ(heard, (std::vector<std::string>{"one", "two", "three"}));
}

TEST_F(GamesShow, AWrongAnswerOpensNoOtherGarage) {
    Play("game_garages");
    const auto shut = [&] {
        int count = 0;
        for (const char* door : {"Red door", "Blue door", "Yellow door", "Green door"}) {
            count += game.Get<Engine::Image>(door).fill == 1;
        }
        return count;
    };
    EXPECT_EQ(shut(), 4);
    const auto wanted = PictureOf(Wrong());
    game.answers.Send(Wrong());
    game.PlayUntil([&] { return shut() < 4; });
    game.Play(0.3);
    EXPECT_EQ(shut(), 3);
    for (const char* colour : {"Red", "Blue", "Yellow", "Green"}) {
        const bool isOpen = game.Get<Engine::Image>(colour + std::string(" door")).fill < 1;
        EXPECT_EQ(isOpen, PictureOn((colour + std::string(" word")).c_str()) == wanted) << colour;
    }
}

TEST_F(GamesShow, TheCupOfTheMascotGetsItsWord) {
    Play("game_cup");
    for (int turn = 0; turn < 2; ++turn) {
        const Interaction answer = Right();
        const std::string cup(Engine::NameOf(answer.As<QuilloInteraction>()->color));
        const auto wanted = PictureOf(answer);
        Give(answer);
        EXPECT_EQ(PictureOn((cup + " cup/Word").c_str()), wanted);
    }
}

TEST_F(GamesShow, AnAnimalLooksOutOfTheBushAsLongAsItIsHeard) {
    game.Load("game_jack_in_the_bush");
    const auto height = [&](const char* place) { return game[place].transform.LocalPosition().y; };
    std::map<const char*, float> heard;
    while (std::ranges::count(game.Playing(), "choice") == 0) {
        game.Frame();
        for (const char* place : {"Red word", "Blue word", "Yellow word", "Green word"}) {
            const auto word = game.Get<NounAssetManager>().GetPackage(Noun(game.Get<SingleNoun>(place).noun));
            const std::string sound = word ? word->sticker->path.stem() : "";
            if (std::ranges::count(game.Playing(), sound) > 0) heard[place] = height(place);
        }
    }
    PlayUntilInput();
    EXPECT_GE(heard.size(), 3); // rabbits are silent
    for (const auto& [place, heightThen] : heard) EXPECT_GT(heightThen, height(place) + 30) << place;
}

TEST_F(GamesShow, TheSignHasTheWordForWhichTheBallIsThrown) {
    Play("game_basketball");
    for (const char* word : {"ball", "throw"}) {
        EXPECT_EQ(PictureOn("Sign/Word")->path.stem(), word);
        Give(Right());
    }
}

// A game of several scenes.
struct GraphGamesShow : testing::Test {
    UnitsManifestService manifest{"manifests/units.json"};
    GraphStage game;

    GraphGamesShow() {
        game.services->BindInstance(manifest);
        game.services->Bind<UnitMappingShim>();
    }
    // What gives the next right answer.
    Engine::Ref<AnswerGenerator> Right() {
        const auto& controller = game.Get<Controllers::GraphActivityController>();
        game.PlayUntil([&] { return controller.IsWaitingForInput(); });
        const auto all = game.world.FindAll<AnswerGenerator>();
        return *std::ranges::find(all, controller.Acceptable().front(),
                                  [](const auto& each) { return each->Answer(); });
    }
    std::string PictureOn(const Engine::SceneObject& object) const {
        return object.Get<Engine::Image>()->sprite->path.stem();
    }
};

TEST_F(GraphGamesShow, WhoIsAtTheWindowIsAlsoInTheRoom) {
    game.Load("ms_verb_curtains_up");
    for (int turn = 0; turn < 4; ++turn) {
        const auto window = Right();
        window->GenerateEvent();
        game.PlayUntil([&] { return game.world.Find<Engine::Skeleton>() != nullptr; });
        EXPECT_EQ(Engine::LowerCase(game.Get<Engine::Skeleton>().skin), PictureOn(*window->object->Child("Friend")));
    }
}

TEST_F(GraphGamesShow, EachDishIsNamedWhenItIsChosen) {
    game.Load("ms_food_dish_wrap");
    for (int turn = 0; turn < 3; ++turn) {
        const auto dish = Right();
        const std::string word =
            PictureOn(game["Picture " + std::to_string(dish->Answer().As<TapInteraction>()->tapId)]);
        dish->GenerateEvent();
        std::string heard;
        game.PlayUntil([&] {
            for (const std::string& clip : game.Playing()) {
                if (clip != "dish" && clip != "clink") heard = clip; // the invitation, and the cover
            }
            return !heard.empty();
        });
        EXPECT_EQ(heard, word);
    }
}

TEST_F(GamesShow, OnlyTheAnimalBehindTheTappedHaystackComesOut) {
    Play("game_haystacks");
    const Interaction answer = Controller().Acceptable().back();
    const std::array places{"Red word", "Blue word", "Yellow word", "Green word"};
    std::array<glm::vec3, 4> before{};
    for (std::size_t i = 0; i < 4; ++i) before[i] = game[places[i]].transform.Position();
    Give(answer);
    for (std::size_t i = 0; i < 4; ++i) {
        const bool hasMoved = glm::distance(before[i], game[places[i]].transform.Position()) > 0.5f;
        EXPECT_EQ(hasMoved, PictureOn(places[i]) == PictureOf(answer)) << places[i];
    }
}

TEST_F(GamesShow, TheMapHasWhatItsMascotNames) {
    Play("game_space_journey");
    for (int turn = 0; turn < 3; ++turn) {
        const Interaction answer = game.Get<AnswerGenerator>().Answer(); // of the only mascot
        int seen = 0;
        bool isSeen = false;
        for (const char* place : {"Red word", "Blue word", "Yellow word", "Green word"}) {
            if (!game[place].IsActive()) continue;
            ++seen;
            isSeen |= PictureOn(place) == PictureOf(answer);
        }
        EXPECT_EQ(seen, turn + 1);
        EXPECT_TRUE(isSeen);
        Give(answer);
    }
}

TEST_F(GamesShow, TheCrayonDrawsTheChosenPartOfTheFace) {
    Play("game_draw_face");
    const Interaction answer = Controller().Acceptable().back();
    Give(answer);
    for (const char* part : {"Eyes", "Ears", "Nose", "Mouth"}) {
        const bool isChosen = Unit(Noun(game.Get<SingleNoun>(part).noun)) ==
                              game.Get<UnitsUIFHumble>().UIF().GetUnitForInteraction(answer);
        EXPECT_EQ(game[part].Child(std::size_t{0})->IsActive(), isChosen) << part;
    }
}

TEST_F(GamesShow, AWrongPartLeavesTheFaceAgain) {
    Play("game_monster");
    const auto shown = [&] {
        int count = 0;
        for (const auto& image : game["Monster"].GetBelow<Engine::Image>()) count += image->object->IsActiveInScene();
        return count;
    };
    const int before = shown();
    Give(Wrong());
    EXPECT_EQ(shown(), before);
}

TEST_F(GamesShow, BobGetsFurtherWithEachLetter) {
    Play("game_stepping_stones");
    const auto place = [&] { return game.Get<BobActor>().object->transform.Position().x; };
    for (int i = 0; i < 3; ++i) {
        const float before = place();
        Give(Right());
        EXPECT_GT(place(), before + 0.5f) << i;
    }
}

TEST_F(GamesShow, NobodyMindsARightNumber) {
    Play("game_number_cards");
    Give(Right(), [&] { EXPECT_EQ(std::ranges::count(game.Playing(), "oh"), 0); });
}

TEST(GamesShowAll, NobodyIsSadAboutARightAnswer) {
    for (const auto& [scene, sad] : {std::pair("game_hungry_frog", "sad"), std::pair("game_picnic", "")}) {
        SCOPED_TRACE(scene);
        AnotherGame played;
        played.Play(scene);
        const auto& face = *sad ? played.game[sad] : *played.game.Get<GuardianActor>().sadActor;
        bool isSad = false;
        played.Give(played.Right(), [&] { isSad |= face.IsActiveInScene(); });
        EXPECT_FALSE(isSad);
    }
}

TEST_F(GamesShow, TheBucketHasTheLetterThatIsWanted) {
    Play("game_parrot_catch");
    for (int turn = 0; turn < 3; ++turn) {
        const Unit letter = game.Get<UnitsUIFHumble>().UIF().GetUnitForInteraction(Right());
        EXPECT_EQ(PictureOn("Wanted"), game.Get<PhonicAssetManager>().GetPackage(letter)->sticker) << turn;
        Give(Right());
    }
}

TEST_F(GamesShow, EachPieceOfClothingHasAPlaceOfItsOwn) {
    Play("game_dressing_up");
    std::set<float> heights;
    for (int turn = 1; turn <= 3; ++turn) {
        Ref<SceneObject> piece;
        float height = 0;
        Give(Right(), [&] {
            if (const auto now = game.Get<PWNounActor>().currentNoun) piece = now;
            if (piece) height = piece->transform.Position().y;
        });
        heights.insert(std::round(height * 10));
    }
    EXPECT_EQ(heights.size(), 3u);
}

TEST_F(GamesShow, TheBabyMindsWrongFood) {
    Play("game_hungry_baby");
    bool isSad = false;
    Give(Wrong(), [&] { isSad |= game.Get<GuardianActor>("Baby").sadActor->IsActiveInScene(); });
    EXPECT_TRUE(isSad);
}

TEST_F(GamesShow, EachTurnHasAFaceToClean) {
    Play("game_clean");
    const auto isSpot = [](const auto& picture) { return picture->object->name == "Spot 1"; }; // each face has one
    for (int turn = 0; turn < 4; ++turn) {
        EXPECT_EQ(std::ranges::count_if(game.world.FindAll<Engine::Image>(), isSpot), 1) << turn;
        Give(Right());
    }
}

TEST_F(GamesShow, TheSignHasTheLetterOfTheGame) {
    Play("game_dig");
    EXPECT_TRUE(PictureOn("Wanted"));
}

TEST_F(GamesShow, BobLooksAtTheBush) {
    Play("game_look");
    for (int turn = 0; turn < 3; ++turn) {
        const float bob = game.Get<BobActor>().object->transform.Position().x;
        const auto mascot = game.Get<QuilloAssetManager>().GetQuillo(Right());
        const bool isLeft = mascot->transform.Position().x < bob;
        bool isFlipped = false;
        Give(Right(), [&] { isFlipped = game.Get<BobActor>().bob->Skeleton().flipX; });
        EXPECT_EQ(isFlipped, isLeft) << turn;
    }
}

} // namespace
} // namespace Quillo::Games
