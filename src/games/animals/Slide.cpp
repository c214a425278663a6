#include "engine/draw/Rectangle.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// An animal has a slide. The mascot jumps onto it, and rolls away.
namespace Quillo::Games {

class Animals1LabellingControlPanelActor : public ControlPanelActor {
public:
    Ref<Engine::EdgeCollider> slide; // its last point comes to the border of the screen

private:
    // The game is about one animal, whoever is chosen.
    void Deal(const Interactions& available, const Units& units) override {
        PlaceMascots(available);
        quilloActor->AddCircleCollider2d(50);
        quilloActor->AddRigidBody2d(true); // nobody falls before its turn
        nounActor->SaveNoun(units.at(0));
        nounActor->ShowStickerOn(nounActor->nouns.at(0));
        const float width = nounActor->nounCanvas->Get<Engine::Rectangle>()->Width();
        slide->points.back().x = width / 2 + 200;
    }

    void TidyUp() override {
        StartSetClip();
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
    }

    Routine ShowAnswer(Interaction interaction, Unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->SetCurrentQuillo(interaction);
        co_return;
    }
};

class Animals1LabellingMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<QuilloActor> quilloActor;

    Routine AnimateCorrect(Interaction, Unit) override {
        StartRoutine(quilloActor->QuilloBezierMovement());
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await quilloActor->QuilloIsAnimating();
        quilloActor->TurnOnKinematic(false);
        co_await nounActor->PlayNounClip(false);
        co_await quilloActor->QuilloReachedEdgeOfScreen();
        quilloActor->TurnOnQuillo(false);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor, quilloActor}; }
};

COMPONENT(Animals1LabellingControlPanelActor, ControlPanelActor, FIELDS(slide))
COMPONENT(Animals1LabellingMachineActor, MachineActor, FIELDS(nounActor, quilloActor))

} // namespace Quillo::Games
