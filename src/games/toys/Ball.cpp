#include "animation/movement/OnCollisionFireEvent.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The ball of the chosen mascot flies to a baby, who bounces for joy.
namespace Quillo::Games {

// The ball that belongs to a mascot. It knows by its `NounPositions` where it flies.
class Ball : public Component {
public:
    Ref<SceneObject> ball;
};

class BallBabyActor : public GameActor {
public:
    Ref<SceneObject> baby;               // comes to the end of its `NounPositions`
    Ref<SceneObject> babyCenterPosition; // where it is after each bounce
    Ref<Engine::BoxCollider> babyCollider;
    Ref<AudioSource> babyPlayer;
    Recording weeClip;
    Ref<OnCollisionFireEvent> collisionEvent;

    void PlayWeeClip() { StartClip(*babyPlayer, weeClip); }
    Routine MoveBabyToEndPosition() { return MoveTowards(baby, EndPositionOf(baby), 4); }

    void InitialiseBouncyMaterial() {
        bouncyMaterial = babyCollider->material;
        nonBouncyMaterial = baby->Get<Engine::BoxCollider>()->material;
        collisionEvent->OnCollision.Add(this, &BallBabyActor::BounceController);
    }

    void IncreaseCenterPositionY() {
        Engine::Transform& center = babyCenterPosition->transform;
        center.SetLocalPosition(center.LocalPosition() + glm::vec3(0, 20, 0));
    }

    // It falls, jumps up again, and is back when it comes down.
    Routine Bounce() {
        numberOfBounces = 0;
        baby->Get<Engine::RigidBody>()->SetKinematic(false);
        co_await Expect("the baby to bounce", [this] { return numberOfBounces >= 2; });
        baby->Get<Engine::RigidBody>()->SetKinematic(true);
        baby->transform.SetPosition(babyCenterPosition->transform.Position());
        babyCollider->material = bouncyMaterial;
    }

private:
    void BounceController(Ref<SceneObject>, Ref<SceneObject>) {
        ++numberOfBounces;
        babyCollider->material = nonBouncyMaterial;
    }

    int numberOfBounces = 0;
    Engine::PhysicsMaterial bouncyMaterial;
    Engine::PhysicsMaterial nonBouncyMaterial;
};

class BallControlPanelActor : public MascotPanelActor {
public:
    Ref<BallBabyActor> babyActor;

    Routine Set(Interactions available, Units units) override {
        if (isFirstQuestion) {
            babyActor->baby->Get<Engine::RigidBody>()->SetKinematic(true);
            babyActor->PlayWeeClip();
            co_await babyActor->MoveBabyToEndPosition();
            babyActor->InitialiseBouncyMaterial();
            babyActor->IncreaseCenterPositionY();
        }
        co_await MascotPanelActor::Set(available, units);
    }

    // The game is about one word, which is that of the first right answer.
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        quilloActor->SetCurrentQuillo(interaction);
        quilloActor->TurnOnAllQuillos(false);
        if (!nounActor->currentNounPackage) nounActor->SaveNoun(unit);
        nounActor->TurnOnAllNouns(false);

        const Ref<SceneObject> holder = quilloActor->currentQuilloHolder;
        const Ref<Ball> owner = holder ? holder->GetAbove<Ball>() : nullptr;
        nounActor->currentNoun = owner ? owner->ball : nullptr;
        nounActor->TurnOnNoun(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {nounActor, quilloActor, babyActor, narratorActor, guardianActor};
    }

private:
    // Mascots and balls are where the scene has put them.
    void Deal(const Interactions&, const Units&) override {}

    // Who has no ball any more has nothing to do here.
    void TidyUp() override {
        MascotPanelActor::TidyUp();
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
    }
};

class BallMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<BallBabyActor> babyActor;

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await nounActor->PlayNounClip(true);
        nounActor->movementSpeed = 8;
        co_await nounActor->MoveNounToPosition();
        co_await nounActor->PlayNounAssociatedClip(false);
        co_await babyActor->Bounce();
        nounActor->RemoveCurrentNoun();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor, babyActor}; }
};

COMPONENT(Ball, Component, FIELDS(ball))
COMPONENT(BallBabyActor, GameActor, FIELDS(baby, babyCenterPosition, babyCollider, babyPlayer, weeClip, collisionEvent))
COMPONENT(BallControlPanelActor, MascotPanelActor, FIELDS(babyActor))
COMPONENT(BallMachineActor, MachineActor, FIELDS(nounActor, babyActor))

} // namespace Quillo::Games
