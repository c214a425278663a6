#pragma once

#include "app/lesson/GameRun.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

enum class Where { Anywhere, OnScreen };

// Whether something is there that the child can tap to give one of these answers. What is given in another way needs
// nothing to tap.
bool CanBeGiven(const Interactions& answers, const GameLoading::GameRun& game, const Engine::World& world, Where where);

} // namespace Quillo::Games
