#include "animation/acting/Clips.h"
#include "animation/characters/BobActor.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// The mascots hide behind bushes, each with its word. They peek out for a moment, and then the child tells Bob, who has
// a magnifying glass, where to look.
namespace Quillo::Games {

// Each mascot's holder is a part of its bush, and knows by its `MovementPositions` where it hides and where it is seen.
class QuilloLookControlPanelActor : public ControlPanelActor {
public:
    // After a wrong answer nobody peeks out again: who was found by mistake hides, and the child has another try.
    Routine Set(Interactions available, Units units) override {
        if (!isFirstQuestion && !correct) {
            co_await Peek(quilloActor->quilloHolders, false);
            co_return;
        }
        const bool isBeginning = isFirstQuestion;
        co_await ControlPanelActor::Set(available, units);
        for (SceneObject& holder : Present(quilloActor->quilloHolders)) Show(holder.Parent());
        if (!isBeginning) co_await Rest(0.5f);
        co_await Peek(quilloActor->quilloHolders, true);
        co_await Rest(2);
        co_await Peek(quilloActor->quilloHolders, false);
    }

    // The others are gone when the one that was found looks out.
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        const Ref<SceneObject> found = quilloActor->currentQuilloHolder;
        for (SceneObject& holder : Present(quilloActor->quilloHolders)) Show(holder.Parent(), &holder == found);
        co_await Peek({found}, true);
    }

    // Out of the bushes, or back behind them.
    Routine Peek(SceneObjects holders, bool out) {
        const float speed = SpeedOrUsual(quilloActor->movementSpeed);
        for (bool isMoving = true; isMoving; co_await NextFrame()) {
            isMoving = false;
            for (SceneObject& holder : Present(holders)) {
                const auto ends = holder.Get<MovementPositions>();
                const Ref<SceneObject> end = out ? ends->endPosition : ends->startPosition;
                isMoving |= Approach(holder, end->transform.Position(), speed, 0);
            }
        }
    }

private:
    Routine ShowAnswer(Interaction interaction, Unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->SetCurrentQuillo(interaction);
        if (!correct) co_await Peek({quilloActor->currentQuilloHolder}, true);
    }
};

class BobLookMachineActor : public MachineActor {
public:
    Ref<BobActor> bobActor;
    Ref<QuilloLookControlPanelActor> controlPanelActor;
    Ref<AudioSource> lookPlayer;
    Recording surprisedClip;
    Recording verbClip;     // what he does
    Ref<SceneObject> found; // shows the word while it is said; may be left out

    Routine Reset() override {
        co_await NextFrame();
        Hide(found);
        bobActor->Idle();
    }

    Routine AnimateCorrect(Interaction, Unit unit) override {
        const Ref<QuilloActor> mascots = controlPanelActor->quilloActor;
        bobActor->bob->Skeleton().flipX = // towards the bush
            mascots->currentQuilloHolder->transform.Position().x < bobActor->object->transform.Position().x;
        StartRoutine(SayWhatHeDoes());
        const Engine::RoutineHandle looking = StartRoutine(bobActor->Act("look_bob"));
        bobActor->bob->Skeleton().timeScale = 0.75f; // he takes a close look
        co_await looking;
        bobActor->bob->Resume();
        co_await controlPanelActor->Peek({mascots->currentQuilloHolder}, false);
        co_await bobActor->BeHappy();
        co_await Rest(1);
        if (mascots->currentQuilloHolder) Destroy(mascots->currentQuilloHolder->Parent());
        if (!found) co_return;
        controlPanelActor->nounActor->SaveNounPackage(unit);
        controlPanelActor->nounActor->ShowStickerOn(found);
    }

    Routine AnimateIncorrect(Interaction, Unit) override { return bobActor->BeSad(); }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {lookPlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {bobActor}; }

private:
    Routine SayWhatHeDoes() {
        co_await PlayOn(*lookPlayer, surprisedClip, true);
        co_await PlayOn(*lookPlayer, verbClip, false);
    }
};

COMPONENT(QuilloLookControlPanelActor, ControlPanelActor)
COMPONENT(BobLookMachineActor, MachineActor,
          FIELDS(bobActor, controlPanelActor, lookPlayer, surprisedClip, verbClip, found))

} // namespace Quillo::Games
