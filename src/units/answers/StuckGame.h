#pragma once

#include "app/lesson/GameLoader.h"

namespace Quillo::GameLoading {

// Lets a game leave that can't go on: nobody waits for an answer, nor for the network, and nothing is heard or touched
// any more. Whatever is heard, it may not keep the child for longer than five minutes without a question.
class StuckGame : public Engine::Object {
public:
    StuckGame(Engine::World& world, GameLoader& games) : world(world) { games.loaded.Add(this, &StuckGame::Follow); }
    ~StuckGame() override { watching.Stop(); }

private:
    void Follow(Engine::Container& services);
    Engine::Routine Watch(Engine::Ref<GameRun> game);

    Engine::World& world;
    Engine::RoutineHandle watching;
};

} // namespace Quillo::GameLoading
