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
            co_await Until([this] { return !paused; });
            Hide(piece);
            mudPlayer->PlayOnTop(pop);
            co_await Seconds(timeToWaitPerRemoval);
        }
    }

    Routine RaiseWorm() {
        Show(worm->object);
        return ShowState(worm, "Rise");
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {mudPlayer}; }
};

class DigControlPanelActor : public LetterPanelActor {
public:
    Ref<Engine::Image> letter; // that of the game

protected:
    Routine InitialiseScene(Interactions, Units units) override {
        letterActor->ShowOn(letter, units.front());
        co_await letterActor->PlayCurrentLetter(units.front(), true);
        co_await Rest(breath);
    }
    void React(const Interaction&, bool) override { Hide(maskFade); }
};

class DigMachineActor : public LetterMachineActor {
public:
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        mud = GetOn<MudActor>(letterActor->TileOf(interaction));
        co_await mud->RemoveMudChildren(0.2f);
        StartRoutine(mud->RaiseWorm());
        co_await letterActor->PlayCurrentLetter(unit, true);
        co_await Rest(breath);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {mud}; }

private:
    Ref<MudActor> mud; // in which the child digs
};

COMPONENT(MudActor, GameActor, FIELDS(mudParent, worm, mudPlayer, pop))
COMPONENT(DigControlPanelActor, LetterPanelActor, FIELDS(letter))
COMPONENT(DigMachineActor, LetterMachineActor)

} // namespace Quillo::Games
