#include <algorithm>

#include "framework/core/Block.h"
#include "framework/core/Conditions.h"
#include "framework/core/StoreComponent.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "framework/interactions/TargetMap.h"

// What belongs together is revealed one after the other.
namespace Quillo::Zorbel {

ENUMERATION(MatchStates, Hidden, Revealed, Removed)

// Follows the answers of a controller that doesn't judge them itself. Those with the same target match. When all of a
// target are revealed, the controller accepts them; when another one comes before that, it rejects all that is
// revealed, which is then hidden again.
class TargetMatchSetController : public StoreComponent, public IAskingGame {
public:
    InteractionControllerProperty controllerProperty;
    StoredObjectProperty keyForMap; // of the map from interactions to targets
    bool resetOnMismatch = true;
    bool processRejectOnMismatch = true;
    bool processAcceptOnMatch = true;

    EventNameProperty revealedEvent; // each time, before any of the others
    EventNameProperty firstRevealedEvent;
    EventNameProperty matchedEvent; // more of this target are hidden
    EventNameProperty allMatchedEvent;
    EventNameProperty mismatchedEvent;
    TriggerEvent callbacks; // gets all of them

    // Reads the map, and hides everything, even what was matched.
    void Init() {
        items.clear();
        current.reset();
        for (const auto& [interaction, target] : *keyForMap.Fetch<TargetMap>(store)) {
            const auto last =
                std::find_if(items.rbegin(), items.rend(), [&](auto& item) { return item.target == target; });
            items.insert(last == items.rend() ? items.end() : last.base(), {interaction, target});
        }
    }

    // For the trigger that tells of an answer.
    void OnInteraction() {
        if (items.empty()) Init();
        const Interaction interaction = controllerProperty.Fetch(store)->LastInteraction();
        const auto item = std::ranges::find(items, interaction, &Item::interaction);
        if (item == items.end()) {
            Engine::Log::Warning("Interaction not found in any set: {}", interaction.Text());
            return;
        }
        const std::string target = item->target;
        const bool isFirst = !current;
        if (isFirst) current = target;
        if (item->state == MatchStates::Hidden) item->state = MatchStates::Revealed;
        Send(revealedEvent);
        if (isFirst) {
            Send(firstRevealedEvent);
        } else if (current != target) {
            OnMismatch(interaction);
        } else if (!UnrevealedInteractions().empty()) {
            Send(matchedEvent);
        } else {
            OnAllMatched();
        }
    }

    void ResetSets() {
        current.reset();
        for (Item& item : items) {
            if (item.state == MatchStates::Revealed) item.state = MatchStates::Hidden;
        }
    }

    // Target by target, each in the order of the map. Without a target, those of all.
    Interactions InteractionsThatAre(MatchStates state, const std::optional<std::string>& target = {}) const {
        Interactions found;
        for (const Item& item : items) {
            if (item.state == state && item.target == target.value_or(item.target)) found.push_back(item.interaction);
        }
        return found;
    }
    // The hidden ones that match what is revealed; all of them when nothing is.
    Interactions UnrevealedInteractions() const { return InteractionsThatAre(MatchStates::Hidden, current); }

    bool IsWaitingForInput() const override { return controllerProperty.Fetch(store)->IsWaitingForInput(); }
    // Any will do to begin with; what is right then is to go on with the same target.
    Interactions Acceptable() const override {
        const auto next = std::ranges::find(items, MatchStates::Hidden, &Item::state);
        return InteractionsThatAre(MatchStates::Hidden, current || next == items.end() ? current : next->target);
    }

protected:
    // In the master scene the map comes later: there the first answer asks for it.
    void OnStart() override {
        if (store->First<TargetMap>(keyForMap.savedString)) Init();
    }

private:
    struct Item {
        Interaction interaction;
        std::string target;
        MatchStates state = MatchStates::Hidden;
    };

    void OnAllMatched() {
        Send(allMatchedEvent);
        if (processAcceptOnMatch) {
            for (const Interaction& each : InteractionsThatAre(MatchStates::Revealed, current)) {
                controllerProperty.Fetch(store)->Accept(each);
            }
        }
        for (Item& item : items) {
            if (item.target == current) item.state = MatchStates::Removed;
        }
        current.reset();
    }

    void OnMismatch(const Interaction& interaction) {
        Send(mismatchedEvent);
        if (processRejectOnMismatch) {
            Interactions rejected = InteractionsThatAre(MatchStates::Revealed, current);
            rejected.push_back(interaction);
            for (const Interaction& each : rejected) controllerProperty.Fetch(store)->Reject(each);
        }
        if (resetOnMismatch) ResetSets();
    }

    void Send(const EventNameProperty& eventId) const {
        if (!eventId.empty()) callbacks.Raise(eventId);
    }

    std::vector<Item> items;
    std::optional<std::string> current; // the target of which something is revealed
};

COMPONENT(TargetMatchSetController, StoreComponent,
          FIELDS(controllerProperty, keyForMap, resetOnMismatch, processRejectOnMismatch, processAcceptOnMatch,
                 revealedEvent, firstRevealedEvent, matchedEvent, allMatchedEvent, mismatchedEvent, callbacks)
              OPERATIONS(Init, OnInteraction, ResetSets))

template <>
inline constexpr std::string_view missing<TargetMatchSetController> = "No TargetMatchSetController provided";
using TargetMatchSetControllerProperty = SerializableObjectProperty<TargetMatchSetController>;

class IfTargetMatchSetRevealedInteractionsIsGate : public GateBlock {
public:
    TargetMatchSetControllerProperty controllerProperty;
    Conditions condition = Conditions::Equal;
    int index = 0; // how many are revealed

    bool IsOpen() override {
        const Interactions revealed = controllerProperty.Fetch(store)->InteractionsThatAre(MatchStates::Revealed);
        return Holds(static_cast<int>(revealed.size()), condition, index);
    }
};

COMPONENT(IfTargetMatchSetRevealedInteractionsIsGate, GateBlock, FIELDS(controllerProperty, condition, index))

ENUMERATION(MatchSetInteractions, Revealed, Unrevealed, Hidden)

class SaveTargetMatchSetInteractionToStoreBlock : public CommandBlock {
public:
    TargetMatchSetControllerProperty controllerProperty;
    MatchSetInteractions interactionToSave = MatchSetInteractions::Revealed;
    bool saveAll = false; // with their numbers behind the key, from 0; otherwise only the first
    SavedPrefixProperty keyOrPrefix;

    void Run() override {
        const Interactions found = Find(*controllerProperty.Fetch(store));
        if (found.empty()) {
            Fail("Cannot save an interaction if the chosen list is empty: {}", Engine::NameOf(interactionToSave));
        }
        if (!saveAll) return store->Save(keyOrPrefix, found.front());
        for (std::size_t i = 0; i < found.size(); ++i) store->Save(fmt::format("{}{}", keyOrPrefix, i), found[i]);
    }

private:
    Interactions Find(const TargetMatchSetController& controller) const {
        switch (interactionToSave) {
        case MatchSetInteractions::Revealed: return controller.InteractionsThatAre(MatchStates::Revealed);
        case MatchSetInteractions::Unrevealed: return controller.UnrevealedInteractions();
        case MatchSetInteractions::Hidden: return controller.InteractionsThatAre(MatchStates::Hidden);
        }
        return {};
    }
};

COMPONENT(SaveTargetMatchSetInteractionToStoreBlock, CommandBlock,
          FIELDS(controllerProperty, interactionToSave, saveAll, keyOrPrefix))

} // namespace Quillo::Zorbel
