#pragma once

#include <string>
#include <vector>

#include "animation/acting/GameActor.h"
#include "app/lesson/PauseService.h"
#include "engine/motion/Tweens.h"

namespace Quillo::Games {

ENUMERATION(TravelType, Speed, Time)
ENUMERATION(CoordinateSpace, World, Self)

struct TweenTravelType {
    TravelType travelType = TravelType::Speed;
    float speed = 0; // units a second
    float time = 0;  // seconds for each pass
};

// How often a movement goes its way.
struct TweenLoopType {
    Engine::LoopKind loopType = Engine::LoopKind::None;
    bool unlimitedLoops = false;
    int totalAnimations = 0;      // a ping-pong goes there and back each time…
    bool onPingPongFlipX = false; // …and may turn its object about at each end
    bool onPingPongFlipY = false;
    bool onPingPongFlipZ = false;

    bool IsOverAfter(int passes) const;
};

// Changes its object bit by bit, when it is told to or when the scene starts. Steps of an animation know it by its id.
class TweenMovement : public Component {
public:
    std::string id;
    bool animateOnStart = false;
    float delay = 0; // seconds
    TweenTravelType travelType;
    CoordinateSpace localSpace = CoordinateSpace::World;
    Engine::Ease easeType = Engine::Ease::Linear;
    TweenLoopType loopType;
    std::string completedTween = "CompletedAnimation"; // the operation that is called after each pass

    void Construct(PauseService* pauseService);

    bool StartedAnimation() const { return state == State::Started; }
    bool FinishedAnimation() const { return state == State::Finished; }

    // From where the object is now, with the values that the fields have now.
    void StartAnimation();
    void CompletedAnimation();
    void FinishAnimation();
    // What was stopped has not finished.
    void Stop();
    // Once started, it holds up every tween of the scene.
    void Pause();
    void Resume();

    // Or to be stopped.
    Routine WaitForAnimationToFinish();

protected:
    void OnStart() override;

private:
    enum class State { Idle, Started, Finished };

    virtual Engine::Tween::Aim Aim() const = 0;

    State state = State::Idle;
    int completedAnimations = 0;
};

ENUMERATION(PathType, Vector3, Transform)

struct PathTypes {
    PathType pathType = PathType::Vector3;
    std::vector<glm::vec3> vPaths;
    std::vector<Ref<SceneObject>> tPaths;
};

// Along a path: points, or the places that objects have at the start.
class TweenMoveTo : public TweenMovement {
public:
    PathTypes pathType;

    void ConfigurePaths(std::vector<glm::vec3> points) { pathType.vPaths = std::move(points); }

private:
    Engine::Tween::Aim Aim() const override;
};

class TweenFadeTo : public TweenMovement {
public:
    float alpha = 0;

private:
    Engine::Tween::Aim Aim() const override { return Engine::Tween::Fade{alpha}; }
};

class TweenColorTo : public TweenMovement {
public:
    Engine::Colour color;

private:
    Engine::Tween::Aim Aim() const override { return Engine::Tween::Tint{color}; }
};

class TweenRotateTo : public TweenMovement {
public:
    glm::vec3 rotationValues{0}; // degrees

private:
    Engine::Tween::Aim Aim() const override { return Engine::Tween::Turn{rotationValues}; }
};

class TweenScaleTo : public TweenMovement {
public:
    glm::vec3 scaleValues{1};

private:
    Engine::Tween::Aim Aim() const override { return Engine::Tween::Scale{scaleValues}; }
};

// The object's first tween with this id, or simply its first one if there is no id.
template <std::derived_from<TweenMovement> Movement>
Ref<Movement> FindTween(const SceneObject& object, std::string_view id) {
    for (const Ref<Movement>& each : object.GetAll<Movement>()) {
        if (id.empty() || each->id == id) return each;
    }
    return nullptr;
}

} // namespace Quillo::Games
