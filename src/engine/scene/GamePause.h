#pragma once

#include "engine/scene/Object.h"

namespace Engine {

class Component;
class World;

// While a game is paused, its characters, animators and time lines hold still, nothing falls, and no clip begins in its
// scenes. Whoever waits for them waits until the game goes on. What belongs to the whole run, like the clicks of
// buttons, goes on meanwhile.
class GamePause : public Object {
public:
    explicit GamePause(World&) {}

    void Begin() { isOn = true; }
    void End() { isOn = false; }
    bool IsOn() const { return isOn; }
    bool Holds(const Component& component) const;

private:
    bool isOn = false;
};

} // namespace Engine
