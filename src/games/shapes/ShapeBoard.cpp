#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// A board with holes: the mascot brings its shape to the one into which it fits, and stays there.
namespace Quillo::Games {

class Shapes1ALControlPanelActor : public MascotPanelActor {
public:
    SceneObjects quilloNouns;  // the shapes that the mascots carry
    SceneObjects outlineNouns; // the holes for them; each knows by its `NounPositions` where the mascot stays
    Recording lockingIntoPlace;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);
        const Nouns shape = nounActor->currentNounPackage->token;
        const Ref<SceneObject> hole = FindTagged(outlineNouns, &SingleNoun::noun, shape);

        co_await quilloActor->PlayAssociatedClip(false);
        const Ref<SceneObject> place = EndPositionOf(hole);
        co_await quilloActor->MoveQuilloToPosition(place ? place : hole);
        co_await MoveTowards(nounActor->currentNoun, hole, SpeedOrUsual(quilloActor->movementSpeed), {.exactly = true});
        if (place) quilloActor->StayAt(place);
        quilloActor->RemoveCurrentQuilloHolder();
        if (const auto picture = GetOn<Engine::Image>(hole)) picture->colour = {};
        co_await nounActor->PlayClip(lockingIntoPlace, true);
        co_await nounActor->PlayNounClip(true);
    }

private:
    // The mascots may change places, and take their shapes along. The holes stay where they are.
    void Deal(const Interactions& available, const Units& units) override {
        nounActor->ReplaceNouns(outlineNouns);
        nounActor->SetNounsToObjects(quilloActor->InOrderOfPlaces(available, units));
        nounActor->ReplaceNouns(quilloNouns);
        MascotPanelActor::Deal(available, units);
    }
};

class Shapes1ALMachineActor : public MachineActor {};

COMPONENT(Shapes1ALControlPanelActor, MascotPanelActor, FIELDS(quilloNouns, outlineNouns, lockingIntoPlace))
COMPONENT(Shapes1ALMachineActor, MachineActor)

} // namespace Quillo::Games
