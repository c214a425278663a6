/*
 * Drives a game as one routine that opens the scenes, starts the shared GameState and walks the
 * graph node by node, until the graph ends or a node that needs answers finds none left. Answers
 * come in beside it: the overlay's event starts Judge, which hands them to the state, while
 * WaitForAnswer polls that state and so lets the walk go on. A second routine watches for
 * inactivity as long as an answer is awaited.
 */
#include "gamescene/graph/GraphActivityController.h"

#include "engine/scene/ClassTable.h"
#include "gamescene/graph/GraphCatalogue.h"
#include "units/frames/Humbles.h"

namespace Quillo::Games::Controllers {

using namespace Engine;
using Graphs::GameGraph;
using Graphs::NodeType;

COMPONENT(GraphActivityController, GameActor, FIELDS(graph, audioPlayer, unitAssets, phraseAssets, sticker, invitation))

namespace {

// In seconds.
constexpr float silenceBetweenPrompts = 4;
constexpr float waitingStep = 0.5;
constexpr double longestHiddenEvent = 2;
constexpr double patience = 5;

} // namespace

void GraphActivityController::Construct(GameLoading::GameRun& gameRun,
                                        Services::LessonActionsService& lessonActionsService,
                                        Services::InteractionToUnitMapperService& mapper,
                                        Overlays::InteractionOverlay& interactionOverlay,
                                        Overlays::GameUiOverlay& gameUiOverlay, PauseService& pauseService,
                                        GameAudioSource& gameAudioSource, GameState& gameState,
                                        GameScenes& gameScenes) {
    game = &gameRun;
    lessonActions = &lessonActionsService;
    interactionToUnitMapper = &mapper;
    interactions = &interactionOverlay;
    gameUi = &gameUiOverlay;
    pause = &pauseService;
    gameAudio = &gameAudioSource;
    state = &gameState;
    scenes = &gameScenes;
}

Routine GraphActivityController::Play() {
    co_await NextFrame();
    // A graph set on the component goes before the catalogue, which throws when it has none for
    // this scene.
    const GameGraph way = graph.empty() ? Graphs::GraphOf(object->InScene().name) : GameGraph(graph);
    co_await scenes->Open(way.Scenes());
    game->Begin(); // from now on the lesson listens
    StartGame(way);
    // Scenes read the words of the answers from the state here, so StartGame has to come first.
    for (const auto& app : scenes->All()) app->OnInitialiseGame();
    co_await Walk();
    Log::Info("Exit");
    state->ExitGame();
    game->ExitGame();
}

void GraphActivityController::StartGame(const GameGraph& way) {
    interactionToUnitMapper->InitialiseMap();
    const auto collection = object->Get<InteractionCollectionHumble>()->Collection(); // orders the words of the frame
    gameAudio->RegisterAudioSource(*audioPlayer);
    state->StartGame({collection, GameFrame::On(*object), way, unitAssets, phraseAssets, sticker});
    interactions->OnUserInteraction.Add(this, &GraphActivityController::OnUserInteraction);
    gameUi->OnPaused.Add(this, &GraphActivityController::Pause);
    gameUi->OnResumed.Add(this, &GraphActivityController::Resume);
}

Routine GraphActivityController::Walk() {
    GameGraph& way = state->Graph();
    while (!way.HasEnded()) {
        co_await Until([this] { return !paused; });
        const GameGraph::Node& step = way.Current();
        const bool asksOn = step.type == NodeType::WaitForInput || step.type == NodeType::IsGameFinished;
        // With answers left, an IsGameFinished node does nothing and the walk passes it. With none
        // left there is nothing to wait for: Finish is played, and later nodes are not reached.
        if (asksOn && state->IsAllAnswered()) co_return co_await PlayOn(scenes->Current(), GameEvents::Finish);
        switch (step.type) {
        case NodeType::Animate: co_await Animate(step.event, step.scene); break;
        case NodeType::LoadScene:
            scenes->Show(step.scene);
            co_await EndOfFrame(); // and no longer: what it showed last time shall not be seen again
            break;
        case NodeType::Wait:
            // Whole steps only, so the time is rounded up: 1.2 seconds take three steps, 1.5 in
            // all, and 0 takes none.
            for (float left = step.seconds; left > 0; left -= waitingStep) co_await Rest(waitingStep);
            break;
        case NodeType::ShowSticker:
            if (sticker) co_await Try([this] { return sticker->Reward(state->LastUnits()); });
            break;
        case NodeType::WaitForInput:
            co_await WaitForAnswer();
            // The graph has no way for this mistake, so the reaction and the repeated question
            // come from here, before MoveOn.
            if (state->IsAskedAgain()) co_await AskAgain();
            state->MoveOn();
            // MoveOn has already gone on in the graph; MoveNext on top of it would skip a node.
            continue;
        case NodeType::IsGameFinished:
        case NodeType::None: break;
        }
        way.MoveNext();
    }
}

// A scene that the graph names asks and speaks by itself. On the one that is shown, the game does.
Routine GraphActivityController::Animate(GameEvents event, std::string scene) {
    const bool isNamed = !scene.empty();
    // A repeating prompt would otherwise talk over the reaction or the named scene.
    if (isNamed || event == GameEvents::Correct || event == GameEvents::Incorrect) audioPlayer->Stop();
    co_await PlayOn(isNamed ? &scenes->Get(scene) : scenes->Current(), event);
    if (!isNamed && event == GameEvents::OnNext) co_await Ask(state->GeneratePromptPhrase());
}

Routine GraphActivityController::Ask(Phrase question) {
    if (const PackagedClipPtr clip = state->GetClip(question)) co_await audioPlayer->Ask(clip, silenceBetweenPrompts);
}

Routine GraphActivityController::AskAgain() {
    co_await Animate(GameEvents::Incorrect, {});
    // CurrentPrompt repeats the same question; GeneratePromptPhrase would tell the lesson once
    // more.
    co_await Ask(state->CurrentPrompt());
}

// In a hidden scene, characters stand still and voices are silent: nobody shall wait for them.
Routine GraphActivityController::PlayOn(Ref<GameSceneApp> app, GameEvents event) {
    const auto play = [app, event] { return app->Play(event); };
    if (app->object->IsActiveInScene()) co_return co_await Try(play);
    // An event begun at 10 on the world's clock is given up at 12, and the caller goes on as if it
    // had ended. In a scene that is shown there is no such limit.
    const double latest = world.clock.Now() + longestHiddenEvent;
    RoutineHandle playing = StartRoutine(Try(play));
    co_await Until([&] { return !playing.IsRunning() || world.clock.Now() >= latest; });
    if (!playing.IsRunning()) co_return;
    Log::Warning("{} is hidden and does not end \"{}\"", app->Describe(), NameOf(event));
    playing.Stop();
}

Routine GraphActivityController::WaitForAnswer() {
    if (invitation && !state->CurrentPrompt()) Invite();
    // It runs only while an answer is awaited, and Resume takes a running watcher as the sign of
    // an open question.
    watching = StartRoutine(WatchForInactivity());
    co_await Until([this] { return state->IsAnswered(); });
    watching.Stop();
}

// Who has given an answer knows what to do, and hears it again only after a silence.
void GraphActivityController::Invite() {
    const auto clip = Make<PackagedClipSingle>(invitation);
    if (state->SelectedUnits().empty()) {
        audioPlayer->PlayNowRepeatedly(clip, silenceBetweenPrompts);
    } else {
        audioPlayer->AskLater(clip, silenceBetweenPrompts);
    }
}

Routine GraphActivityController::WatchForInactivity() {
    for (;;) {
        // Counted when a watch begins, not when it runs out: after two questions answered in time,
        // a timeout on the third logs 3, if there was no pause.
        ++inactivityCount;
        co_await Seconds(patience);
        lessonActions->InactiveInteraction(state->Acceptable(), state->Available(), state->CurrentPrompt());
        Log::Info("Inactivity timeout: {}", inactivityCount);
        // One that waits behind the menu is enough.
        if (!reminding.IsRunning()) reminding = StartRoutine(PlayOn(scenes->Current(), GameEvents::Inactive));
    }
}

Routine GraphActivityController::Judge(Interaction interaction) {
    state->HandleInteraction(interaction);
    co_return;
}

void GraphActivityController::Pause() {
    state->SetPaused(true);
    // Walk looks at the inherited `paused`, others ask the state, so both have to be told.
    GameActor::Pause();
    pause->OnGamePaused();
}

void GraphActivityController::Resume() {
    state->SetPaused(false);
    GameActor::Resume();
    pause->OnGameResumed();
    // Without an open question there is nothing to watch, and the next WaitForAnswer starts a
    // watcher of its own.
    if (!watching.IsRunning()) return;
    watching.Stop();
    watching = StartRoutine(WatchForInactivity()); // the child has its full time again
}

std::vector<Ref<GameActor>> GraphActivityController::Actors() const {
    // The first entry is null when the game has no sticker.
    std::vector<Ref<GameActor>> actors{sticker};
    actors.insert(actors.end(), scenes->All().begin(), scenes->All().end());
    return actors;
}

} // namespace Quillo::Games::Controllers
