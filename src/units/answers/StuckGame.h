#pragma once

#include "app/lesson/GameLoader.h"

namespace Quillo::GameLoading {

// Lets a game leave that can't go on. A child may think for as long as it likes when something in the open scenes,
// shown or hidden, gives a right answer, or when one can come in another way than by a tap. Without such a question no
// game keeps it for longer than five minutes, and one that has fallen silent without any question is over soon.
class StuckGame : public Engine::Object {
public:
    StuckGame(Engine::World& world, GameLoader& games) : world(world) { games.loaded.Add(this, &StuckGame::Follow); }
    ~StuckGame() override { watching.Stop(); }

private:
    void Follow(Engine::Container& services);
    Engine::Routine Watch(Engine::Ref<GameRun> game, GameLoadingConfiguration configuration);

    Engine::World& world;
    Engine::RoutineHandle watching;
};

} // namespace Quillo::GameLoading
