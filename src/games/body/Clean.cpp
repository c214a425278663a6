#include <algorithm>

#include <glm/geometric.hpp>

#include "animation/acting/Clips.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// After each right answer a sponge washes another dirty face.
namespace Quillo::Games {

// One of the faces.
class FaceCloseUpActor : public GameActor {
public:
    Ref<Engine::Animator> movement; // with "Wash": the sponge wipes, and in the end the face shines
    Ref<SceneObject> spongeHolder;
    std::vector<Ref<Engine::Image>> dirt;
    Ref<AudioSource> player;
    Recording tingClip;

    // Each patch of dirt that the sponge touches goes, with a ting.
    Routine MoveSpongeAcrossCloseUp() {
        const Engine::RoutineHandle wipes = StartRoutine(ShowState(movement, "Wash"));
        for (; wipes.IsRunning(); co_await NextFrame()) {
            std::erase_if(dirt, [this](const Ref<Engine::Image>& patch) {
                const bool isTouched =
                    glm::distance(patch->object->transform.Position(), spongeHolder->transform.Position()) < reach;
                if (isTouched) {
                    player->PlayOnTop(tingClip);
                    StartRoutine(RubOffDirt(patch));
                }
                return isTouched;
            });
        }
    }

private:
    static constexpr float reach = 0.7f; // units

    static Routine RubOffDirt(Ref<Engine::Image> patch) {
        for (const float rest : {0.8f, 0.6f, 0.4f, 0.2f, 0.f}) {
            patch->fill = rest;
            co_await NextFrame();
        }
        Hide(patch->object);
    }
};

class CleanControlPanelActor : public MascotPanelActor {
public:
    Routine AnimateFinish() override { co_await NextFrame(); } // it is the machine's turn

private:
    void TidyUp() override {
        MascotPanelActor::TidyUp();
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
    }
};

class CleanMachineActor : public MachineActor {
public:
    Ref<Engine::Animator> canvasZoomedOut;       // everybody, dirty in the beginning and clean in the end, with "Shine"
    std::vector<Ref<FaceCloseUpActor>> closeUps; // one for each answer
    Ref<NarratorActor> narratorActor;
    Ref<AudioSource> player;
    Recording sparkleClip;

    Routine Reset() override {
        if (std::exchange(isBeginning, false)) co_await Seconds(2);
        Hide(canvasZoomedOut->object);
        // When there are more questions than faces the last one stays, and is clean.
        const std::size_t current = std::min(count, closeUps.size() - 1);
        for (std::size_t i = 0; i < closeUps.size(); ++i) Show(closeUps[i]->object, i == current);
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        if (count == closeUps.size()) co_return;
        co_await closeUps[count++]->MoveSpongeAcrossCloseUp();
        co_await PlayOn(*player, sparkleClip, true);
    }

    Routine AnimateFinish() override {
        for (const auto& face : closeUps) Hide(face->object);
        Show(canvasZoomedOut->object);
        StartRoutine(ShowState(canvasZoomedOut, "Shine"));
        co_await narratorActor->PlayOnFinish(false, 2);
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {player}; }
    std::vector<Ref<GameActor>> Actors() const override { return {closeUps.begin(), closeUps.end()}; }

private:
    bool isBeginning = true;
    std::size_t count = 0; // of clean faces
};

COMPONENT(FaceCloseUpActor, GameActor, FIELDS(movement, spongeHolder, dirt, player, tingClip))
COMPONENT(CleanControlPanelActor, MascotPanelActor)
COMPONENT(CleanMachineActor, MachineActor, FIELDS(canvasZoomedOut, closeUps, narratorActor, player, sparkleClip))

} // namespace Quillo::Games
