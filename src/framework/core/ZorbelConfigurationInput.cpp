#include <algorithm>
#include <cctype>
#include <map>
#include <optional>

#include "app/lesson/GameLoading.h"
#include "engine/scene/ClassTable.h"
#include "framework/core/IdLists.h"
#include "framework/core/InputVariable.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Zorbel {

using namespace Engine;
using Curriculum::ZorbelGameConfiguration;
using GameLoading::GameLoadingConfigurationService;

RECORD(InputVariable, FIELDS(variableName, setValueManually, variableValue, spares, onLoad))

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
    std::vector<VariableSet> sets;      // come after them
    std::vector<std::string> inPicture; // the words of what stands there anyway, so that nobody can ask for it

    void Construct(GameLoadingConfigurationService& configurations, UnitMappingShim& unitMapping) {
        reader = &configurations;
        mapping = &unitMapping;
    }

    void OnLoad() {
        for (const VariableSet& set : std::exchange(sets, {})) {
            for (const std::string& place : IndexCombinations(set.counts)) {
                variableValues.push_back(set.variable);
                variableValues.back().variableName = {set.prefix + place};
            }
        }
        const auto game = Game();
        std::optional<Values> chosen;
        if (game) KeepWordsApart(chosen.emplace(*game->zorbelConfig));
        for (InputVariable& variable : variableValues) {
            if (!variable.setValueManually) Configure(variable, chosen);
            variable.onLoad.Raise(variable);
        }
    }
    void SaveToStore(GameStore& store) {
        for (InputVariable& variable : variableValues) {
            if (variable.setValueManually)
                Log::Info("Saving | {} : {} ", variable.variableName, variable.variableValue);
            store.Save(variable.variableName, &variable);
        }
    }

    // As the lesson has chosen it; none when the scene is opened alone.
    std::shared_ptr<const ZorbelGameConfiguration> Game() const {
        const auto current = reader->Current();
        return current ? std::dynamic_pointer_cast<const ZorbelGameConfiguration>(current->metadata) : nullptr;
    }

private:
    using Values = OrderedMap<std::string, std::string>; // of the lesson, by the names of the variables

    // What the scene says is usual, and stays when there is no lesson, or one that doesn't care.
    static void Configure(InputVariable& variable, const std::optional<Values>& chosen) {
        if (const std::string* value = chosen ? chosen->Find(variable.variableName) : nullptr) {
            variable.usualValue = std::exchange(variable.variableValue, *value);
        } else if (variable.variableValue.empty()) {
            throw std::runtime_error(
                chosen ? fmt::format("Configuration does not contain a value for name {}", variable.variableName)
                       : "No Zorbel Game Configuration available to read from");
        }
    }

    struct Word {
        std::string kind; // "word" for "word0"; empty for all that have spares, which the scene asks for
        std::string id;
    };

    // Lets no word come twice in variables of a kind ("word0", "word1"), nor in any that have spares: the child
    // couldn't tell which is right. What the lesson repeats, or what is in the picture anyway, is left out. Where a
    // usual word is one that the lesson has chosen for another variable, a spare one takes its place. If there is none,
    // the two change their usual ones: it is back in its scene when that variable's takers refuse it.
    void KeepWordsApart(Values& chosen) {
        std::vector<std::pair<Word, InputVariable*>> takers; // of each word that the lesson has chosen
        const auto takerOf = [&](const std::string& value, const InputVariable& variable) -> InputVariable* {
            for (const Word& word : WordsIn(value, variable)) {
                for (const auto& [taken, taker] : takers) {
                    if (taker != &variable && AreSame(word, taken)) return taker;
                }
            }
            return nullptr;
        };
        for (InputVariable& variable : variableValues) {
            const std::string* value = chosen.Find(variable.variableName);
            if (!value || variable.setValueManually || variable.variableValue.empty()) continue;
            const auto words = WordsIn(*value, variable);
            if (words.size() < WordsIn(variable.variableValue, variable).size()) continue; // no scene takes half a pair
            const auto isThere = [&](const std::string& thing) { return mapping->AreAlike(*value, thing); };
            if (takerOf(*value, variable) || std::ranges::any_of(inPicture, isThere)) {
                chosen.Remove(variable.variableName);
            } else {
                for (const Word& word : words) takers.emplace_back(word, &variable);
            }
        }
        for (InputVariable& variable : variableValues) {
            for (std::size_t i = 0; i < takers.size() && !variable.setValueManually; ++i) {
                InputVariable* const taker = takerOf(variable.variableValue, variable);
                if (!taker) break;
                const auto spare = std::ranges::find_if(variable.spares, [&](const std::string& value) {
                    return !takerOf(value, variable) &&
                           !std::ranges::count(variableValues, value, &InputVariable::variableValue);
                });
                std::swap(variable.variableValue, spare == variable.spares.end() ? taker->variableValue : *spare);
            }
        }
    }
    // By what is heard, whatever the lesson calls the word. Who asks for a cat mustn't show a kitten, too.
    bool AreSame(const Word& one, const Word& other) const {
        if (one.kind != other.kind) return false;
        return one.kind.empty() ? mapping->AreAlike(one.id, other.id)
                                : mapping->SpokenName(one.id) == mapping->SpokenName(other.id);
    }
    // A number, a yes or a no can come twice.
    static std::vector<Word> WordsIn(const std::string& value, const InputVariable& variable) {
        const std::string& name = variable.variableName;
        const std::string kind =
            variable.spares.empty() ? name.substr(0, name.find_last_not_of("0123456789") + 1) : std::string();
        std::vector<Word> words;
        for (const std::string& id : Split(value, ',')) {
            const bool isWord =
                !id.empty() && std::isalpha(static_cast<unsigned char>(id.front())) && id != "true" && id != "false";
            if (isWord) words.push_back({kind, id});
        }
        return words;
    }

    Ref<GameLoadingConfigurationService> reader;
    Ref<UnitMappingShim> mapping;
};

COMPONENT(ZorbelConfigurationInput, Component, FIELDS(variableValues, sets, inPicture) OPERATIONS(OnLoad, SaveToStore))

void ReportUnplayedValues(const World& world) {
    std::shared_ptr<const ZorbelGameConfiguration> game;
    std::map<std::string, std::string> played;
    for (const Ref<ZorbelConfigurationInput>& input : world.FindAll<ZorbelConfigurationInput>()) {
        game = input->Game();
        for (const InputVariable& variable : input->variableValues) {
            played[variable.variableName] = variable.variableValue;
        }
    }
    if (!game) return;
    for (const auto& [name, value] : *game->zorbelConfig) {
        const auto found = played.find(name);
        if (found == played.end()) {
            Log::Info("The game \"{}\" has no variable \"{}\"", game->gameId, name);
        } else if (found->second != value) {
            Log::Info("The game \"{}\" plays \"{}\" in place of \"{}\"", game->gameId, found->second, value);
        }
    }
}

} // namespace Quillo::Zorbel
