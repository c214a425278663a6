/*
 * Registers both generators with the class table, so that scenes can use them.
 */
#include "units/touch/TapInteractionGenerator.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

COMPONENT(AnswerGenerator, Component, OPERATIONS(GenerateEvent))
COMPONENT(TapInteractionGenerator, AnswerGenerator, FIELDS(tapInteraction))

} // namespace Quillo
