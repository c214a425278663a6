#include "animation/acting/MovingActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(MovingActor, TransferRole, FIELDS(target, speed))

Routine MovingActor::Animate() { return MoveTowards(object, target, speed, {.exactly = true}); }

Routine MovingActor::Hide() {
    object->SetActive(false);
    co_return;
}

Routine MovingActor::Reset() {
    object->transform.SetPosition(originalPosition);
    co_return;
}

} // namespace Quillo::Games
