#pragma once

#include "engine/scene/World.h"
#include "vocabulary/Interactions.h"

namespace Quillo::Zorbel {

// Whether something in the open scenes can give one of these answers: what the child touches or drags, even if it is
// hidden now, or an event that calls whoever takes or makes answers. What is dragged tells only those who hear of all
// that the child does.
bool CanBeGiven(const Interactions& answers, const Engine::World& world, bool hearsDrags);

} // namespace Quillo::Zorbel
