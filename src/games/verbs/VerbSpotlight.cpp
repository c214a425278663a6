#include "animation/acting/Roles.h"
#include "animation/characters/BobActor.h"
#include "animation/characters/NarratorActor.h"
#include "app/Colors.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/scene/ClassTable.h"
#include "units/words/AssetManagers.h"

// Bob acts a verb out, each time in another place. The child sends him there with a tap on the mascot that waits.
namespace Quillo::Games {

class StationActor : public GameActor {
public:
    std::vector<BobActor::Step> steps;
    std::string arrival;                          // how Bob moves during "Prepare", when he doesn't just stand there
    Ref<BobActor> companion;                      // such as a baby; he or she also moves like Bob
    Ref<SceneObject> quilloPlaceholder;           // where the mascot waits
    bool mascotStays = false;                     // while Bob acts, and not only until then
    Ref<SceneObject> surroundings;                // seen as long as Bob is here; can be left out
    std::vector<Ref<Engine::Visual>> inItsColour; // as the mascot
    Ref<Engine::Animator> movement;               // with "Prepare", when Bob comes here, and the states of the steps

    void Leave() { Hide({waiting, surroundings}); }

    Routine Prepare(Ref<BobActor> bob, Ref<SceneObject> mascot, Engine::Colour colour) {
        Hide(quilloPlaceholder); // so that the mascot wakes at its place, from which it hops
        Utilities::MoveToParentAndStretch(*mascot->Get<Engine::Rectangle>(), quilloPlaceholder);
        Show({mascot, surroundings});
        Show(quilloPlaceholder);
        waiting = mascot;
        for (const auto& visual : inItsColour) visual->colour = colour.WithAlpha(visual->colour.alpha);
        if (companion) companion->Idle();
        bob->ActivateBob(arrival.empty() ? bob->idle : arrival, true);
        co_await ShowState(movement, "Prepare");
        if (!arrival.empty()) bob->Idle();
    }

    Routine ActOut(Ref<BobActor> bob) {
        if (!mascotStays) Hide(waiting);
        co_await bob->ActOut(steps, movement, companion);
    }

protected:
    std::vector<Ref<Engine::Animator>> Movements() const override { return {movement}; }
    std::vector<Ref<GameActor>> Actors() const override { return {companion}; }

private:
    Ref<SceneObject> waiting; // the mascot
};

class VerbSpotlightActor : public SpotlightRole {
public:
    Ref<BobActor> bobActor;
    Ref<NarratorActor> narratorActor;
    Ref<QuilloAssetManager> quilloAssets;
    std::vector<Ref<StationActor>> stations; // when there are more questions, the last one serves again
    Ref<StationActor> finale;                // what happens at the end of the game; can be left out
    Ref<SceneObject> maskFade;               // dims the scene while the child may choose
    bool happyFirst = false;                 // Bob is happy before he acts, and stays as he is then: asleep

    // After a wrong answer all stays as it is.
    void Set(const Interactions& acceptable, const Interactions&, const Units&) override {
        if (std::exchange(incorrectResponse, false)) return;
        for (const auto& station : stations) station->Leave();
        const Interaction& asked = acceptable.front();
        preparing = StartRoutine(Station()->Prepare(bobActor, quilloAssets->GetQuillo(asked), Colors::GetColor(asked)));
    }

    Routine Highlight() override {
        co_await preparing;
        Show(maskFade);
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        Hide(maskFade);
        co_await narratorActor->PlayOnCorrect(true);
        if (happyFirst) co_await bobActor->BeHappy();
        co_await Station()->ActOut(bobActor);
        if (!happyFirst) StartRoutine(bobActor->BeHappy()); // while he is praised
        ++position;
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        co_await bobActor->BeSad();
        incorrectResponse = true;
    }

    Routine AnimateFinish() override {
        if (finale) StartRoutine(finale->ActOut(bobActor));
        return narratorActor->PlayOnFinish(false, 2);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        std::vector<Ref<GameActor>> actors{bobActor, narratorActor, finale};
        actors.insert(actors.end(), stations.begin(), stations.end());
        return actors;
    }

private:
    const Ref<StationActor>& Station() const { return stations.at(std::min(position, stations.size() - 1)); }

    std::size_t position = 0; // right answers so far
    bool incorrectResponse = false;
    Engine::RoutineHandle preparing;
};

COMPONENT(StationActor, GameActor,
          FIELDS(steps, arrival, companion, quilloPlaceholder, mascotStays, surroundings, inItsColour, movement))
COMPONENT(VerbSpotlightActor, SpotlightRole,
          FIELDS(bobActor, narratorActor, quilloAssets, stations, finale, maskFade, happyFirst))

} // namespace Quillo::Games
