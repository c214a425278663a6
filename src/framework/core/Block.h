#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

// What every block is written with.
using Engine::Component;
using Engine::Ref;
using Engine::Routine;
using Engine::SceneObject;

// A step of an activity. Scenes arrange them as a tree of objects, the holders, that BlockProcessing walks through.
//
// Nobody but scenes knows most blocks, so they have no header: the class stands in a .cpp with its COMPONENT.
class Block : public Component {
public:
    void Construct(GameStore* gameStore) { store = gameStore; }

    // When this is false, the walk leaves the holder here.
    virtual bool IsOpen() { return true; }
    virtual void Run() {}
    // What comes next waits as long as this holds after `Run`.
    virtual bool IsRunning() const { return false; }

protected:
    Ref<GameStore> store;
};

// Does something, and is done when `Run` returns, unless it says otherwise.
class CommandBlock : public Block {
public:
    void Run() override = 0;
};

// Lets the walk pass on a condition.
class GateBlock : public Block {
public:
    bool IsOpen() override = 0;
};

// Does something that takes time.
class VisualController : public CommandBlock {
public:
    void Run() override { activity = StartRoutine(Activate()); }
    bool IsRunning() const override { return activity.IsRunning(); }

    virtual Routine Activate() = 0;

private:
    Engine::RoutineHandle activity;
};

// Changes something, and takes a frame in which that shows.
class ChangeBlock : public VisualController {
public:
    Routine Activate() final {
        Change();
        co_await Engine::NextFrame();
    }

private:
    virtual void Change() = 0;
};

} // namespace Quillo::Zorbel
