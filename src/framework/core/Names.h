#pragma once

#include <string>

#include "engine/base/FieldKinds.h"

namespace Engine {
class World;
}

// The names by which the parts of an activity meet. The type of a field tells what its component does with the name, so
// that a misspelt one is found.
namespace Quillo::Zorbel {

enum class NameUse { ReadsValue, SavesValue, SavesNumberedValues, SendsTrigger, HearsTrigger };

template <NameUse use>
struct Name : std::string {};

using StoreKeyProperty = Name<NameUse::ReadsValue>;             // of a value in the store
using SavedKeyProperty = Name<NameUse::SavesValue>;             // the same, for who puts it there
using SavedPrefixProperty = Name<NameUse::SavesNumberedValues>; // the same, perhaps with a number behind it
using EventNameProperty = Name<NameUse::SendsTrigger>;          // of a trigger; an empty one triggers nothing
using HeardEventProperty = Name<NameUse::HearsTrigger>;         // the same, for who waits for it
using VariableNameProperty = StoreKeyProperty;                  // of a value that the lesson may have given
using SceneNameProperty = std::string;

// A component that has triggers for the log, too.
class ILogsTriggers {
public:
    virtual ~ILogsTriggers() = default;
    virtual bool IsOnlyLogged(const EventNameProperty& trigger) const = 0;
};

class GameStore;

// Warns of each name that is read but never saved, or sent but never heard, in all scenes that are open.
void ReportLooseNames(const Engine::World& world, const GameStore& store);

} // namespace Quillo::Zorbel

template <Quillo::Zorbel::NameUse use>
struct Engine::FieldKind<Quillo::Zorbel::Name<use>> : Engine::FieldKind<std::string> {};

// Values of the scene under the keys that they are saved by.
template <class T>
struct Engine::FieldKind<Engine::OrderedMap<Quillo::Zorbel::SavedKeyProperty, T>> {
    using Key = Quillo::Zorbel::SavedKeyProperty;

    static void Read(OrderedMap<Key, T>& map, const Json& json, Reading& reading) {
        OrderedMap<std::string, T> values;
        TypeOf<OrderedMap<std::string, T>>().Read(&values, json, reading);
        map.Clear();
        for (auto& [key, value] : values) map[Key{key}] = std::move(value);
    }
    static void ForEachPart(OrderedMap<Key, T>& map, const FieldType::Visit& visit) {
        for (auto& [key, value] : map) {
            visit(&key, TypeOf<Key>());
            visit(&value, TypeOf<T>());
        }
    }
};
