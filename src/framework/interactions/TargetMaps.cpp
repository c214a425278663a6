#include "engine/scene/ClassTable.h"
#include "framework/core/InputVariable.h"
#include "framework/interactions/Arrange.h"
#include "framework/interactions/TargetMap.h"

// What tells an activity, while it loads, what its interactions are about. Scenes have it hear of the variables, then
// of the layers of a collection, and at last of the store.
namespace Quillo::Zorbel {

using namespace Engine;

class TargetMapBuilder : public Component {
public:
    int layer = -1; // the only one that it is for; -1: any, and the last one counts
    SavedKeyProperty storeKeyToUseForSavingMap;

    void CreateMap(const Interactions& interactions, int layerIndex) {
        if (layer != -1 && layer != layerIndex) return;
        const std::vector<std::string> targets = Targets(interactions.size());
        if (targets.size() != interactions.size() || targets.empty()) {
            Fail("No 1-to-1 mapping between collection and targets. Available interactions: {} Targets: {}",
                 interactions.size(), targets.size());
        }
        map = Make<TargetMap>();
        for (std::size_t i = 0; i < targets.size(); ++i) {
            if (map->Find(interactions[i])) {
                Fail("{} can't tell which {} is \"{}\"", Describe(), interactions[i].Text(), targets[i]);
            }
            (*map)[interactions[i]] = targets[i];
        }
    }
    void SaveMapToStore(GameStore& store) const {
        if (!map) Fail("The map was not created: {}", storeKeyToUseForSavingMap);
        store.Save(storeKeyToUseForSavingMap, map);
    }

protected:
    virtual std::vector<std::string> Targets(std::size_t interactionCount) const = 0;

private:
    std::shared_ptr<TargetMap> map;
};

COMPONENT(TargetMapBuilder, Component, FIELDS(layer, storeKeyToUseForSavingMap) OPERATIONS(CreateMap, SaveMapToStore))

// Targets of the scene.
class ManualLayerTargetMapBuilder : public TargetMapBuilder {
public:
    struct TargetConfig {
        std::string targetId;
        bool ignoreRandomisation = false;
    };
    std::vector<TargetConfig> configs;
    bool randomiseTargets = false;

protected:
    std::vector<std::string> Targets(std::size_t) const override {
        return Arrange(configs, &TargetConfig::targetId, randomiseTargets);
    }
};

RECORD(ManualLayerTargetMapBuilder::TargetConfig, FIELDS(targetId, ignoreRandomisation))
COMPONENT(ManualLayerTargetMapBuilder, TargetMapBuilder, FIELDS(configs, randomiseTargets))

// Targets that the lesson decides: names or values of variables, in the order in which these have loaded.
template <class Base>
class FromVariables : public Base {
public:
    bool useVariableValueAsTargetString = false;

    void LoadVariable(InputVariable& variable) {
        if (std::exchange(last, &variable) == &variable) loaded->pop_back(); // somebody has refused the other value
        loaded->push_back(useVariableValueAsTargetString ? variable.variableValue : variable.variableName);
    }

protected:
    const std::shared_ptr<TargetList> loaded = Make<TargetList>();

private:
    const InputVariable* last = nullptr;
};

// Several interactions may be about the same: then each variable counts for as many.
class VariableLayerTargetMapBuilder : public FromVariables<TargetMapBuilder> {
public:
    std::size_t multiSize = 1;
    bool randomiseTargets = false;

protected:
    std::vector<std::string> Targets(std::size_t interactionCount) const override {
        if (const std::size_t count = multiSize * loaded->size(); multiSize > 1 && interactionCount != count) {
            Fail(
                "The number of interactions ({0}) does not match {3}: the size of the "
                "set ({1}) for each unit (total={2})",
                interactionCount, multiSize, loaded->size(), count);
        }
        std::vector<std::string> targets;
        for (const std::string& each : *loaded) targets.insert(targets.end(), multiSize, each);
        if (randomiseTargets) Utilities::Shuffle(targets);
        return targets;
    }
};

COMPONENT(VariableLayerTargetMapBuilder, TargetMapBuilder,
          FIELDS(useVariableValueAsTargetString, multiSize, randomiseTargets) OPERATIONS(LoadVariable))

// All interactions are about the variable that has loaded last.
class SingleVariableLayerTargetMapBuilder : public FromVariables<TargetMapBuilder> {
protected:
    std::vector<std::string> Targets(std::size_t interactionCount) const override {
        if (loaded->empty() || loaded->back().empty()) throw std::runtime_error("There must be only 1 target");
        return std::vector<std::string>(interactionCount, loaded->back());
    }
};

COMPONENT(SingleVariableLayerTargetMapBuilder, TargetMapBuilder,
          FIELDS(useVariableValueAsTargetString) OPERATIONS(LoadVariable))

// Saves a mere list of targets, which goes on filling.
class UnitsListToStore : public FromVariables<Component> {
public:
    bool randomiseUnits = false;
    SavedKeyProperty storeKeyToUseForSavingMap;

    void SaveMapToStore(GameStore& store) const {
        if (randomiseUnits) Utilities::Shuffle(*loaded);
        store.Save(storeKeyToUseForSavingMap, loaded);
    }
};

COMPONENT(UnitsListToStore, Component,
          FIELDS(useVariableValueAsTargetString, randomiseUnits, storeKeyToUseForSavingMap)
              OPERATIONS(LoadVariable, SaveMapToStore))

} // namespace Quillo::Zorbel
