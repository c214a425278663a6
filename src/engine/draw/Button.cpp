/*
 * Enters the button in the class table, with its event as a field.
 */
#include "engine/draw/Button.h"

#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(Button, Widget, FIELDS(clicked))

} // namespace Engine
