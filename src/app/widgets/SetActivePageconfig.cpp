#include "app/widgets/SetActivePageconfig.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

COMPONENT(SetActivePageconfig, Component, FIELDS(canvas, page))

} // namespace Quillo::UI
