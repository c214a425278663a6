#pragma once

#include "animation/characters/QuilloActor.h"
#include "animation/movement/ArcActor.h"
#include "animation/words/PWNounActor.h"
#include "gamescene/panels/MachineActor.h"

namespace Quillo::Games {

// A machine whose mascots hop from one thing to the next until they come to a free place, where they stay.
class HoppingMachineActor : public MachineActor {
public:
    Ref<ArcActor> arcActor;
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> ledgeEndPosition; // where they jump off
    Ref<AudioSource> machinePlayer;
    Recording wee;

protected:
    Routine JumpOffTo(Ref<SceneObject> target, float seconds = 2);
    Routine HopTo(Ref<SceneObject> target, float seconds = 2); // while the thing itself is heard
    Routine HopInSilenceTo(Ref<SceneObject> target, float seconds = 2);
    void StayAt(const Ref<SceneObject>& place); // with the picture of its word, if the place has a "Word"

    std::vector<Ref<AudioSource>> Players() const override { return {machinePlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {arcActor, quilloActor, nounActor}; }

    std::size_t position = 0; // of the next free place
};

} // namespace Quillo::Games
