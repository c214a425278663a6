#include <algorithm>

#include "animation/acting/Clips.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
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
    std::vector<Ref<Engine::Image>> colouredParts; // in the end their colours go round twice, from each to the next
    float secondsForAColour = 0.5f;

    Routine AnimateToy() {
        co_await ShowState(movement, "Begin");
        StartClip(*player, sound);
        co_await ShowState(movement, "End");
        co_await AnimateColours();
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {player}; }

private:
    Routine AnimateColours() {
        std::vector<Engine::Colour> colours;
        for (const auto& part : colouredParts) colours.push_back(part->colour);
        if (colours.empty()) co_return;
        for (int round = 0; round < 2; ++round) {
            for (std::size_t step = 0; step < colours.size(); ++step) {
                std::ranges::rotate(colours, colours.end() - 1);
                for (std::size_t i = 0; i < colours.size(); ++i) colouredParts[i]->colour = colours[i];
                co_await Rest(secondsForAColour);
                StartClip(*player, tingClip);
            }
            co_await Rest(0.5f);
        }
        co_await Rest(1);
    }
};

class ToyControlPanelActor : public MascotPanelActor {
public:
    SceneObjects toys; // each tagged with its word, and above the place of a mascot

private:
    // Each mascot stands below the toy of its word, which gets its colour.
    void Deal(const Interactions& available, const Units& units) override {
        ControlPanelActor::Deal(available, units);
        Interactions places = available;
        const std::size_t count = std::min(toys.size(), places.size());
        for (std::size_t i = 0; i < count; ++i) {
            const Unit word = Noun(toys[i]->Get<SingleNoun>()->noun);
            const auto owner = std::ranges::find_if(
                places, [&](const Interaction& mascot) { return WordOf(mascot, available, units) == word; });
            if (owner != places.end()) std::swap(places[i], *owner);
        }
        PlaceMascots(places);
        for (std::size_t i = 0; i < count; ++i) {
            toys[i]->Get<QuilloColor>()->cubeColor = quilloActor->ConvertQuilloToCubeColor(places[i]);
        }
    }
};

class ToyMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    SceneObjects toys; // those of the panel

    Routine AnimateCorrect(Interaction, Unit) override {
        const auto toy = GetOn<ToyActor>(FindTagged(toys, &QuilloColor::cubeColor, quilloActor->GetCubeColor()));
        co_await nounActor->PlayNounClip(true);
        if (toy) co_await toy->AnimateToy();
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
COMPONENT(ToyControlPanelActor, MascotPanelActor, FIELDS(toys))
COMPONENT(ToyMachineActor, MachineActor, FIELDS(quilloActor, nounActor, toys))

} // namespace Quillo::Games
