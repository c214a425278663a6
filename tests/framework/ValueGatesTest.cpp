/*
 * Checks when gates are open, one table row at a time. A row is the JSON of one gate, put into a
 * new scene beside the objects it may ask about; then the store is filled and the gate is asked.
 * The values come after the scene is loaded, so a gate has to look them up when it is asked and
 * not when it is made.
 */
#include <gtest/gtest.h>

#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

TEST(ValueGates, OpenOnTheirConditions) {
    // Some rows fix rules that are easy to break: 3 isn't less than 3, "red" isn't "Red", and a
    // list without options matches nothing. Left isn't switched off itself but counts as inactive
    // because Pair is, while the children of Pair are still counted. A null among the game objects
    // isn't.
    const struct {
        const char* gate;
        bool isOpen;
    } cases[]{
        {R"("IfBoolIsGate": {"boolResource": "won", "boolValue": true})", true},
        {R"("IfBoolIsGate": {"boolResource": "won", "gate": "IsNotEqualTo", "boolValue": true})", false},
        {R"("IfBoolIsGate": {"boolResource": "never saved"})", true},
        {R"("IfIntIsGate": {"intResource": "lives", "gate": "LessThan", "isGatedTo": 3})", false},
        {R"("IfIntIsGate": {"intResource": "lives", "gate": "EqualTo", "isGatedTo": 3})", true},
        {R"("IfIntIsGate": {"intResource": "lives", "gate": "GreaterThan", "isGatedTo": 2})", true},
        {R"("IfFloatIsGate": {"floatResource": "speed", "gate": "LessThan", "isGatedTo": 0.6})", true},
        {R"("IfStringIsGate": {"variableName": "colour", "value": "red"})", true},
        {R"("IfStringIsGate": {"variableName": "colour", "value": "Red", "not": true})", true},
        {R"("IfStringIsGate": {"variableName": "never saved"})", false},
        {R"("IfStringIsMultipleGate": {"variableName": "colour", "values": ["blue", "red"]})", true},
        {R"("IfStringIsMultipleGate": {"variableName": "colour"})", false},
        {R"("IfStringResourceIsGate": {"stringResource": "word", "isEqualTo": "tea"})", true},
        {R"("IfStringResourceIsAnyGate": {"stringResource": "word", "options": ["cup", "tea"]})", true},
        {R"("IfStringResourceIsAnyGate": {"stringResource": "word"})", false},
        {R"("IfComponentExistsGate": {"component": "Pair.CircleCollider", "isEqualTo": true})", true},
        {R"("IfComponentExistsGate": {"isEqualTo": true})", false},
        {R"("IfGameObjectIsActiveGate": {"gameObjectToCheck": "Pair/Left", "isEqualTo": true})", false},
        {R"("TotalRemainingChildren": {"parent": "Pair", "count": 2})", true},
        {R"("TotalRemainingGameObjects": {"totalQuillo": ["Pair/Left", null, "Pair/Right"], "count": 2})", true},
        {R"("TotalRemainingGameObjects": {"totalQuillo": ["Pair/Left", "Pair/Right"], "count": 1})", false},
    };
    for (const auto& [gate, isOpen] : cases) {
        SCOPED_TRACE(gate);
        ActivityStage stage;
        stage.BeginGame({{"word", "tea"}});
        stage.Load(std::string(R"({"objects": [
            {"name": "Words", "ZorbelConfigurationInput": {"variableValues": [{"variableName": "word"}]},
             "SaveToLoadedStore": {"handlers": "Words.SaveToStore"},
             "InvokeUnityEventBlock": {"eventsToInvoke": ["Words.OnLoad", "Words.Load"]}},
            {"name": "Pair", "active": false, "CircleCollider": {}, "children": [{"name": "Left"}, {"name": "Right"}]},
            {"name": "Gate", )") +
                   gate + "}]}");
        // The variable gets "tea" from the configuration and is then saved as a variable, unlike
        // the plain values below.
        stage.Get<CommandBlock>("Words").Run();
        stage.Store().Save("won", true);
        stage.Store().Save("lives", 3);
        // Values are asked for by type, so this has to be a float; 0.5 would be a double.
        stage.Store().Save("speed", 0.5f);
        stage.Store().Save("colour", std::string("red"));
        EXPECT_EQ(stage.Get<GateBlock>("Gate").IsOpen(), isOpen);
    }
}

} // namespace
} // namespace Quillo::Zorbel
