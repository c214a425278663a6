#include "framework/core/Block.h"
#include "framework/interactions/InteractionSources.h"

// Blocks that save what a chain of steps makes.
namespace Quillo::Zorbel {

// The last step of the chain calls one of the operations.
class ChainBlock : public CommandBlock {
public:
    void Finish(const std::string& value) { Save(value); }
    void FinishAndSave(Ref<Engine::Object> value) {
        if (!value && !savesNothing) throw std::runtime_error("Object to save in store cannot be null");
        Save(value);
    }
    // Saves what is in the store under this key; without a key, the first value there.
    void FinishAndFetch(const std::string& from) {
        if (!store->Copy(from, key)) Fail("Could not find object in store with key: {}", from);
        isFinished = true;
    }

protected:
    bool savesNothing = false; // a chain may bring nothing, which then lies in the store

    template <class... Arguments>
    void RunChain(const Engine::SceneEvent<Arguments...>& chain, const SavedKeyProperty& storeKey,
                  Arguments... arguments) {
        key = storeKey;
        isFinished = false;
        chain.Raise(arguments...);
        if (!isFinished) Fail("The chain for \"{}\" doesn't come back", storeKey);
    }

private:
    template <class T>
    void Save(const T& value) {
        store->Save(key, value);
        isFinished = true;
    }

    std::string key;
    bool isFinished = false;
};

COMPONENT(ChainBlock, CommandBlock, OPERATIONS(Finish, FinishAndSave, FinishAndFetch))

class SetStoreFromChainBlock : public ChainBlock {
public:
    Engine::SceneEvent<> startChain;
    SavedKeyProperty storeKeyToSaveTo;

    void Run() override { RunChain(startChain, storeKeyToSaveTo); }
};

COMPONENT(SetStoreFromChainBlock, ChainBlock, FIELDS(startChain, storeKeyToSaveTo))

// For each interaction it saves some values, and runs blocks that use them. An entry without a chain leads to the next
// interaction.
class SaveObjectChainForEachInteractionBlock : public ChainBlock {
public:
    struct IterationProperty {
        InteractionEvent startChain;
        SavedKeyProperty storeKeyToSaveTo;
    };
    InteractionControllerProperty controllerProperty;
    InteractionSources interactionsType = InteractionSources::Accepted;
    std::vector<IterationProperty> iterations;
    std::vector<Ref<CommandBlock>> blocksToRun; // done when their `Run` returns

    SaveObjectChainForEachInteractionBlock() { savesNothing = true; }

    void Run() override {
        for (const Interaction& interaction : InteractionsOf(*controllerProperty.Fetch(store), interactionsType)) {
            if (!SaveFor(interaction)) continue;
            for (const Ref<CommandBlock>& block : blocksToRun) block->Run();
        }
    }

private:
    bool SaveFor(const Interaction& interaction) {
        for (const IterationProperty& each : iterations) {
            if (each.startChain.wiring.Count() == 0) return false;
            RunChain(each.startChain, each.storeKeyToSaveTo, interaction);
        }
        return true;
    }
};

RECORD(SaveObjectChainForEachInteractionBlock::IterationProperty, FIELDS(startChain, storeKeyToSaveTo))
COMPONENT(SaveObjectChainForEachInteractionBlock, ChainBlock,
          FIELDS(controllerProperty, interactionsType, iterations, blocksToRun))

} // namespace Quillo::Zorbel
