#pragma once

#include <optional>
#include <stdexcept>
#include <string>

#include <fmt/core.h>

#include "engine/base/TypeName.h"
#include "engine/scene/ClassTable.h"
#include "framework/core/Fail.h"
#include "framework/core/GameStore.h"
#include "framework/core/Names.h"

// How the parts of an activity name what they need.
namespace Quillo::Zorbel {

// What is told when there is none of a kind; the key can stand in it. Most kinds have no text of their own.
template <class T>
inline constexpr std::string_view missing = "";
template <>
inline constexpr std::string_view missing<Engine::SceneObject> = "Could not fetch GameObject";

// An object or component, looked up each time that it is needed. In a scene file:
//
//     "Canvas/Hint"            the object of this name
//     { "storeId": "hint" }    what the store has under this key
//     left out                 the first of its kind in the store
template <class T>
struct SerializableObjectProperty {
    StoreKeyProperty storeId;
    std::optional<Engine::Ref<T>> serializedController;

    // Absent only when the scene names an object that is gone, or null, of a kind that has no text for it.
    Engine::Ref<T> Fetch(const Engine::Ref<GameStore>& store) const {
        if (serializedController && !*serializedController && !missing<T>.empty()) {
            throw std::runtime_error(std::string(missing<T>));
        }
        if (serializedController) return *serializedController;
        if (!store) throw std::runtime_error("Cannot fetch from store. Store is null.");
        if (const Engine::Ref<T> found = store->First<T>(storeId)) return found;
        Fail("Cannot fetch {1} from store. Nothing matching id: {0}", storeId, Engine::TypeName(typeid(T)));
    }
};

using GameObjectProperty = SerializableObjectProperty<Engine::SceneObject>;

// A value of the store that is no object of a scene. A scene file holds its key; without one, the first value of the
// wanted kind is meant.
struct StoredObjectProperty {
    StoreKeyProperty savedString;

    template <class T>
    GameStore::Found<T> Fetch(const Engine::Ref<GameStore>& store) const {
        if (!store) throw std::runtime_error("Cannot fetch mapper from store. Store is null.");
        const auto found = store->FindAll<T>(savedString);
        if (!found.empty()) return found.front();
        constexpr std::string_view usual = "Cannot fetch mapper from store. Nothing matching id: {} of type {}";
        Fail(fmt::runtime(missing<T>.empty() ? usual : missing<T>), savedString, Engine::TypeName(typeid(T)));
    }
};

// A plain value of the scene, or the first of its kind that the store has under a key: 4, or { "storeId": "question" }.
template <PlainValue T>
struct ValueProperty {
    StoreKeyProperty storeId;
    T value{};

    // Zero or an empty text when the store has none.
    T Fetch(const Engine::Ref<GameStore>& store) const { return storeId.empty() ? value : store->First<T>(storeId); }
};

// { "storeId": "hint" }; false when the JSON says something else.
inline bool ReadStoreId(StoreKeyProperty& storeId, const Engine::Json& json, Engine::Reading& reading) {
    const Engine::Json& key = json["storeId"];
    if (key.IsNull()) return false;
    const Engine::Reading::Step step(reading, "storeId");
    Engine::TypeOf<StoreKeyProperty>().Read(&storeId, key, reading);
    return true;
}

} // namespace Quillo::Zorbel

template <class T>
struct Engine::FieldKind<Quillo::Zorbel::ValueProperty<T>> {
    using Property = Quillo::Zorbel::ValueProperty<T>;

    static void Read(Property& property, const Json& json, Reading& reading) {
        property = {};
        if (!ReadStoreId(property.storeId, json, reading)) TypeOf<T>().Read(&property.value, json, reading);
    }
    static void ForEachPart(Property& property, const FieldType::Visit& visit) {
        visit(&property.storeId, TypeOf<Quillo::Zorbel::StoreKeyProperty>());
    }
};

template <class T>
struct Engine::FieldKind<Quillo::Zorbel::SerializableObjectProperty<T>> {
    using Property = Quillo::Zorbel::SerializableObjectProperty<T>;

    static void Read(Property& property, const Json& json, Reading& reading) {
        property = {};
        if (ReadStoreId(property.storeId, json, reading)) return;
        TypeOf<Ref<T>>().Read(&property.serializedController.emplace(), json, reading);
    }
    static void ForEachPart(Property& property, const FieldType::Visit& visit) {
        visit(&property.storeId, TypeOf<Quillo::Zorbel::StoreKeyProperty>());
        if (property.serializedController) visit(&*property.serializedController, TypeOf<Ref<T>>());
    }
};

template <>
struct Engine::FieldKind<Quillo::Zorbel::StoredObjectProperty> {
    using Property = Quillo::Zorbel::StoredObjectProperty;

    static void Read(Property& property, const Json& json, Reading& reading) {
        TypeOf<Quillo::Zorbel::StoreKeyProperty>().Read(&property.savedString, json, reading);
    }
    static void ForEachPart(Property& property, const FieldType::Visit& visit) {
        visit(&property.savedString, TypeOf<Quillo::Zorbel::StoreKeyProperty>());
    }
};
