#include "units/answers/StuckGame.h"

#include <algorithm>

#include "app/lesson/AskingGame.h"
#include "engine/device/Network.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/sound/Sound.h"
#include "units/touch/AnswerGenerator.h"

namespace Quillo::GameLoading {

using namespace Engine;

namespace {

// Whether an event in here, as of a slider or a recording, calls whoever takes answers or makes them.
bool GivesAnswers(void* value, const FieldType& type) {
    const auto isAnswer = [](const Wiring::Call& call) {
        const std::string_view operation = call.operation->name;
        if (dynamic_cast<const AnswerGenerator*>(call.target.Get())) return false; // it gives its own only
        return operation == "OnUserInteraction" || operation == "Accept" || operation.starts_with("Generate");
    };
    if (&type == &TypeOf<Wiring>()) return std::ranges::any_of(static_cast<Wiring*>(value)->Calls(), isAnswer);
    bool found = false;
    type.ForEachPart(value, [&](void* part, const FieldType& of) { found = found || GivesAnswers(part, of); });
    return found;
}

bool HasAnsweringEvent(const Ref<Component>& component) {
    return std::ranges::any_of(ClassTable::Of(*component).fields, [&](const Field& field) {
        return GivesAnswers(field.in(component.Get()), field.type());
    });
}

bool CanBeAnswered(const World& world, InteractionModes mode) {
    Interactions right;
    for (const auto& judge : world.FindAll<IAskingGame>()) {
        if (judge->IsWaitingForInput()) std::ranges::move(judge->Acceptable(), std::back_inserter(right));
    }
    const auto isTapped = [](const Interaction& answer) {
        return answer.As<TapInteraction>() || answer.As<QuilloInteraction>();
    };
    std::erase(right, Interaction()); // of who only notices idleness
    const auto givesOne = [&](const auto& generator) { return std::ranges::count(right, generator->Answer()) > 0; };
    if (right.empty()) return false;
    return mode != InteractionModes::Tap || !std::ranges::all_of(right, isTapped) ||
           std::ranges::any_of(world.FindAll<AnswerGenerator>(SceneObject::Which::All), givesOne) ||
           std::ranges::any_of(world.FindAll<Component>(SceneObject::Which::All), HasAnsweringEvent);
}

// Nobody wants an answer, so the child may touch things for ever.
bool IsFreePlay(const World& world) {
    return std::ranges::all_of(world.FindAll<IAskingGame>(), [](const auto& judge) {
        return judge->IsWaitingForInput() && judge->Acceptable() == Interactions(1);
    });
}

} // namespace

void StuckGame::Follow(Container& services) {
    watching.Stop();
    const auto configuration = services.Get<GameLoadingConfigurationService>().Current().value();
    if (configuration.state == GameStates::Practice) return; // who films itself may take its time
    watching = world.StartRoutine(Watch(&services.Get<GameRun>(), configuration));
}

Routine StuckGame::Watch(Ref<GameRun> game, GameLoadingConfiguration configuration) {
    const double longestSilence = configuration.isStory ? 10 : 30, longestWait = 300; // seconds
    const GamePause& pause = world.System<GamePause>();
    const Input& input = world.System<Input>();
    const Sound& sound = world.System<Sound>();
    const Network& network = world.System<Network>(); // which may take its time to tell how well a child has spoken
    double quiet = 0, hopeless = 0;
    std::string lack;
    while (quiet < longestSilence && hopeless < longestWait) {
        co_await NextFrame();
        if (!game) co_return;
        if (!game->HasBegun() || pause.IsOn() || network.IsBusy()) {
            quiet = 0;
            continue;
        }
        const double frame = std::min(world.clock.FrameSeconds(), 0.05f); // a slow machine plays slowly
        quiet = input.WentDown() || !sound.Playing().empty() ? 0 : quiet + frame;
        hopeless += frame;
        lack.clear();
        try {
            if (IsAsking(world)) quiet = 0;
            // All scenes are searched for an answer, so not in each frame.
            const bool goesOn = (input.WentDown() && IsFreePlay(world)) ||
                                (hopeless > 5 && CanBeAnswered(world, configuration.interactionMode));
            if (goesOn) hopeless = 0;
        } catch (const std::exception& failure) { // a judge that lacks something waits for nobody
            lack = fmt::format(": {}", failure.what());
        }
    }
    Log::Error("The game of scene \"{}\" does not go on{}", configuration.masterScene, lack);
    configuration.isStory ? game->ExitGame() : game->PassOver();
}

} // namespace Quillo::GameLoading
