#include <algorithm>
#include <map>

#include "animation/characters/BobActor.h"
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
    void Give(const Interaction& answer) {
        game.answers.Send(answer);
        game.Frame();
        PlayUntilInput();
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
    } games[] = {{"game_hide_and_seek", "Found", "Person"}, {"game_cupboard", "Thing", "Thing"},
                 {"game_zoo_map", "Selfie", "Friend"},      {"game_dishes", "Found", "Found"},
                 {"game_spaceship", "Outside", "Large"},    {"game_jack_in_the_bush", "Found", "Found animal"},
                 {"game_trampolines", "Card", "Number"},    {"game_conveyor_belt", "Food", "Food"},
                 {"game_sandcastle", "Hole", "Hole"}};
    for (const auto& [scene, shown, picture] : games) {
        SCOPED_TRACE(scene);
        AnotherGame played;
        played.Play(scene);
        for (int turn = 0; turn < 2; ++turn) {
            const auto wanted = played.PictureOf(played.Right());
            ASSERT_TRUE(wanted);
            played.game.answers.Send(played.Right());
            played.game.PlayUntil([&] { return played.game[shown].IsActive(); });
            EXPECT_EQ(played.PictureOn(picture), wanted);
            played.PlayUntilInput();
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

TEST(GraphGamesShow, WhoIsAtTheWindowIsAlsoInTheRoom) {
    UnitsManifestService manifest("manifests/units.json");
    GraphStage game;
    game.services->BindInstance(manifest);
    game.services->Bind<UnitMappingShim>();
    game.Load("ms_verb_curtains_up");
    const auto& controller = game.Get<Controllers::GraphActivityController>();
    for (int turn = 0; turn < 4; ++turn) {
        game.PlayUntil([&] { return controller.IsWaitingForInput(); });
        const Interaction answer = controller.Acceptable().front();
        std::string atWindow;
        for (const auto& window : game.world.FindAll<AnswerGenerator>()) {
            if (window->Answer() != answer) continue;
            atWindow = window->object->Child("Friend")->Get<Engine::Image>()->sprite->path.stem();
        }
        game.answers.Send(answer);
        game.PlayUntil([&] { return game.world.Find<Engine::Skeleton>() != nullptr; });
        EXPECT_EQ(Engine::LowerCase(game.Get<Engine::Skeleton>().skin), atWindow);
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

} // namespace
} // namespace Quillo::Games
