#include "engine/draw/ColouringCanvas.h"

#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(ColouringPage, Component)
COMPONENT(ColouringCanvas, Component, FIELDS(activePage))

} // namespace Engine
