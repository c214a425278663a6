/*
 * Registers the component with the scene's classes, with no fields or operations listed.
 */
#include "animation/movement/OnCollisionFireEvent.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(OnCollisionFireEvent, Component)

} // namespace Quillo::Games
