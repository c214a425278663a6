#include "engine/draw/TrailRenderer.h"

#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(TrailRenderer, Renderer, FIELDS(time) OPERATIONS(Clear))

} // namespace Engine
