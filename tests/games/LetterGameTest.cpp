#include "games/PlayedGame.h"
#include "games/letters/LetterActor.h"

namespace Quillo::Games {
namespace {

struct LetterGame : PlayedGame {
    std::vector<Units> units; // of the answers
    Interactions answers;
    const Engine::Connection mapped =
        game.lesson.OnMappedUnits.Connect([this](const std::vector<Units>& words, const Interactions& available) {
            units = words;
            answers = available;
        });

    Unit Asked() const {
        return units.at(std::ranges::find(answers, Controller().Acceptable().front()) - answers.begin()).front();
    }
    // The tile with its picture.
    std::string TileWith(const Unit& letter) const {
        const auto picture = game.Get<PhonicAssetManager>().GetPackage(letter)->sticker;
        for (const char* id : {"0", "1", "2", "3"}) {
            if (game.Get<Engine::Image>(std::string("Letter ") + id).sprite == picture)
                return std::string("Tile ") + id;
        }
        return "";
    }
};

TEST_F(LetterGame, TheTileWithTheLetterThatWasAskedForIsRightOnce) {
    Play("game_stepping_stones");
    for (int question = 0; question < 4; ++question) {
        const std::string right = TileWith(Asked());
        game.Tap(right);
        PlayUntilInput();
        EXPECT_EQ(Controller().IsFinished(), question == 3);
        game.Tap(right);
        EXPECT_NE(Controller().IsWaitingForInput(), question == 3) << "it lies on its stone now";
    }
}

TEST_F(LetterGame, TilesWithoutALetterHide) {
    Play(R"({ "use": ["content/scenes/shared/stepping_stones.json"], "objects": [{
        "template": "stepping stones", "with": { "check": true, "letters": ["phonic_s", "phonic_a"] },
        "TapInteractionListHumble": { "interactions": [{ "tapId": 6 }, { "tapId": 7 }] } }] })");
    for (const bool isLast : {false, true}) {
        EXPECT_FALSE(game["Tile 2"].IsActive() || game["Tile 3"].IsActive());
        game.Tap(TileWith(Asked()));
        PlayUntilInput();
        EXPECT_EQ(Controller().IsFinished(), isLast);
    }
    EXPECT_NEAR(game["Bob"].transform.Position().x, game["Spot 4"].transform.Position().x, 0.1) << "he has crossed";
}

TEST_F(LetterGame, AfterAMistakeTheStoneShowsItsLetterInDots) {
    Play("game_stepping_stones");
    EXPECT_FALSE(game["Dots 0"].IsActive());
    game.answers.Send(Controller().Available().back()); // they come in the order of the questions
    game.Frame();
    PlayUntilInput();
    EXPECT_TRUE(game["Dots 0"].IsActive());
    EXPECT_EQ(game.Get<Engine::Image>("Dots 0").sprite,
              game.Get<PhonicAssetManager>().GetPackage(Asked())->dottedPhonicImage);
}

TEST_F(LetterGame, TheFlowerDoesNotGiveTheNextLetterAway) {
    Play("game_flower_check");
    game.Tap(TileWith(Asked()));
    PlayUntilInput();
    EXPECT_NE(game.Get<Engine::Image>("Wanted").sprite, game.Get<PhonicAssetManager>().GetPackage(Asked())->sticker)
        << "it is still fading";
}

} // namespace
} // namespace Quillo::Games
