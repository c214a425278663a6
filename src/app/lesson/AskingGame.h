#pragma once

#include <algorithm>

#include "engine/scene/World.h"
#include "vocabulary/Interactions.h"

namespace Quillo {

// What leads a game that the child plays by answering.
class IAskingGame {
public:
    virtual ~IAskingGame() = default;

    virtual bool IsWaitingForInput() const = 0;
    virtual Interactions Acceptable() const = 0; // the right answers
};

// Whether a game waits for the child.
inline bool IsAsking(const Engine::World& world) {
    return std::ranges::any_of(world.FindAll<IAskingGame>(),
                               [](const auto& game) { return game->IsWaitingForInput(); });
}

} // namespace Quillo
