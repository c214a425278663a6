#include "engine/scene/ClassTable.h"
#include "games/letters/LetterGame.h"

// The same letter hides under each patch of mud. The child digs it out, and a worm looks out of the hole.
namespace Quillo::Games {

// On each tile.
class MudActor : public GameActor {
public:
    Ref<SceneObject> mudParent;
    Ref<Engine::Animator> worm; // with "Rise"
    Ref<AudioSource> mudPlayer;
    Recording pop;

    Routine RemoveMudChildren(float timeToWaitPerRemoval) {
        const SceneObjects pieces = mudParent->Children();
        for (const Ref<SceneObject>& piece : pieces) {
            Hide(piece);
            mudPlayer->PlayOnTop(pop);
            co_await Seconds(timeToWaitPerRemoval);
        }
    }

    Routine RaiseWorm() {
        Show(worm->object);
        return ShowState(worm, "Rise");
    }
};

class DigControlPanelActor : public LetterPanelActor {
public:
    Ref<Engine::Image> letter; // that of the game

protected:
    Routine InitialiseScene(Interactions, Units units) override {
        letterActor->ShowOn(letter, units.front());
        co_await letterActor->PlayCurrentLetter(units.front(), true);
    }
    void React(const Interaction&, bool) override { Hide(maskFade); }
};

class DigMachineActor : public LetterMachineActor {
public:
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        const auto mud = GetOn<MudActor>(letterActor->TileOf(interaction));
        co_await mud->RemoveMudChildren(0.2f);
        StartRoutine(mud->RaiseWorm());
        co_await letterActor->PlayCurrentLetter(unit, true);
    }
};

COMPONENT(MudActor, GameActor, FIELDS(mudParent, worm, mudPlayer, pop))
COMPONENT(DigControlPanelActor, LetterPanelActor, FIELDS(letter))
COMPONENT(DigMachineActor, LetterMachineActor)

} // namespace Quillo::Games
