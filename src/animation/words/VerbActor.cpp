/*
 * Puts nouns into the picture of a verb and takes them out again. Accepting a noun hides the
 * figure or thing it replaces and sends the noun to the matching placeholder. Animate starts the
 * skeleton if no subject has been accepted, but lasts three seconds either way. Reset shows the
 * hidden parts again and lets go of both nouns.
 */
#include "animation/words/VerbActor.h"

#include <glm/geometric.hpp>

#include "app/motion/QuilloAnimation.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(VerbActor, GameActor, FIELDS(bobSkeleton, defaultObject, subjectPlaceholder, objectPlaceholder))

void VerbActor::AcceptSubject(Ref<NounActor> noun) {
    Hide(bobSkeleton->object);
    subject = noun;
    subject->MoveTo(subjectPlaceholder);
}

void VerbActor::AcceptObject(Ref<NounActor> noun) {
    Hide(defaultObject);
    nounObject = noun;
    nounObject->MoveTo(objectPlaceholder);
}

void VerbActor::MoveTo(const Ref<SceneObject>& parent) {
    Utilities::MoveToParentAndStretch(*object->Get<Rectangle>(), parent);
}

Routine VerbActor::Animate() {
    Log::Info("Animating");
    if (!subject) StartBob();
    co_await Seconds(3);
}

void VerbActor::StartBob() {
    Show(bobSkeleton->object);
    Utilities::QuilloAnimation bob(bobSkeleton);
    bob.ResetAnimation();
    bob.AddAnimation(0, bobSkeleton->animation, bobSkeleton->loop, bobSkeleton->timeScale);
}

void VerbActor::Reset() {
    Show(defaultObject);
    Show(bobSkeleton->object);
    // Either noun may be unset. One that is set is reset before its reference is cleared, since
    // afterwards the verb can't reach it.
    for (Ref<NounActor>* noun : {&subject, &nounObject}) {
        if (*noun) (*noun)->Reset();
        *noun = nullptr;
    }
}

Routine VerbActor::MoveTowards(Ref<SceneObject> itemToMove, Ref<SceneObject> endPosition, float speed) {
    constexpr float near = 0.05f;
    globalSpeed = speed;
    const auto end = [&] { return endPosition->transform.Position(); };
    Log::Info("Distance: {}", glm::distance(itemToMove->transform.Position(), end()));
    // Both references are tested anew in each frame, before Approach uses them, because either
    // object may go while the routine waits. The end is read anew too, so a moving target is
    // followed.
    while (continueMoveTowards && itemToMove && endPosition &&
           Approach(*itemToMove, end(), globalSpeed + 0.05f, near)) {
        co_await NextFrame();
    }
}

} // namespace Quillo::Games
