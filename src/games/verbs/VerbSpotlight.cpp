#include "animation/acting/Clips.h"
#include "animation/acting/Roles.h"
#include "animation/characters/BobActor.h"
#include "animation/characters/NarratorActor.h"
#include "app/Colors.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/base/Log.h"
#include "engine/base/Suggestion.h"
#include "engine/scene/ClassTable.h"
#include "units/words/AssetManagers.h"

// Bob acts a verb out, each time in another place. The child sends him there with a tap on the mascot that waits.
namespace Quillo::Games {

// When Bob shows that he is happy about a right answer.
ENUMERATION(Cheers, Afterwards, First, Never)

class StationActor : public GameActor {
public:
    std::vector<BobActor::Step> steps;
    std::vector<BobActor::Step> ending;           // when the game ends here, after the last praise
    std::string arrival;                          // how Bob moves during "Prepare", when the question waits for that
    Ref<BobActor> companion;                      // such as a baby; he or she also moves like Bob
    Ref<SceneObject> quilloPlaceholder;           // where the mascot waits
    bool mascotStays = false;                     // while Bob acts, and not only until then
    Ref<SceneObject> surroundings;                // seen as long as Bob is here; can be left out
    std::vector<Ref<Engine::Visual>> inItsColour; // as the mascot
    std::vector<Ref<Engine::Renderer>> bright;    // before the shade, as long as the mascot waits
    std::optional<QuilloColors> keptFor;          // this mascot alone; else each turn has the next station
    Ref<Engine::Animator> movement;               // with "Prepare", when Bob comes here, and the states of the steps

    void Leave() {
        Hide({waiting, surroundings});
        Lift(false);
    }

    Routine Prepare(Ref<BobActor> bob, Ref<SceneObject> mascot, Engine::Colour colour) {
        Hide(quilloPlaceholder); // so that the mascot wakes at its place, from which it hops
        Utilities::MoveToParentAndStretch(*mascot->Get<Engine::Rectangle>(), quilloPlaceholder);
        Show({mascot, surroundings});
        Show(quilloPlaceholder);
        waiting = mascot;
        for (const auto& visual : inItsColour) visual->colour = colour.WithAlpha(visual->colour.alpha);
        if (companion) companion->Idle();
        bob->ActivateBob(arrival.empty() ? bob->idle : arrival, true);
        const auto preparing = StartRoutine(ShowState(movement, "Prepare"));
        if (!arrival.empty()) {
            co_await preparing;
            bob->Idle();
        }
        Lift(true);
    }

    void LetMascotGo() {
        if (!mascotStays) Hide(waiting);
        Lift(false);
    }
    Routine ActOut(Ref<BobActor> bob) { return bob->ActOut(steps, movement, companion); }
    Routine End(Ref<BobActor> bob) { return bob->ActOut(ending, movement, companion); }

protected:
    void OnStart() override {
        BobActor::CheckStates(steps, movement);
        BobActor::CheckStates(ending, movement);
        if (movement && !movement->Has("Prepare")) TellMisspeltPrepare();
    }
    std::vector<Ref<GameActor>> Actors() const override { return {companion}; }

private:
    // Things would stay where the last turn has put them.
    void TellMisspeltPrepare() const {
        for (const auto& layer : movement->layers) {
            for (const auto& [name, state] : layer) {
                const std::string suggestion = Engine::Suggestion(name, {"Prepare"});
                if (!suggestion.empty()) Engine::Log::Warning("{} never shows \"{}\"{}", Describe(), name, suggestion);
            }
        }
    }

    void Lift(bool up) {
        constexpr int beforeAnyShade = 100;
        if (std::exchange(isLifted, up) == up) return;
        for (const auto& thing : bright) thing->sortingOrder += up ? beforeAnyShade : -beforeAnyShade;
    }

    Ref<SceneObject> waiting; // the mascot
    bool isLifted = false;
};

class VerbSpotlightActor : public SpotlightRole {
public:
    Ref<BobActor> bobActor;
    Ref<NarratorActor> narratorActor;
    Ref<QuilloAssetManager> quilloAssets;
    std::vector<Ref<StationActor>> stations; // when there are more questions, the last one serves again
    Ref<SceneObject> maskFade;               // dims the scene while the child may choose
    Cheers cheers{};

    // After a wrong answer all stays as it is.
    void Set(const Interactions& acceptable, const Interactions&, const Units&) override {
        if (narratorActor->setAction) announcing = StartRoutine(narratorActor->PlayOnSet(true));
        if (std::exchange(incorrectResponse, false)) return;
        Engine::Log::Info("Reached set method");
        for (const auto& each : stations) each->Leave();
        const Interaction& asked = acceptable.front();
        station = StationFor(asked);
        hasWork = !station->keptFor || IsKeptFor(station, asked);
        if (!hasWork) TellOnce("there is nothing to do for " + asked.Text());
        preparing = StartRoutine(station->Prepare(bobActor, quilloAssets->GetQuillo(asked), Colors::GetColor(asked)));
    }

    Routine Highlight() override {
        co_await preparing;
        co_await announcing;
        Show(maskFade);
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        Hide(maskFade);
        co_await narratorActor->PlayOnCorrect(true);
        station->LetMascotGo();
        if (cheers == Cheers::First) co_await bobActor->BeHappy();
        if (hasWork) co_await station->ActOut(bobActor);
        if (cheers == Cheers::Afterwards) {
            StartRoutine(bobActor->BeHappy());
            co_await Until([this] { return IsSilent(bobActor->bobPlayer); }); // he still cheers while he is praised
        } else {
            bobActor->Idle();
        }
        ++position;
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        if (narratorActor->incorrectAction) co_await narratorActor->PlayOnIncorrect(true);
        Engine::Log::Info("Initialise bob sad");
        co_await bobActor->BeSad();
        incorrectResponse = true;
    }

    Routine AnimateFinish() override {
        StartRoutine(station->End(bobActor));
        return narratorActor->PlayOnFinish(false, 2);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        std::vector<Ref<GameActor>> actors{bobActor, narratorActor};
        actors.insert(actors.end(), stations.begin(), stations.end());
        return actors;
    }

private:
    static bool IsKeptFor(const Ref<StationActor>& each, const Interaction& asked) {
        const auto* mascot = asked.As<QuilloInteraction>();
        return mascot && each->keptFor == mascot->color;
    }

    // Its own, or one that is nobody's. Without any, the mascot waits where another does, and Bob only cheers.
    Ref<StationActor> StationFor(const Interaction& asked) const {
        if (stations.empty()) throw std::logic_error(Describe() + " has no stations");
        const auto own = std::ranges::find_if(stations, [&](const auto& each) { return IsKeptFor(each, asked); });
        if (own != stations.end()) return *own;
        std::vector<Ref<StationActor>> open;
        std::ranges::copy_if(stations, std::back_inserter(open), [](const auto& each) { return !each->keptFor; });
        return open.empty() ? stations.back() : open[std::min(position, open.size() - 1)];
    }

    Ref<StationActor> station; // of the present turn
    bool hasWork = true;       // for Bob, there
    std::size_t position = 0;  // right answers so far
    bool incorrectResponse = false;
    Engine::RoutineHandle announcing, preparing;
};

COMPONENT(StationActor, GameActor,
          FIELDS(steps, ending, arrival, companion, quilloPlaceholder, mascotStays, surroundings, inItsColour, bright,
                 keptFor, movement))
COMPONENT(VerbSpotlightActor, SpotlightRole, FIELDS(bobActor, narratorActor, quilloAssets, stations, maskFade, cheers))

} // namespace Quillo::Games
