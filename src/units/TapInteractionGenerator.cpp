#include "units/TapInteractionGenerator.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using Engine::Component;

COMPONENT(TapInteractionGenerator, Component, FIELDS(tapInteraction) OPERATIONS(GenerateEvent))

} // namespace Quillo
