#pragma once

#include "app/lesson/PauseService.h"
#include "gamescene/GameStage.h"
#include "gamescene/graph/GameScenes.h"
#include "units/voice/GameAudioSource.h"

namespace Quillo::Games {

// A stage for games of several scenes.
struct GraphStage : GameStage {
    GraphStage() {
        services->Bind<PauseService>();
        services->Bind<GameAudioSource>();
        services->Bind<Services::MainCameraService>();
        services->Bind<SceneLoading::SceneNavigator>();
        services->Bind<GameState>();
        services->Bind<GameScenes>();
    }
};

} // namespace Quillo::Games
