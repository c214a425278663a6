#include <glm/geometric.hpp>

#include "animation/acting/GameActor.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/World.h"

// Effects that change an object steadily, from a start to an end, and hold still behind the menu.
namespace Quillo::Games {

class TransformLinearEffect : public Component {
public:
    glm::vec3 start{0};
    glm::vec3 end{0};
    bool startsFromPresent = false; // not from `start`
    float speed = 4;                // units a second
    float delta = 0.1f;             // so near the end it has arrived
    Engine::SceneEvent<> onFinish;

    // In place of a change that has not ended yet.
    void StartAnimation() {
        startsFromPresent ? void(start = Present()) : JumpBack();
        change.Stop();
        change = StartRoutine(Change());
    }
    // Where it is now, without `onFinish`.
    void Stop() { change.Stop(); }
    void Pause() { paused = true; }
    void Resume() { paused = false; }

    void JumpForward() { Set(end); }
    void JumpBack() { Set(start); }

protected:
    virtual glm::vec3 Present() const = 0;
    virtual void Set(glm::vec3 value) = 0;

private:
    Routine Change() {
        const auto isHeld = [this] { return paused || world.System<Engine::GamePause>().Holds(*this); };
        for (; isHeld() || glm::distance(Present(), end) > delta; co_await NextFrame()) {
            if (!isHeld()) Set(Engine::MoveTowards(Present(), end, speed * world.clock.FrameSeconds()));
        }
        JumpForward();
        onFinish.Raise();
    }

    bool paused = false;
    Engine::RoutineHandle change;
};

// Moves it, in the world.
class TransformLinearMoveEffect : public TransformLinearEffect {
public:
    bool setEndBasedOnEditTime = false; // where the scene has put the object is the end

    void ResetEndPosition() { end = Present(); }

protected:
    void OnStart() override {
        if (setEndBasedOnEditTime) ResetEndPosition();
    }
    glm::vec3 Present() const override { return object->transform.Position(); }
    void Set(glm::vec3 position) override { object->transform.SetPosition(position); }
};

class TransformLinearScaleEffect : public TransformLinearEffect {
    glm::vec3 Present() const override { return object->transform.LocalScale(); }
    void Set(glm::vec3 scale) override { object->transform.SetLocalScale(scale); }
};

COMPONENT(TransformLinearEffect, Component,
          FIELDS(speed, delta, onFinish) OPERATIONS(StartAnimation, Stop, Pause, Resume, JumpForward, JumpBack))
COMPONENT(TransformLinearMoveEffect, TransformLinearEffect,
          FIELDS(startsFromPresent = "setStartBasedOnRunTime", setEndBasedOnEditTime, start = "startPosition",
                 end = "endPosition") OPERATIONS(ResetEndPosition))
COMPONENT(TransformLinearScaleEffect, TransformLinearEffect,
          FIELDS(startsFromPresent = "startFromCurrent", start = "startScale", end = "endScale"))

} // namespace Quillo::Games
