#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/MachineActor.h"
#include "gamescene/MascotPanelActor.h"

// A puzzle on the wall: the mascot carries its shape to the hole where it fits, and stays beside it.
namespace Quillo::Games {

class PuzzleControlPanelActor : public MascotPanelActor {
public:
    Ref<PWNounActor> holeActor; // dark pictures; the parent of each is where a mascot stands whose own one covers it
    Recording lockingIntoPlace;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);
        holeActor->SaveNoun(unit);
        if (!Has(holeActor->currentNoun)) co_return;

        co_await quilloActor->PlayAssociatedClip(false);
        co_await quilloActor->MoveQuilloToPosition(holeActor->currentNoun->Parent());
        nounActor->RemoveCurrentNoun();
        holeActor->currentNoun->Get<Engine::Image>()->colour = {};
        co_await holeActor->PlayClip(lockingIntoPlace, true);
        co_await nounActor->PlayNounClip(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor, narratorActor, holeActor}; }

private:
    void Deal(const Interactions& available, const Units& units) override {
        MascotPanelActor::Deal(available, units);
        holeActor->SetNounsToObjects(units);
    }
};

class PuzzleMachineActor : public MachineActor {};

COMPONENT(PuzzleControlPanelActor, MascotPanelActor, FIELDS(holeActor, lockingIntoPlace))
COMPONENT(PuzzleMachineActor, MachineActor)

} // namespace Quillo::Games
