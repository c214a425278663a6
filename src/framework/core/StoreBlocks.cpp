#include "engine/scene/Scene.h"
#include "framework/core/Block.h"

// Blocks that save values of the scene.
namespace Quillo::Zorbel {

template <class T>
class SaveValueToStoreBlock : public CommandBlock {
public:
    SavedKeyProperty storeKeyToSaveTo;
    T value{};

    void Run() override { store->Save(storeKeyToSaveTo, value); }
};
class SaveBoolToStoreBlock : public SaveValueToStoreBlock<bool> {};
class SaveIntToStoreBlock : public SaveValueToStoreBlock<int> {};
class SaveStringToStoreBlock : public SaveValueToStoreBlock<std::string> {};
class SaveObjectToStoreBlock : public SaveValueToStoreBlock<Ref<SceneObject>> {};
class SaveComponentToStoreBlock : public SaveValueToStoreBlock<Ref<Component>> {};

COMPONENT(SaveBoolToStoreBlock, CommandBlock, FIELDS(storeKeyToSaveTo, value))
COMPONENT(SaveIntToStoreBlock, CommandBlock, FIELDS(storeKeyToSaveTo, value))
COMPONENT(SaveStringToStoreBlock, CommandBlock, FIELDS(storeKeyToSaveTo, value))
COMPONENT(SaveObjectToStoreBlock, CommandBlock, FIELDS(storeKeyToSaveTo, value))
COMPONENT(SaveComponentToStoreBlock, CommandBlock, FIELDS(storeKeyToSaveTo, value))

// Without a key for the item, the first value of the store is copied.
class CopyItemInStoreBlock : public CommandBlock {
public:
    StoreKeyProperty storeKeyForItem;
    SavedKeyProperty storeKeyToSaveTo;

    void Run() override {
        if (store->Copy(storeKeyForItem, storeKeyToSaveTo)) return;
        throw std::runtime_error(
            fmt::format("Cannot find item to copy with key: {} in scene :{}", storeKeyForItem, object->InScene().name));
    }
};

COMPONENT(CopyItemInStoreBlock, CommandBlock, FIELDS(storeKeyForItem, storeKeyToSaveTo))

} // namespace Quillo::Zorbel
