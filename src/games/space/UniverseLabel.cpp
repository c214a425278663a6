#include <algorithm>

#include "animation/movement/MovementActor.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// A journey through space: one thing after the other appears on the map, with a mascot that has it named. Each time the
// map makes way, and the ship flies on.
namespace Quillo::Games {

class UniverseLabelControlPanelActor : public ControlPanelActor {
public:
    Routine Set(Interactions available, Units units) override {
        co_await NextFrame();
        StartSetClip();
        Invite(available, units);
        // In a game with questions those that are gone are still listed.
        const auto next = std::ranges::find_if(available, [this](const Interaction& answer) {
            return quilloActor->quilloAssets->GetQuillo(answer) != nullptr;
        });
        if (next == available.end()) throw std::runtime_error("No mascot is left for what comes next");
        quilloActor->SetCurrentQuillo(*next);
        quilloActor->TurnOnQuillo(true);
        nounActor->SaveNoun(WordOf(*next, available, units));
        nounActor->TurnOnNoun(true);
    }

private:
    void Deal(const Interactions& available, const Units& units) override {
        ControlPanelActor::Deal(available, units);
        quilloActor->TurnOnAllQuillos(false);
        nounActor->TurnOnAllNouns(false);
    }

    Routine ShowAnswer(Interaction interaction, Unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        if (!correct) co_return;
        quilloActor->SetCurrentQuillo(interaction);
        quilloActor->RemoveCurrentQuillo();
    }
};

class UniverseLabelMachineActor : public MachineActor {
public:
    Ref<MovementActor> mapActor;      // on the map, whose way begins in the middle of the screen and ends below
    Ref<SceneObject> background;      // all that the ship flies past
    SceneObjects backgroundPositions; // one after the other

    Routine Reset() override { return MoveMap(&MovementPositions::startPosition); }

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await MoveMap(&MovementPositions::endPosition);
        co_await Move(background, Utilities::ItemAt(backgroundPositions, correctAnswers++));
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {mapActor}; }

private:
    Routine MoveMap(Ref<SceneObject> MovementPositions::* place) {
        return Move(mapActor->object, (*mapActor->object->Get<MovementPositions>()).*place);
    }
    Routine Move(Ref<SceneObject> mover, Ref<SceneObject> place) {
        return mapActor->MoveObjectToEndPosition(mover, place, 4, true);
    }

    std::size_t correctAnswers = 0;
};

COMPONENT(UniverseLabelControlPanelActor, ControlPanelActor)
COMPONENT(UniverseLabelMachineActor, MachineActor, FIELDS(mapActor, background, backgroundPositions))

} // namespace Quillo::Games
