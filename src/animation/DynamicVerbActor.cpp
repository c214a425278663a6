#include "animation/DynamicVerbActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(DynamicVerbActor, VerbActor, FIELDS(bob, companion, movement, opening, steps, music))

Routine DynamicVerbActor::Animate() {
    Show(object);
    co_await NextFrame();
    co_await Until([this] { return isOpen || !IsLive(); });
}

Routine DynamicVerbActor::Play() {
    isOpen = false;
    co_await NextFrame(); // until all of it is there
    co_await bob->ActOut(opening, movement, companion);
    isOpen = true;
    if (music) music->Play();
    for (;; co_await NextFrame()) co_await bob->ActOut(steps, movement, companion);
}

} // namespace Quillo::Games
