/*
 * Registers the mask component with its one operation in the class table.
 */
#include "app/widgets/MaskFadeController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

COMPONENT(MaskFadeController, Component, OPERATIONS(SetFadeMaskActive))

} // namespace Quillo::UI
