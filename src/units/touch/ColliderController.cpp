/*
 * Enables and disables colliders by id or all together, through the references that the list
 * holds.
 */
#include "units/touch/ColliderController.h"

#include <algorithm>
#include <stdexcept>

#include "engine/scene/ClassTable.h"

namespace Quillo {

RECORD(ColliderController::ColliderItem, FIELDS(id, collider))
COMPONENT(ColliderController, Engine::Component,
          FIELDS(colliders) OPERATIONS(Enable, Disable, SwitchTo, EnableAll, DisableAll))

Engine::Ref<Engine::Collider> ColliderController::GetColliderWithId(const std::string& id) const {
    // If two items share an id, the first one is found.
    const auto found = std::ranges::find(colliders, id, &ColliderItem::id);
    if (found == colliders.end()) throw std::runtime_error("Could not find collider with id: " + id);
    return found->collider;
}

void ColliderController::SwitchTo(const std::string& id) {
    // Everything goes off first, so an unknown id makes Enable throw with all colliders left
    // disabled.
    DisableAll();
    Enable(id);
}

void ColliderController::SetAll(bool enabled) {
    for (const ColliderItem& item : colliders) item.collider->SetEnabled(enabled);
}

} // namespace Quillo
