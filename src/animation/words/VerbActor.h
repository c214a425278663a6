#pragma once

#include "animation/words/NounActor.h"
#include "engine/motion/Skeleton.h"

namespace Quillo::Games {

// A verb in the picture of a phrase: Bob acts it out, unless a noun takes his place or that of the thing he acts with.
class VerbActor : public GameActor {
public:
    Ref<Engine::Skeleton> bobSkeleton;
    Ref<SceneObject> defaultObject; // the thing, without a noun
    Ref<Engine::Rectangle> subjectPlaceholder;
    Ref<Engine::Rectangle> objectPlaceholder;

    void AcceptSubject(Ref<NounActor> noun);
    void AcceptObject(Ref<NounActor> noun);
    void MoveTo(const Ref<SceneObject>& parent);
    virtual Routine Animate();
    // Without the nouns that it was given.
    void Reset();

protected:
    void StartBob();
    // Until `continueMoveTowards` is cleared or the item is there. `globalSpeed` may change on the way.
    Routine MoveTowards(Ref<SceneObject> itemToMove, Ref<SceneObject> endPosition, float speed);

    Ref<NounActor> subject;
    Ref<NounActor> nounObject;
    float globalSpeed = 0; // units a second
    bool continueMoveTowards = true;
};

} // namespace Quillo::Games
