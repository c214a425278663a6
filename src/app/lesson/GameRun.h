#pragma once

#include "app/lesson/GameLoading.h"
#include "app/lesson/GameUiOverlay.h"
#include "app/lesson/ILoadingHandler.h"
#include "app/log/LessonActionsService.h"
#include "engine/scene/GamePause.h"

namespace Quillo::GameLoading {

// The way of a game from its opening to its end, the same for everything that can lead a game:
//
//     void OnStart() override { game->Play(*this, Lead()); }
//
//     Routine Lead() {
//         …                   // fetches what the game needs
//         game->Begin();
//         …                   // plays
//         game->ExitGame();
//     }
//
// It serves the menu meanwhile. However many ask to leave, and whenever, the game leaves once: as the first one said,
// when this frame is over.
class GameRun : public Engine::Object, public IGameNavigator {
public:
    GameRun(Engine::World& world, GameLoadingConfigurationService& configurations, Handlers::ILoadingHandler& overlay,
            Services::LessonActionsService& actions, Overlays::GameUiOverlay& menu);

    // Starts a routine that leads the game; when that fails, the game is passed over. `unload` makes the routine that
    // tidies up before the game leaves, and gets a few seconds for it. A game may have several leaders.
    void Play(Engine::Component& root, Engine::Routine lead, std::function<Engine::Routine()> unload = {});

    // The child can play.
    void Begin();
    bool HasBegun() const { return hasBegun; }

    void Skip() override { Leave(&IGameNavigator::Skip); }
    void Reset() override { Leave(&IGameNavigator::Reset); }
    void Quit() override { Leave(&IGameNavigator::Quit); }
    // Behind the open menu the game stays until that is closed: a parent may still want to quit.
    void ExitGame() override;
    void PassOver() override { Leave(&IGameNavigator::PassOver); }

    // For the loader: lets a game that does not begin leave.
    Engine::Routine Watch();
    // For the loader: the scenes are closed, so nobody can leave any more.
    void Close();

private:
    using Way = void (IGameNavigator::*)();

    // One that tidies up.
    struct Leader {
        Engine::Ref<Engine::Component> root;
        Engine::RoutineHandle leading;
        std::function<Engine::Routine()> unload;
    };

    Engine::Routine Lead(Engine::Ref<Engine::Component> root, Engine::Routine lead);
    void Leave(Way way);
    Engine::Routine Go(Way way);
    Engine::Routine TidyUp();
    Engine::Routine Soon(std::function<bool()> holds);

    void Resume();

    Engine::World& world;
    Handlers::ILoadingHandler& overlay;
    Services::LessonActionsService& actions;
    Overlays::GameUiOverlay& menu;
    Engine::GamePause& pause;
    const GameLoadingConfiguration configuration;

    std::vector<Leader> leaders;
    Engine::RoutineHandle leaving;
    bool hasBegun = false;
    bool isOver = false;
    bool isLeft = false;
};

} // namespace Quillo::GameLoading
