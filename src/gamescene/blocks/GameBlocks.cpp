#include "app/lesson/PauseService.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "framework/core/Block.h"
#include "gamescene/graph/GameState.h"

// Blocks that every scene of a graph game may need.
namespace Quillo::Games {

using Zorbel::VisualController;

// The sticker and a star for the last accepted answer.
class ShowStickerController : public VisualController {
public:
    void Construct(const GameState& gameState) { state = &gameState; }

    Routine Activate() override {
        if (state->Sticker() && !state->SelectedUnits().empty()) {
            co_await state->Sticker()->Reward(state->SelectedUnits().back());
        }
    }

private:
    Ref<const GameState> state;
};

COMPONENT(ShowStickerController, VisualController)

// Waits, but not while the game is paused.
class TimeController : public VisualController {
public:
    float secondsToWait = 0;

    void Construct(PauseService& pause) { isPaused.Follow(pause); }

    Routine Activate() override {
        for (float elapsed = 0; elapsed < secondsToWait;) {
            if (!isPaused) elapsed += world.clock.FrameSeconds();
            co_await Engine::NextFrame();
        }
    }

private:
    PauseFlag isPaused;
};

COMPONENT(TimeController, VisualController, FIELDS(secondsToWait))

// Plays the first block of each child when the scene starts, to look at them without a game.
class TestVisualControllerFireAnimate : public Engine::Component {
    void OnStart() override { StartRoutine(PlayBlocks()); }

    Routine PlayBlocks() {
        for (const Ref<Engine::SceneObject>& child : object->Children()) {
            co_await child->Get<VisualController>()->Activate();
        }
    }
};

COMPONENT(TestVisualControllerFireAnimate, Component)

} // namespace Quillo::Games
