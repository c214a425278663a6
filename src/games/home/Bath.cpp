#include "animation/movement/ArcActor.h"
#include "app/Lists.h"
#include "engine/base/FlagGuard.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The mascot jumps off the ledge into the bath, and floats to the next free place.
namespace Quillo::Games {

class BathActor : public GameActor {
public:
    Ref<SceneObject> bathReactionCanvas; // shown while a mascot floats
    SceneObjects bathPositions;          // taken in this order
    Ref<Engine::Image> bathQuillo;       // the picture that floats
    Ref<SceneObject> bathQuilloStartingPosition;

    Ref<SceneObject> NextPlace() const { return Utilities::ItemAt(bathPositions, bathPosition); }

    Routine MoveBathQuillo() {
        const Engine::FlagGuard moving(animating);
        co_await MoveTowards(bathQuillo->object, NextPlace(), 4);
    }
    Routine Animating() {
        co_await Until([this] { return !animating; });
    }

    void TakePlace() { ++bathPosition; }
    void ResetQuilloPosition() {
        bathQuillo->object->transform.SetLocalPosition(bathQuilloStartingPosition->transform.LocalPosition());
    }

private:
    std::size_t bathPosition = 0;
    bool animating = false;
};

class BathControlPanelActor : public MascotPanelActor {
public:
    Ref<ArcActor> arcActor;
    Ref<BathActor> bathActor;
    Ref<SceneObject> ledge;
    Ref<SceneObject> quilloEndPosition; // of the jump
    Ref<SceneObject> bubble;            // shows the word; may be left out

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);

        arcActor->StartArcMovement(quilloActor->currentQuilloHolder, quilloEndPosition, 140, 2.5f);
        co_await quilloActor->PlayAssociatedClip(false);
        co_await arcActor->WaitTillArcFinishes();

        bathActor->bathQuillo->sprite = quilloActor->CurrentQuilloSprite();
        quilloActor->TurnOnQuillo(false);
        Show(bathActor->bathReactionCanvas);
        nounActor->ShowStickerOn(bubble);
        StartRoutine(bathActor->MoveBathQuillo());
        co_await nounActor->PlayNounAssociatedClip(false);
        co_await Rest(1.6f);
        co_await nounActor->PlayNounClip(true);
        co_await bathActor->Animating();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {arcActor, quilloActor, narratorActor, bathActor, nounActor};
    }

private:
    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        if (correct) {
            ShowOnly(interaction, unit);
            Hide(ledge);
        }
        return MascotPanelActor::ShowAnswer(interaction, unit);
    }

    void TidyUp() override {
        StartSetClip();
        if (isFirstQuestion) return;
        if (correct) {
            quilloActor->StayAt(bathActor->NextPlace());
            bathActor->TakePlace();
        }
        bathActor->ResetQuilloPosition();
        Hide(bathActor->bathReactionCanvas);
        Show(ledge);
    }
};

class BathMachineActor : public MachineActor {};

COMPONENT(BathActor, GameActor, FIELDS(bathReactionCanvas, bathPositions, bathQuillo, bathQuilloStartingPosition))
COMPONENT(BathControlPanelActor, MascotPanelActor, FIELDS(arcActor, bathActor, ledge, quilloEndPosition, bubble))
COMPONENT(BathMachineActor, MachineActor)

} // namespace Quillo::Games
