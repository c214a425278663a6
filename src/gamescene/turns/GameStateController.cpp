#include "gamescene/turns/GameStateController.h"

#include <algorithm>
#include <stdexcept>

#include "animation/characters/MascotButton.h"
#include "engine/draw/Drawing.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Scene.h"
#include "units/answers/Judging.h"
#include "units/touch/AnswerGenerator.h"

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
    if (IsAnswerHidden(Where::Anywhere)) throw std::runtime_error("the right answer can't be touched");

    gameState = GameStates::Waiting;
    StartRoutine(WatchForInactivity());
    co_await Until([this] { return !IsWaitingForInput() || isAnswerLost; });
    if (isAnswerLost) throw std::runtime_error("the right answer has left the screen");

    if (audioPlayer) audioPlayer->Stop();
    const bool isCorrect = gameState == GameStates::CorrectAnswer;
    co_await Pass(gameState, isCorrect ? OnAcceptedState(answer) : OnRejectedState(answer));
}

// As after a fault of an actor, or in a scene with fewer things than answers.
bool GameStateController::IsAnswerHidden(Where where) const {
    if (!game->AreTapped(Acceptable())) return false;
    const Drawing& drawing = world.System<Drawing>();
    const auto canBeTouched = [&](const SceneObject& thing) {
        const Ref<Collider> area = thing.Get<Collider>();
        const glm::vec2 place = drawing.ToScreen(thing);
        return (!area || area->IsLive()) &&
               (where == Where::Anywhere || glm::clamp(place, {0, 0}, drawing.screenSize) == place);
    };
    // A mascot can be out of reach when something stands for it.
    const auto canBeGiven = [&](const Ref<AnswerGenerator>& giver) {
        return canBeTouched(*giver->object) ||
               std::ranges::any_of(world.FindAll<MascotButton>(), [&](const Ref<MascotButton>& button) {
                   if (!button->holder || !canBeTouched(*button->object)) return false;
                   const auto answers = button->holder->GetBelow<AnswerGenerator>();
                   return std::ranges::count(answers, giver) > 0;
               });
    };
    for (const auto& root : object->InScene().Roots()) {
        for (const auto& giver : root->GetBelow<AnswerGenerator>(SceneObject::Which::All)) {
            if (giver->IsLive() && Judge().IsAcceptable(giver->Answer()) && canBeGiven(giver)) return false;
        }
    }
    return true;
}

Routine GameStateController::Pass(GameStates state, Routine steps) {
    gameState = state;
    co_await std::move(steps);
    Log::Info("{}", NameOf(state));
}

void GameStateController::OnUserInteraction(Interaction interaction) {
    if (paused || !IsWaitingForInput() || !Judge().IsAvailable(interaction)) return;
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

    // Something can fall away while the child thinks. What comes by again and again is seen in time.
    for (int seconds = 0; seconds < 10; ++seconds) {
        co_await Rest(1);
        if (turn != inactivityCount || !IsWaitingForInput()) co_return;
        if (!IsAnswerHidden(Where::OnScreen)) seconds = 0;
    }
    isAnswerLost = true;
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
