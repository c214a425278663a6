#include "animation/characters/BobActor.h"
#include "animation/words/PWNounActor.h"
#include "engine/draw/Image.h"
#include "games/PlayedGame.h"
#include "units/frames/Humbles.h"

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
    } games[] = {{"game_hide_and_seek", "Found", "Person"},
                 {"game_cupboard", "Thing", "Thing"},
                 {"game_zoo_map", "Selfie", "Friend"},
                 {"game_dishes", "Found", "Found"}};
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
            if (clip != "pop" && (heard.empty() || heard.back() != clip)) heard.push_back(clip);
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
    game.answers.Send(Wrong());
    game.PlayUntil([&] { return shut() < 4; });
    game.Play(0.3);
    EXPECT_EQ(shut(), 3);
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
