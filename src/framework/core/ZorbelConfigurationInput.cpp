#include "app/lesson/GameLoading.h"
#include "engine/scene/ClassTable.h"
#include "framework/core/IdLists.h"
#include "framework/core/InputVariable.h"

namespace Quillo::Zorbel {

using namespace Engine;
using Curriculum::ZorbelGameConfiguration;
using GameLoading::GameLoadingConfigurationService;

RECORD(InputVariable, FIELDS(variableName, setValueManually, variableValue, onLoad))

// Variables that differ in nothing but the numbers in their names: "word0", "word1" and so on.
struct VariableSet {
    std::string prefix;
    std::vector<int> counts; // several for tables: "word0_0", "word1_0"
    InputVariable variable;
};

RECORD(VariableSet, FIELDS(prefix, counts, variable))

// Gives the variables of an activity the values that the lesson has for them.
class ZorbelConfigurationInput : public Component {
public:
    std::vector<InputVariable> variableValues;
    std::vector<VariableSet> sets; // come after them

    void Construct(GameLoadingConfigurationService& configurations) { reader = &configurations; }

    void OnLoad() {
        for (const VariableSet& set : std::exchange(sets, {})) {
            for (const std::string& place : IndexCombinations(set.counts)) {
                variableValues.push_back(set.variable);
                variableValues.back().variableName = {set.prefix + place};
            }
        }
        for (InputVariable& variable : variableValues) {
            if (!variable.setValueManually) Configure(variable);
            variable.onLoad.Raise(variable);
        }
    }
    void SaveToStore(GameStore& store) {
        for (InputVariable& variable : variableValues) store.Save(variable.variableName, &variable);
    }

private:
    // What the scene says is usual, and stays when there is no lesson, or one that doesn't care.
    void Configure(InputVariable& variable) const {
        const auto current = reader->Current();
        const auto game =
            current ? std::dynamic_pointer_cast<const ZorbelGameConfiguration>(current->metadata) : nullptr;
        if (const auto* value = game ? game->zorbelConfig->Find(variable.variableName) : nullptr) {
            variable.usualValue = std::exchange(variable.variableValue, *value);
        } else if (variable.variableValue.empty()) {
            throw std::runtime_error(
                game ? fmt::format("Configuration does not contain a value for name {}", variable.variableName)
                     : "No Zorbel Game Configuration available to read from");
        }
    }

    Ref<GameLoadingConfigurationService> reader;
};

COMPONENT(ZorbelConfigurationInput, Component, FIELDS(variableValues, sets) OPERATIONS(OnLoad, SaveToStore))

} // namespace Quillo::Zorbel
