#include "gamescene/BaseGameController.h"

#include <gmock/gmock.h>

#include "engine/scene/ClassTable.h"
#include "gamescene/GameStage.h"

namespace Quillo::Games::Controllers {
namespace {

using namespace Engine;
using testing::ElementsAre;

class FindRed : public BaseGameController {
public:
    using BaseGameController::DisableInput;
    using BaseGameController::EnableInput;
    using BaseGameController::StartCountdownToInactivity;

private:
    IInteractionCollection& InteractionCollection() override { return answers; }
    void StartGame() override { Log::Info("begins"); }
    Routine OnUnload() override {
        Log::Info("tidies up");
        co_return;
    }
    void OnUnavailableInteraction(Interaction) override { Log::Info("isn't there"); }
    void OnAcceptedInteraction(Interaction) override { Log::Info("right"); }
    void OnRejectedInteraction(Interaction) override { Log::Info("wrong"); }
    void OnPaused() override { Log::Info("waits"); }
    void OnResumed() override { Log::Info("goes on"); }

    Services::InteractionToUnitMapperService mapper;
    InteractionList answers{{QuilloInteraction{QuilloEvents::Found, QuilloColors::Red},
                             QuilloInteraction{QuilloEvents::Found, QuilloColors::Blue}},
                            false,
                            mapper};
};

TEST(BaseGameController, JudgesAnswersWhileTheGameTakesThem) {
    GameStage stage;
    FindRed& game = stage.Add<FindRed>("Game");
    stage.Frame();
    EXPECT_THAT(stage.TakeLog(), ElementsAre("the game is seen", "started", "begins"));
    const auto answer = [&](QuilloColors mascot) {
        stage.Answer(mascot);
        return stage.TakeLog();
    };
    EXPECT_THAT(answer(QuilloColors::Red), ElementsAre("Invalid Interaction: Cube Interaction: Red"));
    game.EnableInput();
    EXPECT_THAT(answer(QuilloColors::Green), ElementsAre("isn't there"));
    EXPECT_THAT(answer(QuilloColors::Blue), ElementsAre("wrong"));
    stage.menu.OnPaused.Raise();
    EXPECT_THAT(answer(QuilloColors::Red), ElementsAre("waits"));
    stage.menu.OnResumed.Raise();
    EXPECT_THAT(answer(QuilloColors::Red), ElementsAre("goes on", "right"));

    // Only the last countdown counts, and only while answers do.
    game.StartRoutine(game.StartCountdownToInactivity());
    game.StartRoutine(game.StartCountdownToInactivity());
    stage.Play(6);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Inactivity timeout: 2"));
    game.StartRoutine(game.StartCountdownToInactivity());
    game.DisableInput();
    stage.Play(6);
    EXPECT_THAT(stage.TakeLog(), ElementsAre());

    game.Exit();
    game.Exit();
    stage.Play(1);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("tidies up", "the game has ended"));
}

} // namespace
} // namespace Quillo::Games::Controllers
