/*
 * Brings its object closer to the end position in each frame and puts it back at the start once it
 * has arrived, until beltMoving is false or one of the positions is missing.
 */
#include "animation/movement/MoveBeltLine.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(MoveBeltLine, GameActor, FIELDS(beltStartPosition, beltEndPosition, beltMoving) OPERATIONS(MoveBelt))

Routine MoveBeltLine::MoveBelt() {
    for (; beltMoving && Has(beltStartPosition) && Has(beltEndPosition); co_await NextFrame()) {
        if (Approach(*object, beltEndPosition->transform.Position(), 5, 1)) continue;
        object->transform.SetPosition(beltStartPosition->transform.Position());
    }
}

} // namespace Quillo::Games
