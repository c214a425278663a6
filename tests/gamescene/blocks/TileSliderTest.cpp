#include <gtest/gtest.h>

#include "framework/core/Block.h"
#include "gamescene/WordStage.h"
#include "units/touch/AnswerGenerator.h"

namespace Quillo::Games {
namespace {

using namespace Engine;

// Bodies and legs for a dog, a cat and a bird. The dog is asked for first, then the cat.
class PuzzleStage : public WordStage {
public:
    PuzzleStage()
        : WordStage(R"("ResetTileOrders": {"tileSlider": "Puzzle"}},
            {"name": "Body to the left", "TileArrow": {"tileSlider": "Puzzle"}},
            {"name": "Body to the right", "TileArrow": {"tileSlider": "Puzzle", "direction": "Right"}},
            {"name": "Legs to the left", "TileArrow": {"tileSlider": "Puzzle", "row": 1}},
            {"name": "Legs to the right", "TileArrow": {"tileSlider": "Puzzle", "row": 1, "direction": "Right"}},
            {"name": "Puzzle", "TileSlider": {"topTile": "First", "rows": [
                {"tiles": ["Dog's body", "Cat's body", "Bird's body"]}, {"tiles": ["Dog's legs", "Cat's legs", "Bird's legs"]}]},
             "children": [{"name": "Dog's body"}, {"name": "Cat's body"}, {"name": "Bird's body"},
                          {"name": "Dog's legs"}, {"name": "Cat's legs"}, {"name": "Bird's legs"}])") {
        Deal();
    }
    void Deal() {
        Get<Zorbel::CommandBlock>("Block").Run();
        Frame();
    }
    std::string Middle() const {
        std::string shown;
        for (const char* part :
             {"Dog's body", "Cat's body", "Bird's body", "Dog's legs", "Cat's legs", "Bird's legs"}) {
            if ((*this)[part].transform.Position().x == 0) shown += std::string(shown.empty() ? "" : ", ") + part;
        }
        return shown;
    }
    // Touches the arrows that lead to the answer.
    void Solve() {
        for (const auto& arrow : world.FindAll<AnswerGenerator>()) {
            if (!arrow->Answer()) continue;
            arrow->OnPointerPressed();
            arrow->OnPointerPressed(); // it is moving already
            Play(1.1);
        }
    }

    int sent = 0;

private:
    const Connection connection = answers.OnUserInteraction.Connect([this](auto&&...) { ++sent; });
};

TEST(TileSlider, GivesTheAnswerOnceWhenThePictureIsWhole) {
    for (int deal = 0; deal < 20; ++deal) {
        PuzzleStage stage;
        EXPECT_EQ(stage.Middle().find("Dog"), std::string::npos);
        stage.world.services->Get<GameState>().SetPaused(true);
        stage.Solve();
        EXPECT_EQ(stage.Middle(), "Dog's body, Dog's legs");
        EXPECT_EQ(stage.sent, 0);
        stage.world.services->Get<GameState>().SetPaused(false);
        stage.Frame();
        EXPECT_EQ(stage.sent, 1);
        for (const auto& arrow : stage.world.FindAll<AnswerGenerator>()) arrow->OnPointerPressed();
        stage.Play(1.1);
        EXPECT_EQ(stage.Middle(), "Dog's body, Dog's legs");
        stage.Accept(QuilloColors::Red);
        stage.Deal();
        stage.Solve();
        EXPECT_EQ(stage.Middle(), "Cat's body, Cat's legs");
        EXPECT_EQ(stage.sent, 2);
    }
}

TEST(TileSlider, GivesNoAnswerWhenAllIsAnswered) {
    PuzzleStage stage;
    for (const QuilloColors mascot : {QuilloColors::Red, QuilloColors::Blue}) stage.Accept(mascot);
    stage.Deal();
    for (const auto& [arrow, tile] :
         {std::pair("Body to the left", "Bird's body"), {"Legs to the left", "Bird's legs"}}) {
        while (stage[tile].transform.Position().x != 0) {
            stage.Get<AnswerGenerator>(arrow).OnPointerPressed();
            stage.Play(1.1);
        }
    }
    EXPECT_EQ(stage.sent, 0);
}

} // namespace
} // namespace Quillo::Games
