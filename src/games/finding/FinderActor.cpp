/*
 * Plays one of Bob's animations and waits until its marker is reached: Act raises a flag, and the
 * reactions lower it.
 */
#include "games/finding/FinderActor.h"

#include "animation/Clips.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(FinderActor, BobActor, FIELDS(wahoo))

void FinderActor::Idle() {
    if (!std::exchange(listens, true)) InitialiseBobEvents();
    ActivateBob(Utilities::QuilloAnimation::animationBobIdleFront, true);
}

// Needs an earlier Idle, which sets up the reactions that end the wait.
Routine FinderActor::Act(std::string animation) {
    animating = true;
    ActivateBob(std::move(animation), false);
    co_await BobIsAnimating();
}

Reactions FinderActor::AtMarkers() {
    const auto end = [this] { animating = false; };
    return {{"look_bob", "End", end},
            {happy, "Start", [this] { StartClip(*bobPlayer, wahoo); }},
            {happy, "End", end},
            {sad, "End", end}};
}

} // namespace Quillo::Games
