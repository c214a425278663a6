/*
 * Connects the outside world with walks through blocks. Some components start walks when the scene
 * starts, when an operation is called or when their object is pressed; others raise scene events
 * or end the activity through its controller. Walks begin with StartRoutine on the component that
 * starts them, and nothing here waits for their end.
 */
#include "engine/input/HitTarget.h"
#include "framework/core/Block.h"
#include "framework/core/BlockProcessing.h"
#include "framework/core/MasterGameController.h"
#include "framework/core/StoreComponent.h"

// What sets blocks going, and what blocks can set going besides them.
namespace Quillo::Zorbel {

using Engine::IPointerListener;
using Engine::SceneEvent;

// Not a block itself, so a walk that meets its object passes it over; it starts by `runOnStart` or
// through its operation.
class RunBlockController : public Component {
public:
    Ref<SceneObject> blockHolder;
    bool runOnStart = false;

    // Each call begins a new walk from the top of the holder.
    void Run() { StartRoutine(BlockProcessing::Process(blockHolder)); }

protected:
    void OnStart() override {
        if (runOnStart) Run();
    }
};

COMPONENT(RunBlockController, Component, FIELDS(blockHolder, runOnStart) OPERATIONS(Run))

// Its own walk goes on without waiting for those that it starts.
class ActivateControllerBlock : public CommandBlock {
public:
    std::vector<Ref<SceneObject>> blocks;

    void Run() override {
        // The handles are not kept and IsRunning stays false, which lets the surrounding walk move
        // on. Two holders give two walks that go on side by side.
        for (const Ref<SceneObject>& holder : blocks) StartRoutine(BlockProcessing::Process(holder));
    }
};

COMPONENT(ActivateControllerBlock, CommandBlock, FIELDS(blocks))

class ColliderClickBlockTrigger : public Component, public IPointerListener {
public:
    std::vector<Ref<SceneObject>> blocks;

    void OnPointerPressed() override {
        Engine::Log::Info("On Mouse Down");
        // A press starts one walk per holder, also while walks from an earlier press are still
        // going.
        for (const Ref<SceneObject>& holder : blocks) StartRoutine(BlockProcessing::Process(holder));
    }
};

COMPONENT(ColliderClickBlockTrigger, Component, FIELDS(blocks))

// Calls any operations of the scene.
class InvokeUnityEventBlock : public CommandBlock {
public:
    SceneEvent<> eventsToInvoke;

    // Routines that the event begins are not awaited, in contrast to Complete in Events.cpp; the
    // block is done once Raise returns.
    void Run() override { eventsToInvoke.Raise(); }
};

COMPONENT(InvokeUnityEventBlock, CommandBlock, FIELDS(eventsToInvoke))

ENUMERATION(MouseEvents, OnMouseDown, OnMouseUp)

// The same for touches of its object.
class OnEventTriggerActivateControllerBlock : public Component, public IPointerListener {
public:
    struct EnableEvent {
        MouseEvents mouseEvents = MouseEvents::OnMouseDown;
        SceneEvent<> eventsToInvoke;
    };
    std::vector<EnableEvent> enableEvents;

    void OnPointerPressed() override { Invoke(MouseEvents::OnMouseDown); }
    void OnPointerReleased() override { Invoke(MouseEvents::OnMouseUp); }

private:
    void Invoke(MouseEvents happened) const {
        for (const EnableEvent& each : enableEvents) {
            // All entries of the matching kind are raised, in list order. With entries for down,
            // up and down, a press raises the first and the third.
            if (each.mouseEvents == happened) each.eventsToInvoke.Raise();
        }
    }
};

RECORD(OnEventTriggerActivateControllerBlock::EnableEvent, FIELDS(mouseEvents, eventsToInvoke))
COMPONENT(OnEventTriggerActivateControllerBlock, Component, FIELDS(enableEvents))

class EndGameBlock : public CommandBlock {
public:
    MasterGameControllerProperty controller;

    void Run() override { controller.Fetch(store)->End(); }
};

COMPONENT(EndGameBlock, CommandBlock, FIELDS(controller))

// Ends the activity when its object is tapped.
class EndGameGenerator : public StoreComponent, public IPointerListener {
public:
    MasterGameControllerProperty gameController;

    // Driven by touch and not by a walk, so it is a StoreComponent, which gives it the store
    // without making it a block.
    void OnPointerPressed() override { gameController.Fetch(store)->End(); }
};

COMPONENT(EndGameGenerator, StoreComponent, FIELDS(gameController))

} // namespace Quillo::Zorbel
