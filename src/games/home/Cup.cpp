#include "animation/acting/Clips.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The mascot flies into the cup of its own colour, which wobbles, and dives. The cup then shows its word.
namespace Quillo::Games {

class CupControlPanelActor : public MascotPanelActor {
public:
    Ref<Engine::Canvas> quilloCanvas;
    int canvasSortingOrderBehindCup = 2;
    int canvasSortingOrderInFrontOfCup = 4;

    Routine ActivateInput() override {
        quilloCanvas->sortingOrder = canvasSortingOrderInFrontOfCup;
        return MascotPanelActor::ActivateInput();
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        quilloCanvas->sortingOrder = canvasSortingOrderBehindCup;
        return MascotPanelActor::AnimateCorrect(interaction, unit);
    }
};

class CupActor : public GameActor {
public:
    Ref<PWNounActor> nounActor; // says the word, and plays the wobbling
    SceneObjects cups;
    Recording wobble;

    Ref<SceneObject> GetCorrectCup(QuilloColors colour) const {
        return FindTagged(cups, &QuilloColor::cubeColor, colour);
    }

    Routine WobbleCup(Ref<SceneObject> cup) {
        co_await nounActor->PlayClip(wobble, false);
        while (cup && !IsSilent(nounActor->nounPlayer)) {
            if (!paused) {
                for (const float step : {15.0f, -15.0f}) {
                    cup->transform.SetLocalPosition(cup->transform.LocalPosition() + glm::vec3(step, 0, 0));
                    co_await Seconds(0.1f);
                }
            }
            co_await NextFrame();
        }
        co_await nounActor->PlayNounClip(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor}; }
};

class CupMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<CupActor> cupActor;
    Ref<SceneObject> quilloCupEndPosition; // goes along with the mascot, above or below it
    Recording hehe;

    Routine Reset() override {
        co_await NextFrame();
        if (speed == 0) speed = quilloActor->quilloCanvas->Get<Engine::Rectangle>()->Width() < 900 ? 4 : 6;
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await quilloActor->PlayAssociatedClip(false);
        const Ref<SceneObject> cup = cupActor->GetCorrectCup(quilloActor->GetCubeColor());
        quilloActor->movementSpeed = speed;
        co_await quilloActor->MoveQuilloToPosition(cup);
        co_await NextFrame();

        SetQuilloCupEndPosition(110);
        StartRoutine(FollowEndPosition());
        co_await cupActor->WobbleCup(cup);

        SetQuilloCupEndPosition(-110);
        co_await quilloActor->PlayClip(hehe, false);
        co_await FollowEndPosition();
        quilloActor->RemoveCurrentQuillo();
        if (const auto label = cup ? cup->Child("Word") : nullptr) cupActor->nounActor->ShowStickerOn(label);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {cupActor, quilloActor}; }

private:
    void SetQuilloCupEndPosition(float raiseValue) {
        const glm::vec3 place = quilloActor->currentQuilloHolder->transform.LocalPosition();
        quilloCupEndPosition->transform.SetLocalPosition({place.x, place.y + raiseValue, 0});
    }

    // Slowly, and all the way.
    Routine FollowEndPosition() {
        return MoveTowards(quilloActor->currentQuilloHolder, quilloCupEndPosition, 1, {.within = 0.01f});
    }

    float speed = 0; // of the flight; on a narrow screen the way is shorter
};

COMPONENT(CupControlPanelActor, MascotPanelActor,
          FIELDS(quilloCanvas, canvasSortingOrderBehindCup, canvasSortingOrderInFrontOfCup))
COMPONENT(CupActor, GameActor, FIELDS(nounActor, cups, wobble))
COMPONENT(CupMachineActor, MachineActor, FIELDS(quilloActor, cupActor, quilloCupEndPosition, hehe))

} // namespace Quillo::Games
