#include <algorithm>

#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// Vehicles stand in garages. The child has a look at them before the doors close, and then remembers which is where.
namespace Quillo::Games {

// The door in front of a vehicle. It rolls up and down, and can be sent the other way at any time.
class GarageDoor : public GameActor {
public:
    Ref<SceneObject> vehicle;
    bool isOpen = true; // or on its way there

    bool IsMoving() const { return Door()->fill != Goal(); }

protected:
    void OnFrame() override {
        if (paused) return;
        const float shut = Door()->fill;
        Door()->fill = isOpen ? std::max(shut - step, 0.0f) : std::min(shut + step, 1.0f);
    }

private:
    static constexpr float step = 0.04f;

    Ref<Engine::Image> Door() const { return object->Get<Engine::Image>(); }
    float Goal() const { return isOpen ? 0 : 1; }
};

class GaragesActor : public GameActor {
public:
    std::vector<Ref<GarageDoor>> doors;
    Ref<AudioSource> garagePlayer; // hums while doors move

    // All doors, or that of one vehicle.
    Routine Move(bool open, Ref<SceneObject> vehicle = nullptr) {
        for (const auto& door : doors) {
            if (!vehicle || door->vehicle == vehicle) door->isOpen = open;
        }
        garagePlayer->Play();
        co_await Until(
            [this] { return std::ranges::none_of(doors, [](const auto& door) { return door->IsMoving(); }); });
        garagePlayer->Stop();
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {garagePlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {doors.begin(), doors.end()}; }
};

class V1QControlPanelActor : public ControlPanelActor {
public:
    Ref<GaragesActor> garagesActor;
    float secondsToLook = 2;

    // After a wrong answer the question comes while that door closes.
    Routine Set(Interactions available, Units units) override {
        const bool showAll = isFirstQuestion || correct;
        co_await ControlPanelActor::Set(available, units);
        if (!showAll) {
            StartRoutine(garagesActor->Move(false));
            co_return;
        }
        quilloActor->TurnOnAllQuillos(false);
        co_await garagesActor->Move(true);
        co_await Rest(secondsToLook);
        StartSetClip();
        co_await garagesActor->Move(false);
        quilloActor->TurnOnAllQuillos(true);
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        co_await OpenDoor();
        quilloActor->RemoveCurrentQuillo();
    }

    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateIncorrect(interaction, unit);
        co_await OpenDoor();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {narratorActor, nounActor, quilloActor, garagesActor};
    }

private:
    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->SetCurrentQuillo(interaction);
        nounActor->currentNoun = nullptr; // not every vehicle has a garage
        nounActor->SaveNoun(unit);
        co_return;
    }

    // That of the chosen garage.
    Routine OpenDoor() {
        quilloActor->TurnOnQuillo(false);
        if (nounActor->currentNoun) co_await garagesActor->Move(true, nounActor->currentNoun);
    }
};

// The vehicle that was asked for drives out onto the road, where its mascot was. It stays there until all about it has
// been said, and drives away while the garages open for the next question.
class V1QMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> road; // in front of the garages
    float speed = 5;

    Routine AnimateCorrect(Interaction, Unit) override {
        quilloActor->TurnOnAllQuillos(false);
        onRoad = nounActor->currentNoun;
        nounActor->StayWith(road);
        const Engine::RoutineHandle driving =
            StartRoutine(MoveTowards(onRoad, quilloActor->currentQuilloHolder, speed));
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await driving;
    }

    Routine Reset() override {
        co_await NextFrame();
        if (onRoad) StartRoutine(DriveAway(std::exchange(onRoad, nullptr)));
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor}; }

private:
    Routine DriveAway(Ref<SceneObject> vehicle) {
        co_await MoveTowards(vehicle, EndPositionOf(vehicle), speed);
        Destroy(vehicle);
    }

    Ref<SceneObject> onRoad;
};

COMPONENT(GarageDoor, GameActor, FIELDS(vehicle, isOpen))
COMPONENT(GaragesActor, GameActor, FIELDS(doors, garagePlayer))
COMPONENT(V1QControlPanelActor, ControlPanelActor, FIELDS(garagesActor, secondsToLook))
COMPONENT(V1QMachineActor, MachineActor, FIELDS(quilloActor, nounActor, road, speed))

} // namespace Quillo::Games
