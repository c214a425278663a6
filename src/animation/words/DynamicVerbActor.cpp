/*
 * Acts out a verb whenever its object is enabled: an opening once, then its steps over and over.
 * OnEnabled starts Play, and Animate, which shows the object, ends when Play reports through
 * isOpen that the opening is over. Meanwhile OnFrame slides a row of scenery to the left.
 */
#include "animation/words/DynamicVerbActor.h"

#include <cmath>

#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

COMPONENT(DynamicVerbActor, VerbActor,
          FIELDS(bob, companion, movement, passing, onlyWithNoun, subjectAt, objectAt, opening, steps, music))

void DynamicVerbActor::OnStart() {
    BobActor::CheckStates(opening, movement);
    BobActor::CheckStates(steps, movement);
}

void DynamicVerbActor::OnEnabled() {
    PlaceNouns();
    playing = StartRoutine(Play());
}

void DynamicVerbActor::PlaceNouns() {
    Show(onlyWithNoun, subject != nullptr);
    if (subject) subject->Align(HorizontalAlignments::Middle, subjectAt);
    if (nounObject) nounObject->Align(HorizontalAlignments::Middle, objectAt);
}

Routine DynamicVerbActor::Animate() {
    PlaceNouns();
    if (passing && subject) subject->LookRight();
    Show(object);
    co_await NextFrame();
    // If Play stops early or the object is hidden, isOpen may never come, so these end the wait
    // too.
    co_await Until([this] { return isOpen || !playing.IsRunning() || !IsLive(); });
}

Routine DynamicVerbActor::Play() {
    isOpen = false;
    const auto& first = opening.empty() ? steps : opening;
    if (movement && !first.empty() && movement->Has(first.front().state)) movement->Play(first.front().state);
    co_await NextFrame(); // until all of it is there; it is seen as it begins
    co_await bob->ActOut(opening, movement, companion);
    isOpen = true;
    if (music) music->Play();
    // The frame between rounds keeps the loop from spinning in place if a round takes no time.
    for (;; co_await NextFrame()) co_await bob->ActOut(steps, movement, companion);
}

void DynamicVerbActor::OnFrame() {
    constexpr float speed = 1.25f, distance = 3; // units a second, and from tree to tree
    if (!passing || paused || world.System<Engine::GamePause>().Holds(*this)) return;
    // At x = -2.99 a step of 0.02 gives 3.01, which wraps to 0.01, so x becomes -0.01; with trees
    // 3 apart the jump does not show.
    const float way = speed * world.clock.FrameSeconds() - passing->transform.LocalPosition().x;
    passing->transform.SetLocalPosition({-std::fmod(way, distance), 0, 0});
}

} // namespace Quillo::Games
