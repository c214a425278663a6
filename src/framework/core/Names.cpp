#include "framework/core/Names.h"

#include <map>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Zorbel {

using namespace Engine;

namespace {

// For each type of name: the names, each with the first component that uses it.
using Uses = std::map<const FieldType*, std::map<std::string, std::string>>;

void Collect(void* value, const FieldType& type, const Component& user, Uses& uses) {
    if (const auto found = uses.find(&type); found != uses.end()) {
        const auto& name = *static_cast<const std::string*>(value);
        if (!name.empty() && !found->second.contains(name)) found->second[name] = user.Describe();
    } else {
        type.ForEachPart(value, [&](void* part, const FieldType& of) { Collect(part, of, user, uses); });
    }
}

} // namespace

void ReportLooseNames(const World& world) {
    const FieldType& read = TypeOf<StoreKeyProperty>();
    const FieldType& saved = TypeOf<SavedKeyProperty>();
    const FieldType& sent = TypeOf<EventNameProperty>();
    const FieldType& heard = TypeOf<HeardEventProperty>();
    Uses uses{{&read, {}}, {&saved, {}}, {&sent, {}}, {&heard, {}}};
    for (const Ref<Component>& component : world.FindAll<Component>()) {
        for (const Field& field : ClassTable::Of(*component).fields) {
            Collect(field.in(component.Get()), field.type(), *component, uses);
        }
    }
    for (const auto& [name, reader] : uses[&read]) {
        if (!uses[&saved].contains(name)) Log::Warning("{} reads \"{}\", which nothing saves", reader, name);
    }
    for (const auto& [name, sender] : uses[&sent]) {
        if (!uses[&heard].contains(name)) Log::Warning("{} sends \"{}\", which nothing hears", sender, name);
    }
}

} // namespace Quillo::Zorbel
