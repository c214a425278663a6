/*
 * Searches the open scenes for a source of a wanted answer and stops at the first it finds.
 * CanBeGiven tries answer generators, then pairs of dragged items and drop zones, then the events
 * in the fields of components. For the last it walks the field types down to the events and looks
 * at the calls wired to them.
 */
#include "framework/interactions/AnswerGivers.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "framework/core/Events.h"
#include "units/touch/AnswerGenerator.h"
#include "units/touch/DragComponent.h"
#include "units/touch/DragItem.h"

namespace Quillo::Zorbel {

using namespace Engine;

namespace {

template <class T>
std::vector<Ref<T>> FindEvenHidden(const World& world) {
    std::vector<Ref<T>> all;
    for (const Ref<Scene>& scene : world.scenes.All()) {
        // Templates are searched beside the scene itself, so an answer that only a template has
        // counts too.
        for (const Scene* part : {&*scene, &scene->Templates()}) {
            std::ranges::move(part->GetBelow<T>(SceneObject::Which::All), std::back_inserter(all));
        }
    }
    return all;
}

// An AnswerGenerator gives no other answer than its own.
bool GivesAnswers(const Wiring::Call& call) {
    // Operations are known by their names as text, so renaming one of them must be followed here.
    const std::string_view operation = call.operation->name;
    return operation == "OnUserInteraction" || operation == "Accept" ||
           (operation.starts_with("Generate") && !dynamic_cast<const AnswerGenerator*>(call.target.Get()));
}

template <class... Events>
const Wiring* WiringOf(const void* value, const FieldType& type) {
    // Stays null when the type is none of the listed events; the cast is made only on an exact
    // match.
    const Wiring* wiring = nullptr;
    ((&type == &TypeOf<Events>() ? void(wiring = &static_cast<const Events*>(value)->wiring) : void()), ...);
    return wiring;
}

bool HasAnsweringEvent(void* value, const FieldType& type) {
    const Wiring* const wiring =
        WiringOf<SceneEvent<>, SceneEvent<bool>, TriggerEvent, ObjectEvent, InteractionEvent, DragEvent, DragDropEvent>(
            value, type);
    if (wiring) return std::ranges::any_of(wiring->Calls(), GivesAnswers);
    // No event itself, so its parts are searched, as deep as they go: a list of records, say, and
    // the events in each.
    bool found = false;
    type.ForEachPart(value, [&](void* part, const FieldType& of) { found = found || HasAnsweringEvent(part, of); });
    return found;
}

} // namespace

bool CanBeGiven(const Interactions& answers, const World& world, bool hearsDrags) {
    const auto isWanted = [&](const Interaction& answer) { return std::ranges::count(answers, answer) > 0; };
    if (std::ranges::any_of(FindEvenHidden<AnswerGenerator>(world), isWanted, &AnswerGenerator::Answer)) return true;
    // Without hearsDrags the list stays empty, and no item finds a zone.
    const auto zones = hearsDrags ? FindEvenHidden<DropComponent>(world) : std::vector<Ref<DropComponent>>();
    for (const Ref<DragComponent>& item : FindEvenHidden<DragComponent>(world)) {
        const auto isWantedOn = [&](const auto& zone) { return isWanted(DropInteraction{item->dragId, zone->dropId}); };
        if (std::ranges::any_of(zones, isWantedOn)) return true;
    }
    // Which answer such a call would pass isn't compared with the wanted ones: one answering call
    // is enough.
    return std::ranges::any_of(FindEvenHidden<Component>(world), [](const Ref<Component>& component) {
        return std::ranges::any_of(ClassTable::Of(*component).fields, [&](const Field& field) {
            return HasAnsweringEvent(field.in(component.Get()), field.type());
        });
    });
}

} // namespace Quillo::Zorbel
