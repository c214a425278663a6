#include <algorithm>

#include "animation/acting/Clips.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// Each mascot has a toy, which plays when the child chooses it.
namespace Quillo::Games {

class ToyActor : public GameActor {
public:
    Ref<Engine::Animator> movement; // "Begin" and "End"
    Ref<AudioSource> player;
    Recording sound; // between the two
    Recording tingClip;
    std::vector<Ref<Engine::Image>> colouredParts; // in the end their colours go round, from each to the next
    float secondsForAColour = 0.5f;

    Routine AnimateToy() {
        co_await ShowState(movement, "Begin");
        StartClip(*player, sound);
        co_await ShowState(movement, "End");
        co_await AnimateColours();
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {player}; }
    std::vector<Ref<Engine::Animator>> Movements() const override { return {movement}; }

private:
    Routine AnimateColours() {
        std::vector<Engine::Colour> colours;
        for (const auto& part : colouredParts) colours.push_back(part->colour);
        for (std::size_t step = 0; step < 2 * colours.size(); ++step) {
            std::ranges::rotate(colours, colours.end() - 1);
            for (std::size_t i = 0; i < colours.size(); ++i) colouredParts[i]->colour = colours[i];
            StartClip(*player, tingClip);
            co_await Seconds(secondsForAColour);
        }
    }
};

class ToyControlPanelActor : public MascotPanelActor {};

class ToyMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    SceneObjects toys; // each tagged with the colour of its mascot

    Routine AnimateCorrect(Interaction, Unit) override {
        const auto toy = GetOn<ToyActor>(FindTagged(toys, &QuilloColor::cubeColor, quilloActor->GetCubeColor()));
        co_await nounActor->PlayNounClip(true);
        if (toy) co_await toy->AnimateToy();
        co_await nounActor->PlayNounClip(true);
        quilloActor->RemoveCurrentQuilloHolder();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        std::vector<Ref<GameActor>> actors{quilloActor, nounActor};
        for (SceneObject& toy : Present(toys)) actors.push_back(toy.Get<ToyActor>());
        return actors;
    }
};

COMPONENT(ToyActor, GameActor, FIELDS(movement, player, sound, tingClip, colouredParts, secondsForAColour))
COMPONENT(ToyControlPanelActor, MascotPanelActor)
COMPONENT(ToyMachineActor, MachineActor, FIELDS(quilloActor, nounActor, toys))

} // namespace Quillo::Games
