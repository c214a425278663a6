#pragma once

#include "gamescene/GameStage.h"
#include "gamescene/turns/GameStateController.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Games {

// For tests that play a game of content/scenes with its own words.
struct PlayedGame : testing::Test {
    UnitsManifestService manifest{"manifests/units.json"};
    GameStage game;

    PlayedGame() {
        game.services->BindInstance(manifest);
        game.services->Bind<UnitMappingShim>();
    }

    // To the first question.
    void Play(const char* scene) {
        game.Load(scene);
        PlayUntilInput();
    }
    // Or to the end of the game.
    void PlayUntilInput() {
        game.PlayUntil([this] { return Controller().IsWaitingForInput() || Controller().IsFinished(); });
    }
    void Answer(QuilloColors mascot) {
        game.Answer(mascot);
        PlayUntilInput();
    }
    const Controllers::GameStateController& Controller() const { return game.Get<Controllers::GameStateController>(); }
};

} // namespace Quillo::Games
