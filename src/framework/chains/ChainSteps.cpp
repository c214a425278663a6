/*
 * Supplies the steps from which scenes build chains. A step here overrides Make, and
 * ChainStep::Run passes it the input and raises `next` with the result, so the value travels on
 * within the same call. Steps keep their settings in fields and take stored values and mappings
 * from the store while they run. What one step puts out has to suit the input of the step that
 * follows: a text, an interaction or an object. When Make throws, `next` is not raised.
 */
#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "framework/chains/ChainStep.h"
#include "framework/core/InputVariable.h"
#include "framework/core/StringMap.h"
#include "framework/interactions/InteractionSources.h"
#include "framework/interactions/TargetMap.h"
#include "framework/resources/AnyObject.h"

// The steps of chains, by what they begin with.
namespace Quillo::Zorbel {

using namespace Engine;

// Shared by the two steps that read input variables; the braces take the key.
constexpr const char* noValue = "InputValue value for key ({}) is null or empty";

// --- Nothing

class StartWithCustomStringChain : public ChainStep<std::string> {
public:
    std::string starterValue;

protected:
    std::string Make() override { return starterValue; }
};

// `next` and `Run` come from the ChainStep template, which has no COMPONENT of its own, so each
// step lists them itself.
COMPONENT(StartWithCustomStringChain, StoreComponent, FIELDS(starterValue, next) OPERATIONS(Run))

class StartWithFetchedStringChain : public ChainStep<std::string> {
public:
    StoreKeyProperty storeKeyForString;

protected:
    // Without a match First gives an empty text, so the chain goes on with that instead of failing
    // here. An empty key searches the whole store for its first text.
    std::string Make() override { return store->First<std::string>(storeKeyForString); }
};

COMPONENT(StartWithFetchedStringChain, StoreComponent, FIELDS(storeKeyForString, next) OPERATIONS(Run))

class StartWithInputVariableValueChain : public ChainStep<std::string> {
public:
    VariableNameProperty storeKeyForInputVariable;

protected:
    std::string Make() override { return InputVariable::ValueIn(*store, storeKeyForInputVariable, noValue); }
};

COMPONENT(StartWithInputVariableValueChain, StoreComponent, FIELDS(storeKeyForInputVariable, next) OPERATIONS(Run))

class StartWithFetchedLayerIndexChain : public ChainStep<std::string> {
public:
    InteractionControllerProperty collectionConfig;

protected:
    // The number travels as text because chains pass texts: layer 2 becomes "2", which
    // GetUnitValueFromLayerIndexChain can turn back into a number.
    std::string Make() override { return std::to_string(collectionConfig.Fetch(store)->Collection().LayerIndex()); }
};

COMPONENT(StartWithFetchedLayerIndexChain, StoreComponent, FIELDS(collectionConfig, next) OPERATIONS(Run))

class GetTotalRemainingInteractionsChain : public ChainStep<std::string> {
public:
    InteractionControllerProperty collectionConfig;

protected:
    std::string Make() override {
        // With no interactions left this is "0", not an empty text.
        return std::to_string(collectionConfig.Fetch(store)->Collection().AvailableInteractions().size());
    }
};

COMPONENT(GetTotalRemainingInteractionsChain, StoreComponent, FIELDS(collectionConfig, next) OPERATIONS(Run))

class StartWithCustomInteractionChain : public ChainStep<Interaction> {
public:
    Interaction interaction;

protected:
    Interaction Make() override { return interaction; }
};

COMPONENT(StartWithCustomInteractionChain, StoreComponent, FIELDS(interaction, next) OPERATIONS(Run))

class StartWithFetchedInteractionChain : public ChainStep<Interaction> {
public:
    InteractionControllerProperty collectionConfig;
    InteractionSources source = InteractionSources::LastInteraction;
    int index = 0; // in the source; -1 is the last

protected:
    // Asks the controller while the chain runs, so the answer reflects the source at that moment.
    Interaction Make() override { return InteractionOf(*collectionConfig.Fetch(store), source, index); }
};

COMPONENT(StartWithFetchedInteractionChain, StoreComponent,
          FIELDS(collectionConfig, source, index, next) OPERATIONS(Run))

class StartWithStoredInteractionChain : public ChainStep<Interaction> {
public:
    StoreKeyProperty storeKey;

protected:
    Interaction Make() override {
        // First reports a missing interaction as a default value rather than an error, hence the
        // test before anything is handed on.
        const Interaction found = store->First<Interaction>(storeKey);
        if (!found) Fail("Interaction in store for key: {} is null", storeKey);
        return found;
    }
};

COMPONENT(StartWithStoredInteractionChain, StoreComponent, FIELDS(storeKey, next) OPERATIONS(Run))

// --- A text

class GetInputValueFromStringChain : public ChainStep<std::string, std::string> {
public:
    // Decides whether an empty value may travel on or ends the chain with an error.
    bool mayBeEmpty = false;

protected:
    std::string Make(std::string key) override {
        const std::string& value = InputVariable::ValueIn(*store, key, noValue);
        // The message is a variable here, so fmt::runtime has it parsed at run time instead of
        // being checked as a literal.
        if (value.empty() && !mayBeEmpty) Fail(fmt::runtime(noValue), key);
        return value;
    }
};

COMPONENT(GetInputValueFromStringChain, StoreComponent, FIELDS(mayBeEmpty, next) OPERATIONS(Run))

class GetStringForMapChain : public ChainStep<std::string, std::string> {
public:
    StoredObjectProperty mapperConfig;
    bool reverseMap = false;

protected:
    std::string Make(std::string key) override {
        // Goes through the entries one by one, because the reverse direction has to search by
        // value. If a and b both map to x, the reverse of x is whichever of them comes first.
        for (const auto& [from, to] : *mapperConfig.Fetch<StringMap>(store)) {
            if ((reverseMap ? to : from) == key) return reverseMap ? from : to;
        }
        // Fail does not return, so Make needs no value after it.
        Fail("No such key ({}) in mapper", key);
    }
};

COMPONENT(GetStringForMapChain, StoreComponent, FIELDS(mapperConfig, reverseMap, next) OPERATIONS(Run))

class PickStringFromMapChain : public ChainStep<std::string, std::string> {
public:
    OrderedMap<std::string, std::string> map;
    std::string defaultString;

protected:
    std::string Make(std::string from) override {
        // Only a missing key leads to the default: an entry whose text is empty still counts as
        // found, and that empty text is handed on.
        const std::string* to = map.Find(from);
        return to ? *to : defaultString;
    }
};

COMPONENT(PickStringFromMapChain, StoreComponent, FIELDS(map, defaultString, next) OPERATIONS(Run))

class GetUnitValueFromLayerIndexChain : public ChainStep<std::string, std::string> {
public:
    StoredObjectProperty mapperConfig;

protected:
    std::string Make(std::string index) override {
        // The text must begin with a number, or std::stoul throws; "2" asks for the entry at index
        // 2. `at` checks that index against the size of the list.
        return mapperConfig.Fetch<TargetList>(store)->at(std::stoul(index));
    }
};

COMPONENT(GetUnitValueFromLayerIndexChain, StoreComponent, FIELDS(mapperConfig, next) OPERATIONS(Run))

class EditStringChain : public ChainStep<std::string, std::string> {
public:
    ValueProperty<std::string> prefix;
    ValueProperty<std::string> suffix;

protected:
    // With the prefix "hat_" and the suffix "_big", "red" becomes "hat_red_big".
    std::string Make(std::string text) override { return prefix.Fetch(store) + text + suffix.Fetch(store); }
};

COMPONENT(EditStringChain, StoreComponent, FIELDS(prefix, suffix, next) OPERATIONS(Run))

class GetInteractionForTargetChain : public ChainStep<Interaction, std::string> {
public:
    StoredObjectProperty mapperConfig;

protected:
    Interaction Make(std::string target) override {
        // The pointer is null for an unknown target, which ends the chain with an error; otherwise
        // a copy of the interaction is handed on.
        if (const auto* found = mapperConfig.Fetch<TargetMap>(store)->InteractionFor(target)) return *found;
        Fail("No such target ({}) in mapper", target);
    }
};

COMPONENT(GetInteractionForTargetChain, StoreComponent, FIELDS(mapperConfig, next) OPERATIONS(Run))

// --- An interaction

class GetTargetForInteractionChain : public ChainStep<std::string, Interaction> {
public:
    StoredObjectProperty mapperConfig;

protected:
    std::string Make(Interaction interaction) override {
        // The opposite direction of GetInteractionForTargetChain. This step has no error of its
        // own: TargetOf decides what an interaction without a target gives.
        return mapperConfig.Fetch<TargetMap>(store)->TargetOf(interaction);
    }
};

COMPONENT(GetTargetForInteractionChain, StoreComponent, FIELDS(mapperConfig, next) OPERATIONS(Run))

class PickObjectFromInteractionChain : public ChainStep<Ref<Object>, Interaction> {
public:
    struct ObjectInteractionPair {
        Interaction interaction;
        AnyObject pairedObject;
    };
    std::vector<ObjectInteractionPair> map;
    AnyObject defaultObject;

protected:
    Ref<Object> Make(Interaction interaction) override {
        // Compares only the interaction of each pair. If two pairs have the same one, the earlier
        // pair wins.
        const auto found = std::ranges::find(map, interaction, &ObjectInteractionPair::interaction);
        // A pair that matches is used even if its object is absent; the default serves only when
        // no pair matches. An absent object may thus be handed on, and ChainBlock::FinishAndSave
        // throws on it unless its block allows nothing to be saved.
        return (found == map.end() ? defaultObject : found->pairedObject).object;
    }
};

RECORD(PickObjectFromInteractionChain::ObjectInteractionPair, FIELDS(interaction, pairedObject))
COMPONENT(PickObjectFromInteractionChain, StoreComponent, FIELDS(map, defaultObject, next) OPERATIONS(Run))

} // namespace Quillo::Zorbel
