#include "gamescene/turns/GameStateController.h"

#include <algorithm>
#include <stdexcept>

#include "engine/scene/ClassTable.h"
#include "units/answers/Judging.h"

namespace Quillo::Games::Controllers {

using namespace Engine;

COMPONENT(GameStateController, GameActor, FIELDS(audioPlayer, interactionCollectionHumble, phraseAssets, sticker))

void GameStateController::Construct(GameLoading::GameRun& gameRun, Services::LessonActionsService& lessonActionsService,
                                    Overlays::InteractionOverlay& interactionOverlay,
                                    Overlays::GameUiOverlay& gameUiOverlay,
                                    Services::InteractionToUnitMapperService& mapper) {
    game = &gameRun;
    lessonActions = &lessonActionsService;
    interactions = &interactionOverlay;
    gameUi = &gameUiOverlay;
    interactionToUnitMapper = &mapper;
}

Routine GameStateController::Play() {
    co_await NextFrame();
    interactionToUnitMapper->InitialiseMap();
    Judge(); // gives the answers their order, which the frame needs for its words
    BindToGameOverlays();
    game->Begin();
    co_await Pass(GameStates::Start, OnStartState());
    while (!Judge().IsFinished()) co_await PlayTurn();
    co_await Pass(GameStates::Finish, OnFinishedState());
    gameState = GameStates::Exiting;
    Log::Info("Exit");
    game->ExitGame();
}

void GameStateController::BindToGameOverlays() {
    interactions->OnUserInteraction.Add(this, &GameStateController::OnUserInteraction);
    gameUi->OnPaused.Add(this, &GameStateController::Pause);
    gameUi->OnResumed.Add(this, &GameStateController::Resume);
}

Routine GameStateController::PlayTurn() {
    co_await Pass(GameStates::NextInput, OnNextInputState());
    gameState = GameStates::Waiting;
    StartRoutine(WatchForInactivity());
    co_await Until([this] { return !IsWaitingForInput(); });
    if (audioPlayer) audioPlayer->Stop();
    const bool isCorrect = gameState == GameStates::CorrectAnswer;
    co_await Pass(gameState, isCorrect ? OnAcceptedState(answer) : OnRejectedState(answer));
}

Routine GameStateController::Pass(GameStates state, Routine steps) {
    gameState = state;
    co_await std::move(steps);
    Log::Info("{}", NameOf(state));
}

void GameStateController::OnUserInteraction(Interaction interaction) {
    if (paused || !IsWaitingForInput() || std::ranges::count(Offered(), interaction) == 0) return;
    answer = interaction;
    const bool isCorrect = JudgeAnswer(interaction, Judge(), currentPrompt, *lessonActions);
    gameState = isCorrect ? GameStates::CorrectAnswer : GameStates::IncorrectAnswer;
}

Routine GameStateController::WatchForInactivity() {
    const int turn = ++inactivityCount;
    co_await Seconds(5);
    if (turn != inactivityCount || !IsWaitingForInput()) co_return;
    lessonActions->InactiveInteraction(Acceptable(), Available(), currentPrompt);
    Log::Info("Inactivity timeout: {}", inactivityCount);
}

GameStateController::Question GameStateController::MakeQuestion(const Interactions& available,
                                                                const Units& units) const {
    if (units.size() != available.size())
        throw std::logic_error("There are more questions than the game has words for");
    lessonActions->MappedUnits(units, available);
    Question question{available, units, {}, {}};
    for (const Interaction& right : Acceptable()) {
        const auto place = std::ranges::find(available, right) - available.begin();
        if (place == std::ssize(available)) continue;
        question.acceptable.push_back(right);
        question.acceptableUnits.push_back(units[static_cast<std::size_t>(place)]);
    }
    return question;
}

Routine GameStateController::Say(Phrase phrase) {
    if (phrase) co_await audioPlayer->PlayNowAndWait(phraseAssets->GetClip(phrase));
}

Routine GameStateController::Ask(Phrase phrase, float silence) {
    currentPrompt = phrase;
    if (phrase) co_await audioPlayer->Ask(phraseAssets->GetClip(phrase), silence);
}

Routine GameStateController::Reward(Unit unit) {
    if (sticker) co_await Try([&] { return sticker->Animate(unit, false); });
    co_await CountStar();
}

Routine GameStateController::CountStar() {
    if (sticker) co_await Try([&] { return sticker->IncrementStarTextCounter(); });
}

} // namespace Quillo::Games::Controllers
