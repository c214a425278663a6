#include "games/letters/LetterActor.h"
#include "gamescene/GameStage.h"
#include "gamescene/GameStateController.h"
#include "units/UnitMappingShim.h"

namespace Quillo::Games {
namespace {

struct LetterGame : testing::Test {
    UnitsManifestService manifest{"manifests/units.json"};
    GameStage game;
    std::vector<Units> units; // of the answers
    Interactions answers;
    const Engine::Connection mapped =
        game.lesson.OnMappedUnits.Connect([this](const std::vector<Units>& words, const Interactions& available) {
            units = words;
            answers = available;
        });

    LetterGame() {
        game.services->BindInstance(manifest);
        game.services->Bind<UnitMappingShim>();
    }

    const Controllers::GameStateController& Controller() const { return game.Get<Controllers::GameStateController>(); }
    void PlayUntilInput() {
        game.PlayUntil([this] { return Controller().IsWaitingForInput() || Controller().IsFinished(); });
    }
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
    game.Load("game_stepping_stones");
    PlayUntilInput();
    for (int question = 0; question < 4; ++question) {
        const std::string right = TileWith(Asked());
        game.Tap(right);
        PlayUntilInput();
        EXPECT_EQ(Controller().IsFinished(), question == 3);
        game.Tap(right);
        EXPECT_NE(Controller().IsWaitingForInput(), question == 3) << "it lies on its stone now";
    }
}

TEST_F(LetterGame, AfterAMistakeTheStoneShowsItsLetterInDots) {
    game.Load("game_stepping_stones");
    PlayUntilInput();
    EXPECT_FALSE(game["Dots 0"].IsActive());
    game.answers.Send(Controller().Available().back()); // they come in the order of the questions
    game.Frame();
    PlayUntilInput();
    EXPECT_TRUE(game["Dots 0"].IsActive());
    EXPECT_EQ(game.Get<Engine::Image>("Dots 0").sprite,
              game.Get<PhonicAssetManager>().GetPackage(Asked())->dottedPhonicImage);
}

} // namespace
} // namespace Quillo::Games
