#pragma once

#include <any>
#include <concepts>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/base/Enumeration.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Ref.h"
#include "vocabulary/Interactions.h"

namespace Quillo::Zorbel {

template <class T, class... Others>
concept OneOfTypes = (std::same_as<T, Others> || ...);

// What the store copies. Everything else is an object, and shared: lists and maps that are to be stored derive from
// Object, too, so that whoever has found one sees how it changes.
template <class T>
concept PlainValue =
    OneOfTypes<T, bool, int, float, std::string, Engine::Colour, Interaction> || Engine::Enumeration<T>;

// Where the parts of an activity meet: they save what they make or know under a key, and find it by key and kind.
class GameStore : public Engine::Object {
public:
    template <class T>
    using Found = std::conditional_t<PlainValue<T>, T, Engine::Ref<T>>;

    // A new value takes the place of the old one, unless that must stay.
    template <PlainValue T>
    void Save(const std::string& id, T value, bool overwrite = true) {
        Put(id, {std::move(value), nullptr}, overwrite);
    }
    void Save(const std::string& id, std::string text, bool overwrite = true) {
        Put(id, {std::move(text), nullptr}, overwrite);
    }
    // An object of the scene, or of somebody else who keeps it.
    void Save(const std::string& id, Engine::Ref<Engine::Object> object, bool overwrite = true) {
        Put(id, {std::move(object), nullptr}, overwrite);
    }
    // An object that the store keeps.
    template <std::derived_from<Engine::Object> T>
    void Save(const std::string& id, std::shared_ptr<T> object, bool overwrite = true) {
        Put(id, {Engine::Ref<Engine::Object>(object.get()), object}, overwrite);
    }
    // Nothing takes a place in the store, too, but is never found.
    template <PlainValue T>
    void Save(const std::string& id, const std::optional<T>& value, bool overwrite = true) {
        Put(id, value ? Entry{*value, nullptr} : Entry(), overwrite);
    }

    // The first value of the kind under this key; without a key, in the whole store, in the order in which the keys
    // were first saved. Objects are found as each of their classes and interfaces. When there is none: an absent
    // reference, zero, an empty text.
    template <class T>
    Found<T> First(const std::string& id) const {
        const auto all = FindAll<T>(id);
        return all.empty() ? Found<T>() : all.front();
    }
    template <class T>
    std::vector<Found<T>> FindAll(const std::string& id) const;

    bool Has(const std::string& id) const { return state.Find(id); }
    // The first value of any kind. False when there is none.
    bool Copy(const std::string& from, const std::string& to);
    void ClearAll() { state.Clear(); }

private:
    struct Entry {
        std::any value; // a plain value, or a reference to an object
        std::shared_ptr<Engine::Object> owner;
    };

    void Put(const std::string& id, Entry entry, bool overwrite);

    Engine::OrderedMap<std::string, Entry> state;
};

template <class T>
auto GameStore::FindAll(const std::string& id) const -> std::vector<Found<T>> {
    std::vector<Found<T>> all;
    for (const auto& [key, entry] : state) {
        if (!id.empty() && key != id) continue;
        if constexpr (PlainValue<T>) {
            if (const T* found = std::any_cast<T>(&entry.value)) all.push_back(*found);
        } else {
            static_assert(std::is_polymorphic_v<T>, "The store has plain values and objects");
            const auto* object = std::any_cast<Engine::Ref<Engine::Object>>(&entry.value);
            if (T* found = object ? dynamic_cast<T*>(object->Get()) : nullptr) all.emplace_back(found);
        }
    }
    return all;
}

} // namespace Quillo::Zorbel
