/*
 * Plays the right answer as a dive and a return. The panel moves the mascot over the basket,
 * changes its layer, lowers it in and switches it off. The machine shakes its item, switches the
 * mascot on again before moving it to the middle of the screen, swaps it for the piece of
 * clothing, spins that and hangs it on the next peg. Shaking lasts as long as its sound, spinning
 * a given time.
 */
#include <cmath>

#include "animation/acting/Clips.h"
#include "app/Lists.h"
#include "engine/draw/Canvas.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The mascot dives into the laundry basket, rummages in it, and comes up with a piece of clothing for the washing line.
namespace Quillo::Games {

class ClothesLabellingControlPanelActor : public MascotPanelActor {
public:
    Ref<SceneObject> aboveBasket;
    Ref<SceneObject> insideBasket; // between its back and its front
    Ref<Engine::Canvas> mascotCanvas;
    int orderInFrontOfBasket = 4;
    int orderInsideBasket = 2;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);
        co_await narratorActor->PlayOnSet(false);
        quilloActor->movementSpeed = 24;
        mascotCanvas->sortingOrder = orderInFrontOfBasket;
        co_await quilloActor->MoveQuilloToPosition(aboveBasket);
        // The layer changes only when the mascot is above the basket: by default it drops from 4
        // to 2, so that the front covers it on the way down.
        mascotCanvas->sortingOrder = orderInsideBasket;
        co_await quilloActor->MoveQuilloToPosition(insideBasket);
        quilloActor->TurnOnQuillo(false);
    }

private:
    void TidyUp() override {
        MascotPanelActor::TidyUp();
        // Only a right answer uses the mascot up; after a wrong one it stays.
        if (correct) quilloActor->RemoveCurrentQuillo();
    }
};

// Leans to both sides while its clip is heard.
class ShakingActor : public GameActor {
public:
    Ref<SceneObject> shakingItem;
    Ref<AudioSource> shakingPlayer;
    Recording shakingClip;
    float shakingAngle = 5; // degrees

    Routine Shake() {
        StartClip(*shakingPlayer, shakingClip);
        // The swing counts frames, not seconds: the first is 5 * sin(0.4), about 1.9 degrees, and
        // a full swing takes about 16 frames. A paused frame doesn't count, so the swing goes on
        // where it stopped.
        for (int frame = 0; !IsSilent(shakingPlayer); co_await NextFrame()) {
            if (!paused) shakingItem->transform.SetLocalRotation({0, 0, shakingAngle * std::sin(0.4f * ++frame)});
        }
        shakingItem->transform.SetLocalRotation({});
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {shakingPlayer}; }
};

// Turns once a second.
class SpinningActor : public GameActor {
public:
    Ref<SceneObject> spinningItem;

    Routine Spin(float seconds) {
        for (float time = 0; time < seconds; co_await NextFrame()) {
            // The loop head still waits for the next frame, so a pause neither adds time nor hangs
            // the loop.
            if (paused) continue;
            time += world.clock.FrameSeconds();
            spinningItem->transform.SetLocalRotation({0, 0, 360 * time});
        }
        // The last frame may overshoot the full turn, for example 2.01 seconds gives 723.6
        // degrees; this sets the item upright.
        spinningItem->transform.SetLocalRotation({});
    }
};

class ClothesLabellingMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<QuilloActor> quilloActor;
    Ref<ShakingActor> shakingActor;
    Ref<SpinningActor> spinningActor;
    Ref<SceneObject> centerScreen;
    SceneObjects washingLine; // the pegs, which are taken in this order

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await shakingActor->Shake();
        quilloActor->TurnOnQuillo(true);
        quilloActor->movementSpeed = 14;
        co_await quilloActor->MoveQuilloToPosition(centerScreen);
        quilloActor->ToggleQuilloImage(false);
        co_await nounActor->ScaleNoun(true, 0.1f, 3);
        co_await nounActor->PlayNounClip(false); // it is heard while the piece turns
        quilloActor->TurnOnQuillo(false);

        nounActor->ShowStickerOn(spinningActor->spinningItem);
        co_await spinningActor->Spin(2);
        nounActor->TurnOnNoun(false);
        nounActor->ShowStickerOn(Utilities::ItemAt(washingLine, piecesOnLine++));
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {nounActor, quilloActor, shakingActor, spinningActor};
    }

private:
    // Kept from question to question, so that the next piece gets the next peg.
    std::size_t piecesOnLine = 0;
};

COMPONENT(ClothesLabellingControlPanelActor, MascotPanelActor,
          FIELDS(aboveBasket, insideBasket, mascotCanvas, orderInFrontOfBasket, orderInsideBasket))
COMPONENT(ShakingActor, GameActor, FIELDS(shakingItem, shakingPlayer, shakingClip, shakingAngle))
COMPONENT(SpinningActor, GameActor, FIELDS(spinningItem))
COMPONENT(ClothesLabellingMachineActor, MachineActor,
          FIELDS(nounActor, quilloActor, shakingActor, spinningActor, centerScreen, washingLine))

} // namespace Quillo::Games
