/*
 * Tests, with the shapes as they are now, whether a live collider of the dragged object touches
 * the area; a missing or dead area never counts.
 */
#include "units/touch/DropTargets.h"

#include <algorithm>

#include "engine/physics/Physics.h"

namespace Quillo {

using namespace Engine;

bool LiesOn(const SceneObject& dragged, const Ref<Collider>& area) {
    if (!area || !area->IsLive()) return false;
    return std::ranges::any_of(dragged.GetBelow<Collider>(), [&](const Ref<Collider>& each) {
        return each->IsLive() && Touching(each->InWorld(), area->InWorld());
    });
}

} // namespace Quillo
