/*
 * Finds names that lead nowhere. ReportLooseNames goes through the fields of all components, and
 * Collect sorts the names in them by their type, which tells read from saved and sent from heard.
 * The sets are compared only after all components have been visited, so the order of the
 * components doesn't matter for what counts as loose.
 */
#include "framework/core/Names.h"

#include <algorithm>
#include <map>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "framework/core/Events.h"
#include "framework/core/GameStore.h"

namespace Quillo::Zorbel {

using namespace Engine;

namespace {

// For each type of name: the names, each with the first component that uses it.
using Uses = std::map<const FieldType*, std::map<std::string, std::string>>;

// Descends into the parts of a value until it meets a type that has an entry in uses. So the key
// of a ValueProperty, which its ForEachPart hands over as a StoreKeyProperty, counts as read.
// Empty names are left out, and of several users the first one stays.
void Collect(void* value, const FieldType& type, const Component& user, Uses& uses) {
    if (const auto found = uses.find(&type); found != uses.end()) {
        const auto& name = *static_cast<const std::string*>(value);
        if (!name.empty() && !found->second.contains(name)) found->second[name] = user.Describe();
    } else {
        type.ForEachPart(value, [&](void* part, const FieldType& of) { Collect(part, of, user, uses); });
    }
}

// Whether an event of the component calls something that does the same for each trigger, whatever it is called.
bool CallsDirectly(const Component& sender) {
    // Only a call of "Trigger" without an argument of its own isn't direct.
    const auto isDirect = [](const Wiring::Call& call) { return call.argument || call.operation->name != "Trigger"; };
    return std::ranges::any_of(ClassTable::Of(sender).fields, [&](const Field& field) {
        if (&field.type() != &TypeOf<TriggerEvent>()) return false;
        const auto& event = *static_cast<const TriggerEvent*>(field.in(const_cast<Component*>(&sender)));
        return std::ranges::any_of(event.wiring.Calls(), isDirect);
    });
}

// Only sent names can be excused. One direct call excuses all such fields of the component, while
// IsOnlyLogged decides for each trigger. Names inside a list or struct are not excused, as the
// type of the field itself is compared.
bool NeedsNoListener(const Component& sender, const Field& field) {
    if (&field.type() != &TypeOf<EventNameProperty>()) return false;
    const auto* logging = dynamic_cast<const ILogsTriggers*>(&sender);
    const auto& trigger = *static_cast<const EventNameProperty*>(field.in(const_cast<Component*>(&sender)));
    return CallsDirectly(sender) || (logging && logging->IsOnlyLogged(trigger));
}

} // namespace

void ReportLooseNames(const World& world, const GameStore& store) {
    const FieldType& read = TypeOf<StoreKeyProperty>();
    const FieldType& saved = TypeOf<SavedKeyProperty>();
    const FieldType& numbered = TypeOf<SavedPrefixProperty>();
    const FieldType& sent = TypeOf<EventNameProperty>();
    const FieldType& heard = TypeOf<HeardEventProperty>();
    // The entries must be there from the start, even though empty: they tell Collect where to
    // stop.
    Uses uses{{&read, {}}, {&saved, {}}, {&numbered, {}}, {&sent, {}}, {&heard, {}}};
    for (const Ref<Component>& component : world.FindAll<Component>(SceneObject::Which::All)) {
        for (const Field& field : ClassTable::Of(*component).fields) {
            if (NeedsNoListener(*component, field)) continue;
            Collect(field.in(component.Get()), field.type(), *component, uses);
        }
    }
    const auto isSaved = [&](const std::string& name) {
        // Cuts off the digits at the end: in "word12" the last other character is at 3, so the
        // first 4 characters, "word", remain. A name of digits alone gives npos, and npos + 1 is
        // 0, so its prefix is empty.
        const std::string prefix = name.substr(0, name.find_last_not_of("0123456789") + 1);
        // What lies in the store already counts too, since code can save a value without any field
        // that names its key.
        return uses[&saved].contains(name) || store.Has(name) || uses[&numbered].contains(name) ||
               uses[&numbered].contains(prefix);
    };
    for (const auto& [name, reader] : uses[&read]) {
        if (!isSaved(name)) Log::Warning("{} reads \"{}\", which nothing saves", reader, name);
    }
    for (const auto& [name, sender] : uses[&sent]) {
        if (!uses[&heard].contains(name)) Log::Warning("{} sends \"{}\", which nothing hears", sender, name);
    }
}

} // namespace Quillo::Zorbel
