#include "animation/movement/ArcActor.h"
#include "engine/draw/Image.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "games/home/CircleActor.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The mascot jumps into a bowl, and swims a round about its word.
namespace Quillo::Games {

class BowlControlPanelActor : public MascotPanelActor {};

class BowlActor : public GameActor {
public:
    Ref<SceneObject> quilloDropPosition; // where the mascot jumps from
    Ref<SceneObject> enterSpinningBowl;
    Ref<SceneObject> spinningBowlStartPosition;
    Ref<SceneObject> spinningBowlEndPosition;
    Ref<SceneObject> quilloPositionToLeaveScreen; // where it is while its picture swims
    Ref<SceneObject> quilloFinalPosition;
    Ref<SceneObject> spinningBowl; // what is in the bowl, from the first right answer on
    Ref<Engine::Image> bowlQuillo; // the picture of the mascot
    Ref<SceneObject> spinningNoun; // that of the word; may be left out

    void SetSpinningBowlQuillo(Engine::Asset<Engine::Sprite> quillo) { bowlQuillo->sprite = std::move(quillo); }
    void ResetSpinningBowlPosition() {
        bowlQuillo->object->transform.SetLocalPosition(spinningBowlStartPosition->transform.LocalPosition());
    }
};

class BowlMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<BowlActor> bowlActor;
    Ref<CircleActor> circleActor;
    Ref<ArcActor> arcActor;
    Ref<PWNounActor> nounActor;

    Routine Reset() override {
        co_await NextFrame();
        if (numberOfSeconds == 0) {
            numberOfSeconds = quilloActor->quilloCanvas->Get<Engine::Rectangle>()->Width() < 900 ? 2 : 3;
        }
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await quilloActor->MoveQuilloToPosition(bowlActor->quilloDropPosition);
        co_await quilloActor->PlayAssociatedClip(false);
        arcActor->StartArcMovement(quilloActor->currentQuilloHolder, bowlActor->enterSpinningBowl, 140,
                                   numberOfSeconds);
        co_await arcActor->WaitTillArcFinishes();

        Show(bowlActor->spinningBowl);
        quilloActor->ChangeQuilloPosition(bowlActor->quilloPositionToLeaveScreen);
        bowlActor->SetSpinningBowlQuillo(quilloActor->CurrentQuilloSprite());
        nounActor->ShowStickerOn(bowlActor->spinningNoun);
        co_await nounActor->PlayNounClip(false);
        co_await circleActor->SpinQuillo(bowlActor->bowlQuillo->object, bowlActor->spinningBowlEndPosition);

        nounActor->TurnOnCanvas(false);
        bowlActor->ResetSpinningBowlPosition();
        co_await quilloActor->PlayAssociatedClip(true); // afterwards somebody speaks
        quilloActor->movementSpeed = 7;
        co_await quilloActor->MoveQuilloToPosition(bowlActor->quilloFinalPosition);
        quilloActor->RemoveCurrentQuillo();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {bowlActor, arcActor, circleActor, quilloActor, nounActor};
    }

private:
    float numberOfSeconds = 0; // of the jump; on a narrow screen the way is shorter
};

COMPONENT(BowlControlPanelActor, MascotPanelActor)
COMPONENT(BowlActor, GameActor,
          FIELDS(quilloDropPosition, enterSpinningBowl, spinningBowlStartPosition, spinningBowlEndPosition,
                 quilloPositionToLeaveScreen, quilloFinalPosition, spinningBowl, bowlQuillo, spinningNoun))
COMPONENT(BowlMachineActor, MachineActor, FIELDS(quilloActor, bowlActor, circleActor, arcActor, nounActor))

} // namespace Quillo::Games
