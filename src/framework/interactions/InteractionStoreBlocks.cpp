#include "framework/core/Block.h"
#include "framework/interactions/InteractionSources.h"
#include "framework/interactions/TargetMap.h"

// Blocks that save what the child has done, or may do, for others that come later.
namespace Quillo::Zorbel {

// What interactions are about.
class SaveTargetsToStoreBlock : public CommandBlock {
public:
    struct Target {
        ValueProperty<Interaction> interaction;
        SavedKeyProperty keyToSaveTo;
    };
    StoreKeyProperty mapperKey;
    std::vector<Target> targets;

    void Run() override {
        const Ref<TargetMap> map = store->First<TargetMap>(mapperKey);
        if (!map) Fail("Could not find mapper with key: {} in scene: {}", mapperKey, object->InScene().name);
        for (const Target& each : targets) store->Save(each.keyToSaveTo, map->TargetOf(each.interaction.Fetch(store)));
    }
};

RECORD(SaveTargetsToStoreBlock::Target, FIELDS(interaction, keyToSaveTo))
COMPONENT(SaveTargetsToStoreBlock, CommandBlock, FIELDS(mapperKey, targets))

// What has no key is left out.
class SaveCollectionIndicesToStoreBlock : public CommandBlock {
public:
    InteractionControllerProperty controllerConfig;
    SavedKeyProperty layerIndex;
    SavedKeyProperty previousLayerIndex;

    void Run() override {
        const LayeredInteractionCollection& collection = controllerConfig.Fetch(store)->Collection();
        if (!layerIndex.empty()) store->Save(layerIndex, collection.LayerIndex());
        if (!previousLayerIndex.empty()) store->Save(previousLayerIndex, collection.PreviousLayerIndex());
    }
};

COMPONENT(SaveCollectionIndicesToStoreBlock, CommandBlock, FIELDS(controllerConfig, layerIndex, previousLayerIndex))

// Interactions that a controller knows, or that are written in the scene.
class SaveInteractionsToStoreBlock : public CommandBlock {
public:
    struct SavedInteraction {
        InteractionSources source = InteractionSources::LastInteraction;
        int index = 0; // in the source; -1 is the last
        Interaction custom;
        SavedKeyProperty keyToSaveTo;
    };
    InteractionControllerProperty controllerConfig;
    std::vector<SavedInteraction> interactions;

    void Run() override {
        for (const SavedInteraction& each : interactions) store->Save(each.keyToSaveTo, Find(each));
    }

private:
    // Before the child has done anything, the last interaction is none.
    Interaction Find(const SavedInteraction& wanted) const {
        if (wanted.custom) return wanted.custom;
        const Ref<InteractionCollectionController> controller = controllerConfig.Fetch(store);
        if (wanted.source == InteractionSources::LastInteraction) return controller->LastInteraction();
        if (InteractionsOf(*controller, wanted.source).empty()) {
            Fail("Cannot find collection of type: {} in scene: {}", Engine::NameOf(wanted.source),
                 object->InScene().name);
        }
        return InteractionOf(*controller, wanted.source, wanted.index);
    }
};

RECORD(SaveInteractionsToStoreBlock::SavedInteraction, FIELDS(source, index, custom, keyToSaveTo))
COMPONENT(SaveInteractionsToStoreBlock, CommandBlock, FIELDS(controllerConfig, interactions))

} // namespace Quillo::Zorbel
