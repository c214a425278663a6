#pragma once

#include "engine/input/HitTarget.h"
#include "engine/scene/SceneObject.h"

namespace Quillo::Functions {

// Turns the object to one side, twice as long to the other and back again. The frames are those of the first turn.
Engine::Routine Rock(Engine::Ref<Engine::SceneObject> object, int frames, float degreesPerSecond);

// Shakes its object three times when that is touched. In games, whoever is alive or has a face has one.
class Jiggle : public Engine::Component, public Engine::IPointerListener {
public:
    void OnPointerPressed() override { OnClick(); }
    void OnClick() {
        if (!shaking.IsRunning()) shaking = StartRoutine(Animate()); // five fingers shake no more than one
    }
    Engine::Routine Animate();

private:
    Engine::RoutineHandle shaking;
};

// A place for something that could beat like a heart, but keeps still.
class Pulse : public Engine::Component {
public:
    Engine::Routine Animate() { co_return; }
    void Pause() {}
    void Resume() {}
};

} // namespace Quillo::Functions
