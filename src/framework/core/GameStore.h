#pragma once

#include <any>
#include <concepts>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Ref.h"

namespace Quillo::Zorbel {

// Where the parts of an activity meet: they save what they make or know under a key, and find it by key and kind.
//
// Objects are not kept, only referred to. They are found as each of their classes and interfaces.
class GameStore : public Engine::Object {
public:
    template <class T>
    using Found = std::conditional_t<std::is_polymorphic_v<T>, Engine::Ref<T>, T>;

    // A new value takes the place of the old one, unless that must stay.
    template <class T>
    void Save(const std::string& id, T value, bool overwrite = true) {
        Put(id, Pack(std::move(value)), overwrite);
    }

    // The first value of the kind under this key; without a key, in the whole store, in the order in which the keys
    // were first saved. When there is none: an absent reference, zero, an empty text.
    template <class T>
    Found<T> First(const std::string& id) const {
        const auto all = FindAll<T>(id);
        return all.empty() ? Found<T>() : all.front();
    }
    template <class T>
    std::vector<Found<T>> FindAll(const std::string& id) const;

    void ClearAll() { state.Clear(); }

private:
    using AnyObject = Engine::Ref<Engine::Object>;

    template <class T>
    static std::any Pack(T value) {
        if constexpr (std::convertible_to<T, AnyObject>) {
            return AnyObject(value);
        } else {
            return value;
        }
    }
    template <class T>
    static std::any Pack(std::optional<T> value) {
        return value ? Pack(std::move(*value)) : std::any();
    }
    void Put(const std::string& id, std::any value, bool overwrite);

    Engine::OrderedMap<std::string, std::any> state;
};

template <class T>
auto GameStore::FindAll(const std::string& id) const -> std::vector<Found<T>> {
    std::vector<Found<T>> all;
    for (const auto& [key, value] : state) {
        if (!id.empty() && key != id) continue;
        if constexpr (std::same_as<T, std::any>) {
            if (value.has_value()) all.push_back(value);
        } else if constexpr (std::is_polymorphic_v<T>) {
            const auto* object = std::any_cast<AnyObject>(&value);
            if (T* found = object ? dynamic_cast<T*>(object->Get()) : nullptr) all.emplace_back(found);
        } else if (const T* found = std::any_cast<T>(&value)) {
            all.push_back(*found);
        }
    }
    return all;
}

} // namespace Quillo::Zorbel
