#include "app/lesson/GameLoading.h"
#include "framework/core/InputVariable.h"

namespace Quillo::Zorbel {

using namespace Engine;
using Curriculum::ParGameConfiguration;
using Curriculum::SimpleGameConfiguration;

// For activities whose lesson has words, but no variables. "unit0", "unit1" and so on are made from them, and "other0"
// from those of a second set. "prompt0", "accept0" and "reject0" are the phrases about the first word: two ids each.
class UnitsConfigurationInput : public Component {
public:
    InputVariableEvent onLoad;

    void Construct(GameLoading::GameLoadingConfigurationService& configurations) { reader = &configurations; }

    void OnLoad() {
        variables.clear();
        const auto current = reader->Current();
        const auto game = current ? current->metadata : nullptr;
        if (const auto simple = std::dynamic_pointer_cast<const SimpleGameConfiguration>(game)) {
            Add("unit", simple->units);
        } else if (const auto par = std::dynamic_pointer_cast<const ParGameConfiguration>(game)) {
            Add("unit", par->unitSet0);
            Add("other", par->unitSet1);
            Add("prompt", par->unitSet0, par->prompt + ',');
            Add("accept", par->unitSet0, par->accept + ',');
            Add("reject", par->unitSet0, par->reject + ',');
        } else {
            Fail("{} finds no words in the lesson", Describe());
        }
        for (InputVariable& variable : variables) onLoad.Raise(variable);
    }
    void SaveToStore(GameStore& store) {
        for (InputVariable& variable : variables) store.Save(variable.variableName, &variable);
    }

private:
    void Add(std::string_view name, const Curriculum::UnitKeys& units, const std::string& phrase = {}) {
        for (std::size_t i = 0; i < units.size(); ++i) {
            InputVariable& variable = variables.emplace_back();
            variable.variableName = {fmt::format("{}{}", name, i)};
            variable.variableValue = phrase + units[i];
        }
    }

    Ref<GameLoading::GameLoadingConfigurationService> reader;
    std::vector<InputVariable> variables;
};

COMPONENT(UnitsConfigurationInput, Component, FIELDS(onLoad) OPERATIONS(OnLoad, SaveToStore))

} // namespace Quillo::Zorbel
