/*
 * These blocks steer an InteractionCollectionController, and a touch listener asks it whether the
 * child may answer before it starts blocks of its own. The controller is fetched through its
 * property at each use instead of being kept here.
 */
#include "engine/input/HitTarget.h"
#include "framework/core/Block.h"
#include "framework/core/BlockProcessing.h"
#include "framework/core/StoreComponent.h"
#include "framework/interactions/InteractionCollectionController.h"

// What tells the child's judge when to listen, and what listens along with it.
namespace Quillo::Zorbel {

class ToggleInteractionCollectionInputBlock : public CommandBlock {
public:
    InteractionControllerProperty interactionConfig;
    bool enableInput = false;

    void Run() override {
        const Ref<InteractionCollectionController> controller = interactionConfig.Fetch(store);
        // Enabling one that is enabled already still has an effect: its inactivity count starts
        // from 0 again and the enable event goes out once more.
        enableInput ? controller->Enable() : controller->Disable();
    }
};

COMPONENT(ToggleInteractionCollectionInputBlock, CommandBlock, FIELDS(interactionConfig, enableInput))

class SetInteractionCollectionLayerBlock : public CommandBlock {
public:
    InteractionControllerProperty interactionConfig;
    int index = 0;

    // The controller must have a collection by now, because Collection() goes straight through to
    // it.
    void Run() override { interactionConfig.Fetch(store)->Collection().MoveToLayer(index); }
};

COMPONENT(SetInteractionCollectionLayerBlock, CommandBlock, FIELDS(interactionConfig, index))

// Starts blocks when its object is touched while the child may answer.
class ActivateBlockOnCollision : public StoreComponent, public Engine::IPointerListener {
public:
    bool ignoreIfPaused = false;
    bool ignoreIfInteractionsAreDisabled = false;
    InteractionControllerProperty controller;
    std::vector<Ref<SceneObject>> blocks;

    void Construct(PauseService& pause) { isPaused.Follow(pause); }

    void ProcessBlock() {
        if (isPaused && !ignoreIfPaused) return;
        // The flag ignores the state of the controller, not the touch: when it is true, blocks
        // start whatever that state is, and the controller isn't even fetched.
        if (!ignoreIfInteractionsAreDisabled && !controller.Fetch(store)->IsWaitingForInput()) return;
        // Each holder gets a routine of its own, so none waits for the one before.
        for (const Ref<SceneObject>& holder : blocks) StartRoutine(BlockProcessing::Process(holder));
    }
    void OnPointerPressed() override { ProcessBlock(); }

private:
    PauseFlag isPaused;
};

COMPONENT(ActivateBlockOnCollision, StoreComponent,
          FIELDS(ignoreIfPaused, ignoreIfInteractionsAreDisabled, controller, blocks) OPERATIONS(ProcessBlock))

} // namespace Quillo::Zorbel
