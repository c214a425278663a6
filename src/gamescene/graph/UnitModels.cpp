/*
 * Enters two components in the class table, one with a field.
 */
#include "gamescene/graph/UnitModels.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(UnitController, Component)
COMPONENT(PhonicController, Component, FIELDS(phonicAssetManager))

} // namespace Quillo::Games
