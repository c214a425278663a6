#include "units/answers/InteractionHandler.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

COMPONENT(InteractionHandlerHumble, Component)

} // namespace Quillo
