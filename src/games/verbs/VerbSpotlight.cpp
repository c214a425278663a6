#include "animation/BobActor.h"
#include "animation/NarratorActor.h"
#include "animation/Roles.h"
#include "app/Colors.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/scene/ClassTable.h"
#include "units/AssetManagers.h"

// Bob acts a verb out, each time in another place. The child sends him there with a tap on the mascot that waits.
namespace Quillo::Games {

class StationActor : public GameActor {
public:
    // What the things of the station do, what Bob does meanwhile, and what is heard. Each can be left out.
    struct Step {
        std::string state;
        std::string bob;
        Recording sound;
    };
    std::vector<Step> steps;
    Ref<SceneObject> quilloPlaceholder;           // where the mascot waits
    std::vector<Ref<Engine::Visual>> inItsColour; // as the mascot
    Ref<Engine::Animator> movement;               // with "Prepare", when Bob comes here, and the states of the steps

    void Prepare(const Ref<SceneObject>& mascot, Engine::Colour colour) {
        Utilities::MoveToParentAndStretch(*mascot->Get<Engine::Rectangle>(), quilloPlaceholder);
        Show(mascot);
        for (const auto& visual : inItsColour) visual->colour = colour.WithAlpha(visual->colour.alpha);
        StartRoutine(ShowState(movement, "Prepare"));
    }

    Routine ActOut(Ref<BobActor> bob) {
        Hide(quilloPlaceholder);
        for (const auto& [state, animation, sound] : steps) {
            if (sound) bob->bobPlayer->PlayOnTop(sound);
            const auto moving = StartRoutine(ShowState(movement, state));
            if (!animation.empty()) co_await bob->Act(animation);
            co_await Until([&] { return !moving.IsRunning(); });
        }
    }

protected:
    std::vector<Ref<Engine::Animator>> Movements() const override { return {movement}; }
};

class VerbSpotlightActor : public SpotlightRole {
public:
    Ref<BobActor> bobActor;
    Ref<NarratorActor> narratorActor;
    Ref<QuilloAssetManager> quilloAssets;
    std::vector<Ref<StationActor>> stations; // when there are more questions, the last one serves again
    Ref<SceneObject> maskFade;               // dims the scene while the child may choose

    // After a wrong answer all stays as it is.
    void Set(const Interactions& acceptable, const Interactions&, const Units&) override {
        Show(maskFade);
        if (std::exchange(incorrectResponse, false)) return;
        const Interaction& asked = acceptable.front();
        Station()->Prepare(quilloAssets->GetQuillo(asked), Colors::GetColor(asked));
        bobActor->Idle();
    }

    Routine Highlight() override { co_await NextFrame(); }

    Routine AnimateCorrect(Interaction, Unit) override {
        Hide(maskFade);
        co_await narratorActor->PlayOnCorrect(true);
        co_await Station()->ActOut(bobActor);
        co_await bobActor->BeHappy();
        ++position;
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        co_await bobActor->BeSad();
        incorrectResponse = true;
    }

    Routine AnimateFinish() override { return narratorActor->PlayOnFinish(false, 2); }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        std::vector<Ref<GameActor>> actors{bobActor, narratorActor};
        actors.insert(actors.end(), stations.begin(), stations.end());
        return actors;
    }

private:
    const Ref<StationActor>& Station() const { return stations.at(std::min(position, stations.size() - 1)); }

    std::size_t position = 0; // right answers so far
    bool incorrectResponse = false;
};

RECORD(StationActor::Step, FIELDS(state, bob, sound))
COMPONENT(StationActor, GameActor, FIELDS(steps, quilloPlaceholder, inItsColour, movement))
COMPONENT(VerbSpotlightActor, SpotlightRole, FIELDS(bobActor, narratorActor, quilloAssets, stations, maskFade))

} // namespace Quillo::Games
