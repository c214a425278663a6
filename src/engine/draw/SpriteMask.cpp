#include "engine/draw/SpriteMask.h"

#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(SpriteMask, Component, FIELDS(sprite))

} // namespace Engine
