#pragma once

#include "animation/acting/GameActor.h"
#include "app/motion/Movers.h"
#include "engine/physics/Contact.h"
#include "engine/scene/SceneEvent.h"

namespace Quillo::Games {

// Lets a star fly to its holder, whose first child shows how many have come.
class AnimateStar : public Component {
public:
    Ref<SceneObject> starHolder;
    Ref<Functions::MoveTowards> star;

    Routine StarController();
    void IncrementStarCounter();
    void ResetStar();

protected:
    void OnStart() override { starStartPosition = star->object->transform.LocalPosition(); }

private:
    int starCounter = 0;
    glm::vec3 starStartPosition{0};
};

// Does something when an object named "Star" touches its own.
class StarTrigger : public Component, public Engine::IContactListener {
public:
    void OnTriggerBegan(const Engine::Contact& contact) override {
        if (contact.object && contact.object->name == "Star") OnStar();
    }

private:
    virtual void OnStar() = 0;
};

class OnStarEndedEvent : public StarTrigger {
public:
    Engine::SceneEvent<Ref<OnStarEndedEvent>> StarAnimationEnded;

private:
    void OnStar() override { StarAnimationEnded.Raise(this); }
};

class OnTriggerIncrementStarCounter : public StarTrigger {
public:
    Ref<AnimateStar> animateStar;

private:
    void OnStar() override { animateStar->IncrementStarCounter(); }
};

class OnTriggerResetStar : public StarTrigger {
public:
    Ref<AnimateStar> animateStar;

private:
    void OnStar() override { animateStar->ResetStar(); }
};

// Grows and shrinks its object once, soon after it is shown.
class PulsateStar : public Component {
protected:
    void OnEnabled() override { StartRoutine(Pulsate()); }
    void OnStart() override { restScale = object->transform.LocalScale().x; }

private:
    Routine Pulsate();

    float restScale = 1;
};

} // namespace Quillo::Games
