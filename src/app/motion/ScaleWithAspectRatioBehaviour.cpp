#include "app/motion/ScaleWithAspectRatioBehaviour.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Behaviours {

COMPONENT(ScaleWithAspectRatioBehaviour, Component,
          FIELDS(defaultWidth, defaultHeight, defaultScale, fixWidth)
              OPERATIONS(Scale, ScaleTo, ScaleToWidth, ScaleToHeight))

} // namespace Quillo::Behaviours
