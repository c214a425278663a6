/*
 * Each gate answers yes or no in IsOpen, which reads the store or a scene reference afresh on
 * every call and compares it with what the scene has set. The gates remember nothing between calls
 * and change neither store nor scene, so they can be asked in any order. Those for numbers share
 * one template, and those for texts differ in how they read the variable and in what a missing one
 * means.
 */
#include <algorithm>

#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"

// Gates that look at values of the store and at the scene. A value that was never saved is false, 0 or no text.
namespace Quillo::Zorbel {

ENUMERATION(BoolGates, IsEqualTo, IsNotEqualTo)
ENUMERATION(NumberGates, LessThan, EqualTo, GreaterThan)

class IfBoolIsGate : public GateBlock {
public:
    VariableNameProperty boolResource;
    BoolGates gate = BoolGates::IsEqualTo;
    bool boolValue = false;

    // The second comparison turns the first around for IsNotEqualTo. With true in the store,
    // boolValue false and IsNotEqualTo, it is false == false, so the gate is open.
    bool IsOpen() override { return (store->First<bool>(boolResource) == boolValue) == (gate == BoolGates::IsEqualTo); }
};

COMPONENT(IfBoolIsGate, GateBlock, FIELDS(boolResource, gate, boolValue))

template <class Number>
class IfNumberIsGate : public GateBlock {
public:
    VariableNameProperty resource;
    NumberGates gate = NumberGates::LessThan;
    Number isGatedTo = 0;

    bool IsOpen() override {
        // A number that was never saved takes part as 0: with LessThan and isGatedTo 1 the gate is
        // open from the start.
        const Number value = store->First<Number>(resource);
        switch (gate) {
        case NumberGates::LessThan: return value < isGatedTo;
        case NumberGates::EqualTo: return value == isGatedTo;
        case NumberGates::GreaterThan: return value > isGatedTo;
        }
        // Reached only when gate holds a number outside the enumeration; the gate is closed then.
        return false;
    }
};
class IfIntIsGate : public IfNumberIsGate<int> {};
class IfFloatIsGate : public IfNumberIsGate<float> {};

COMPONENT(IfIntIsGate, GateBlock, FIELDS(resource = "intResource", gate, isGatedTo))
COMPONENT(IfFloatIsGate, GateBlock, FIELDS(resource = "floatResource", gate, isGatedTo))

class IfStringIsGate : public GateBlock {
public:
    VariableNameProperty variableName;
    bool isNot = false;
    std::string value;

    bool IsOpen() override {
        const auto found = store->FindAll<std::string>(variableName);
        // A missing text equals nothing, not even an empty value, so with isNot the gate is open
        // before anything is saved.
        return (!found.empty() && found.front() == value) != isNot;
    }
};

COMPONENT(IfStringIsGate, GateBlock, FIELDS(variableName, isNot = "not", value))

class IfStringIsMultipleGate : public GateBlock {
public:
    VariableNameProperty variableName;
    std::vector<std::string> values;

    bool IsOpen() override {
        const auto found = store->FindAll<std::string>(variableName);
        // A missing text keeps this closed even if values has an empty one, and so does an empty
        // list.
        return !found.empty() && std::ranges::find(values, found.front()) != values.end();
    }
};

COMPONENT(IfStringIsMultipleGate, GateBlock, FIELDS(variableName, values))

class IfStringResourceIsGate : public GateBlock {
public:
    VariableNameProperty stringResource;
    std::string isEqualTo;

    // Reads by way of InputVariable, because ZorbelConfigurationInput saves whole variables under
    // their names, not bare texts.
    bool IsOpen() override { return InputVariable::ValueIn(*store, stringResource) == isEqualTo; }
};

COMPONENT(IfStringResourceIsGate, GateBlock, FIELDS(stringResource, isEqualTo))

class IfStringResourceIsAnyGate : public GateBlock {
public:
    VariableNameProperty stringResource;
    std::vector<std::string> options;

    bool IsOpen() override {
        return std::ranges::find(options, InputVariable::ValueIn(*store, stringResource)) != options.end();
    }
};

COMPONENT(IfStringResourceIsAnyGate, GateBlock, FIELDS(stringResource, options))

class IfComponentExistsGate : public GateBlock {
public:
    Ref<Component> component;
    bool isEqualTo = false;

    bool IsOpen() override { return static_cast<bool>(component) == isEqualTo; }
};

COMPONENT(IfComponentExistsGate, GateBlock, FIELDS(component, isEqualTo))

class IfGameObjectIsActiveGate : public GateBlock {
public:
    Ref<SceneObject> gameObjectToCheck;
    bool isEqualTo = false;

    bool IsOpen() override { return gameObjectToCheck->IsActiveInScene() == isEqualTo; }
};

COMPONENT(IfGameObjectIsActiveGate, GateBlock, FIELDS(gameObjectToCheck, isEqualTo))

class TotalRemainingChildren : public GateBlock {
public:
    std::size_t count = 0;
    Ref<SceneObject> parent;

    // Equal, not "at most": with count 2, three children keep it closed and so does one.
    bool IsOpen() override { return parent->ChildCount() == count; }
};

COMPONENT(TotalRemainingChildren, GateBlock, FIELDS(count, parent))

class TotalRemainingGameObjects : public GateBlock {
public:
    std::size_t count = 0;
    std::vector<Ref<SceneObject>> totalQuillo;

    bool IsOpen() override {
        const auto isThere = [](const Ref<SceneObject>& each) { return static_cast<bool>(each); };
        // Counts the references that still hold an object. The count from the algorithm is signed
        // and the field isn't, hence cmp_equal.
        return std::cmp_equal(std::ranges::count_if(totalQuillo, isThere), count);
    }
};

COMPONENT(TotalRemainingGameObjects, GateBlock, FIELDS(count, totalQuillo))

} // namespace Quillo::Zorbel
