#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// The guardian puts on what the child brings, each piece where it belongs. A wrong one goes back to its place.
namespace Quillo::Games {

class ClothesQuestionControlPanelActor : public NounPanelActor {
public:
    SceneObjects wornAt; // tagged with their nouns; other pieces go to the end of their way

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::AnimateCorrect(interaction, unit);
        co_await BringPiece();
        co_await guardianActor->PlayAssociatedClip(true);
    }

private:
    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::ShowAnswer(interaction, unit);
        if (correct) co_return;
        co_await narratorActor->PlayOnSet(true);
        co_await BringPiece();
    }

    Routine BringPiece() {
        const auto way = GetOn<NounPositions>(nounActor->currentNoun);
        const Ref<SceneObject> place = FindTagged(wornAt, &SingleNoun::noun, nounActor->currentNounPackage->token);
        if (way && place) way->endPosition = place;
        co_await nounActor->MoveNounToPosition();
        guardianActor->React(correct);
        if (correct) nounActor->StayWith(guardianActor->guardian);
    }
};

class ClothesQuestionMachineActor : public MachineActor {
public:
    ClothesQuestionMachineActor() { resetSeconds = 1; }
};

COMPONENT(ClothesQuestionControlPanelActor, NounPanelActor, FIELDS(wornAt))
COMPONENT(ClothesQuestionMachineActor, MachineActor)

} // namespace Quillo::Games
