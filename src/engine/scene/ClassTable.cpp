/*
 * Keeps a table for each registered component class, found by C++ type or by the name that scenes
 * use. AddClassTable fills them while static variables are initialised, so a class can come before
 * its base; Get therefore merges in what is inherited on first use. Whatever needs complete fields
 * and operations must go through Get, while names and injections are read from the entries
 * directly.
 */
#include "engine/scene/ClassTable.h"

#include <stdexcept>
#include <typeindex>
#include <unordered_map>

#include <fmt/core.h>

#include "engine/base/TypeName.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

struct Entry {
    ClassTable table;
    const std::type_info& base;
    bool hasInherited = false;
};

struct Tables {
    std::unordered_map<std::type_index, Entry> byType;
    std::unordered_map<std::string_view, const std::type_info*> byName;

    // Base classes may be added later than theirs, so what is inherited comes with the first use.
    const ClassTable& Get(const std::type_info& type) {
        const auto found = byType.find(type);
        if (found == byType.end()) {
            throw std::logic_error(fmt::format("There is no COMPONENT of {}", FullTypeName(type)));
        }
        Entry& entry = found->second;
        // The flag is set at once, so a table is extended only once. Component is its own base,
        // which ends the recursion. A class's own entries stay in front of the inherited ones.
        if (!std::exchange(entry.hasInherited, true) && entry.base != type) {
            const ClassTable& base = Get(entry.base);
            entry.table.fields.insert(entry.table.fields.end(), base.fields.begin(), base.fields.end());
            entry.table.operations.insert(entry.table.operations.end(), base.operations.begin(), base.operations.end());
        }
        return entry.table;
    }
};

// A local static, since initialisers in other files can run before those here; the tables exist
// from the first call on.
Tables& AllTables() {
    static Tables tables;
    return tables;
}

using Self = Component;
using Owner = Component;
const bool isComponent =
    (AddClassTable(typeid(Component), typeid(Component), {.name = "Component", OPERATIONS(SetEnabled)}), true);

} // namespace

// The name is kept as a view, so its text must last as long as the tables, as the literals from
// COMPONENT do.
void AddClassTable(const std::type_info& type, const std::type_info& base, ClassTable table) {
    if (!AllTables().byName.emplace(table.name, &type).second) {
        throw std::logic_error(fmt::format("Two component classes are called {}", table.name));
    }
    AllTables().byType.emplace(type, Entry{std::move(table), base});
}

// Goes from the outermost base down to the type itself and leaves out classes without an
// injection. A type without a table gives just the one passed in.
std::vector<Injection> InjectionsOf(const std::type_info& type, Injection own) {
    const auto found = AllTables().byType.find(type);
    if (found == AllTables().byType.end()) return {own};
    std::vector<Injection> all;
    if (const std::type_info& base = found->second.base; base != type) all = InjectionsOf(base, nullptr);
    if (found->second.table.inject) all.push_back(found->second.table.inject);
    return all;
}

const ClassTable* ClassTable::Find(std::string_view name) {
    const auto found = AllTables().byName.find(name);
    return found == AllTables().byName.end() ? nullptr : &AllTables().Get(*found->second);
}

const ClassTable& ClassTable::Of(const Component& component) { return AllTables().Get(typeid(component)); }

// Doesn't throw as Of does: a class without a table goes by its C++ name.
std::string ClassTable::NameOf(const Component& component) {
    const auto found = AllTables().byType.find(typeid(component));
    return found == AllTables().byType.end() ? TypeName(typeid(component)) : std::string(found->second.table.name);
}

std::vector<std::string_view> ClassTable::Names() {
    std::vector<std::string_view> names;
    for (const auto& [type, entry] : AllTables().byType) {
        // Without this function a scene can't add one, as with abstract classes and Component
        // itself.
        if (entry.table.add) names.push_back(entry.table.name);
    }
    return names;
}

std::string FieldAt(const void* address) {
    std::string name;
    World::FindComponent([&](const Component& component) {
        const auto found = AllTables().byType.find(typeid(component));
        // Passed over here, because Of would throw.
        if (found == AllTables().byType.end()) return false;
        const ClassTable& table = ClassTable::Of(component);
        for (const Field& field : table.fields) {
            if (!field.type().Holds(field.in(const_cast<Component*>(&component)), address)) continue;
            const std::string owner = component.object ? " of " + component.object->Describe() : "";
            name = fmt::format("{}.{}{}", table.name, field.name, owner);
            return true;
        }
        return false;
    });
    return name;
}

} // namespace Engine
