#include <algorithm>

#include "framework/core/Block.h"
#include "framework/core/Conditions.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "framework/interactions/TargetMap.h"
#include "units/touch/MatchingDragDropController.h"

// Gates that look at what the child has done, and may do.
namespace Quillo::Zorbel {

class InteractionGate : public GateBlock {
public:
    InteractionControllerProperty interactionConfig;

protected:
    InteractionCollectionController& Controller() const { return *interactionConfig.Fetch(store); }
    LayeredInteractionCollection& Collection() const { return Controller().Collection(); }
};

COMPONENT(InteractionGate, GateBlock, FIELDS(interactionConfig))

class IfInteractionCollectionIsEnabledGate : public InteractionGate {
public:
    bool isNot = false;

    bool IsOpen() override { return Controller().IsWaitingForInput() != isNot; }
};

COMPONENT(IfInteractionCollectionIsEnabledGate, InteractionGate, FIELDS(isNot))

class IfInteractionCollectionIsFinishedGate : public InteractionGate {
public:
    bool isNot = false;

    bool IsOpen() override { return Collection().IsFinished() != isNot; }
};

COMPONENT(IfInteractionCollectionIsFinishedGate, InteractionGate, FIELDS(isNot))

class IfInteractionLayerIndexIsGate : public InteractionGate {
public:
    Conditions condition = Conditions::Equal;
    int index = 0;

    bool IsOpen() override { return Holds(Collection().LayerIndex(), condition, index); }
};

COMPONENT(IfInteractionLayerIndexIsGate, InteractionGate, FIELDS(condition, index))

// The layer that the last answer was given at; -1 before the first.
class IfInteractionPreviousLayerIndexIsGate : public InteractionGate {
public:
    Conditions condition = Conditions::Equal;
    int previousIndex = 0;

    bool IsOpen() override { return Holds(Collection().PreviousLayerIndex(), condition, previousIndex); }
};

COMPONENT(IfInteractionPreviousLayerIndexIsGate, InteractionGate, FIELDS(condition, previousIndex))

class IfLastInteractionMatchesGate : public InteractionGate {
public:
    std::vector<Interaction> interactionsToMatch; // one of them

    bool IsOpen() override { return std::ranges::count(interactionsToMatch, Controller().LastInteraction()) > 0; }
};

COMPONENT(IfLastInteractionMatchesGate, InteractionGate, FIELDS(interactionsToMatch))

class IfLastInteractionAtLayerMatchesGate : public InteractionGate {
public:
    int layer = 0;
    Interaction interactionToMatch;

    bool IsOpen() override {
        return Controller().LastInteraction() == interactionToMatch && Collection().PreviousLayerIndex() == layer;
    }
};

COMPONENT(IfLastInteractionAtLayerMatchesGate, InteractionGate, FIELDS(layer, interactionToMatch))

class IfLastInteractionHasDragDropGate : public InteractionGate {
public:
    std::optional<int> dragId; // left out, any will do
    std::optional<int> dropId;

    bool IsOpen() override {
        const auto* drop = Controller().LastInteraction().As<DropInteraction>();
        return drop && dragId.value_or(drop->dragId) == drop->dragId && dropId.value_or(drop->dropId) == drop->dropId;
    }
};

COMPONENT(IfLastInteractionHasDragDropGate, InteractionGate, FIELDS(dragId, dropId))

ENUMERATION(InteractionOptions, LastInteraction, NotLastInteraction, Available, Acceptable, NotAvailable, NotAcceptable,
            Accepted, NotAccepted)

bool IsTrue(InteractionOptions option, const Interaction& of, const InteractionCollectionController& controller) {
    const LayeredInteractionCollection& collection = controller.Collection();
    const auto isAccepted = [&] { return std::ranges::count(collection.AcceptedInteractions(), of) > 0; };
    switch (option) {
    case InteractionOptions::LastInteraction: return of == controller.LastInteraction();
    case InteractionOptions::NotLastInteraction: return of != controller.LastInteraction();
    case InteractionOptions::Available: return collection.IsAvailable(of);
    case InteractionOptions::NotAvailable: return !collection.IsAvailable(of);
    case InteractionOptions::Acceptable: return collection.IsAcceptable(of);
    case InteractionOptions::NotAcceptable: return !collection.IsAcceptable(of);
    case InteractionOptions::Accepted: return isAccepted();
    case InteractionOptions::NotAccepted: return !isAccepted();
    }
    return false;
}

class IfInteractionIsGate : public InteractionGate {
public:
    Interaction interactionToCheck;
    InteractionOptions option = InteractionOptions::LastInteraction;

    bool IsOpen() override { return IsTrue(option, interactionToCheck, Controller()); }
};

COMPONENT(IfInteractionIsGate, InteractionGate, FIELDS(interactionToCheck, option))

// The same for the interaction that is about this.
class IfMappedInteractionTargetIsGate : public InteractionGate {
public:
    StoredObjectProperty mapperConfig;
    std::string targetId;
    InteractionOptions option = InteractionOptions::LastInteraction;

    bool IsOpen() override {
        const Ref<TargetMap> map = mapperConfig.Fetch<TargetMap>(store);
        if (const Interaction* found = map->InteractionFor(targetId)) return IsTrue(option, *found, Controller());
        Fail("Target {} not found in map (count: {})", targetId, map->Count());
    }
};

COMPONENT(IfMappedInteractionTargetIsGate, InteractionGate, FIELDS(mapperConfig, targetId, option))

class IfLastAcceptedDropZoneIsGate : public GateBlock {
public:
    Ref<MatchingDragDropController> dragDropController;
    int acceptableDropId = 0;

    bool IsOpen() override { return dragDropController->LastDropZone() == acceptableDropId; }
};

COMPONENT(IfLastAcceptedDropZoneIsGate, GateBlock, FIELDS(dragDropController, acceptableDropId))

// Calls operations of the scene for the first interaction of which it is true.
class IfElseInvokeOnInteractionBlock : public CommandBlock {
public:
    struct InvokeOnInteraction {
        Interaction interactionToCheck;
        Engine::SceneEvent<> eventToInvoke;
    };
    InteractionControllerProperty interactionConfig;
    InteractionOptions option = InteractionOptions::LastInteraction;
    std::vector<InvokeOnInteraction> invokeOnInteractions;

    void Run() override {
        const Ref<InteractionCollectionController> controller = interactionConfig.Fetch(store);
        const auto found = std::ranges::find_if(invokeOnInteractions, [&](const InvokeOnInteraction& each) {
            return IsTrue(option, each.interactionToCheck, *controller);
        });
        if (found != invokeOnInteractions.end()) found->eventToInvoke.Raise();
    }
};

RECORD(IfElseInvokeOnInteractionBlock::InvokeOnInteraction, FIELDS(interactionToCheck, eventToInvoke))
COMPONENT(IfElseInvokeOnInteractionBlock, CommandBlock, FIELDS(interactionConfig, option, invokeOnInteractions))

} // namespace Quillo::Zorbel
