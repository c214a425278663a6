#include <algorithm>

#include "engine/scene/Scene.h"
#include "framework/core/Block.h"

// Blocks that save values of the scene, and reach what others have saved.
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
        Fail("Cannot find item to copy with key: {} in scene :{}", storeKeyForItem, object->InScene().name);
    }
};

COMPONENT(CopyItemInStoreBlock, CommandBlock, FIELDS(storeKeyForItem, storeKeyToSaveTo))

// Calls an operation of a component that only the store knows, such as the hand of the master scene, and waits until it
// is done. In one scene an event does the same.
//
//     "InvokeStoredOperationBlock": { "storeId": "hand", "operation": "SetTarget", "object": "Box" }
//
// What a chain has saved is named by its key: "object": { "storeId": "box" }
class InvokeStoredOperationBlock : public VisualController {
public:
    StoreKeyProperty storeId;
    std::string operation;
    // What it takes: something of this scene or the store, or else a plain value.
    std::optional<SerializableObjectProperty<Engine::Object>> object;
    Engine::Json value;

    Routine Activate() override {
        for (const Ref<Component>& component : store->FindAll<Component>(storeId)) {
            const auto& known = Engine::ClassTable::Of(*component).operations;
            const auto found = std::ranges::find(known, operation, &Engine::Operation::name);
            if (found != known.end()) co_return co_await Call(*found, *component);
        }
        Fail("The store has nothing under \"{}\" that can {}", storeId, operation);
    }

private:
    Engine::RoutineHandle Call(const Engine::Operation& called, Component& component) {
        const auto& parameters = called.parameters;
        if (parameters.empty()) return called.call(&component, nullptr);
        if (parameters.size() == 1 && *parameters.front().type == typeid(Ref<Engine::Object>)) {
            Ref<Engine::Object> given = object ? object->Fetch(store) : nullptr;
            void* const arguments[] = {&given};
            return called.call(&component, arguments);
        }
        if (parameters.size() != 1 || !parameters.front().make || value.IsNull()) {
            Fail("{} can't give {} what it takes", Describe(), operation);
        }
        const std::shared_ptr<void> argument = parameters.front().make();
        Engine::Reading reading;
        parameters.front().fieldType().Read(argument.get(), value, reading);
        if (!reading.mistakes.empty()) throw std::runtime_error(reading.mistakes.front());
        void* const arguments[] = {argument.get()};
        return called.call(&component, arguments);
    }
};

COMPONENT(InvokeStoredOperationBlock, VisualController, FIELDS(storeId, operation, object, value))

} // namespace Quillo::Zorbel
