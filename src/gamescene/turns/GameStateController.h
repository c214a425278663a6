#pragma once

#include "animation/acting/Roles.h"
#include "animation/rewards/StickerActor.h"
#include "app/lesson/AskingGame.h"
#include "app/lesson/GameRun.h"
#include "units/answers/InteractionOverlay.h"
#include "units/frames/Humbles.h"
#include "units/words/PhraseAssetManagers.h"

namespace Quillo::Games::Controllers {

ENUMERATION(GameStates, Start, CorrectAnswer, IncorrectAnswer, NextInput, Finish, Waiting, Exiting)

// Leads a game turn by turn: asks, waits for the child, judges the answer, and tells the lesson about it. Games that
// walk along a graph have a GraphActivityController and a GameState instead.
//
// A controller of a certain kind of game says what happens in each state, and what its actors do there. A state ends
// with its routine.
class GameStateController : public GameActor, public IAskingGame {
public:
    Ref<CuratedAudioSource> audioPlayer; // may be left out where nothing is said
    Ref<InteractionCollectionHumble> interactionCollectionHumble;
    Ref<PhraseAssetManager> phraseAssets;
    Ref<StickerActor> sticker; // may be left out

    void Construct(GameLoading::GameRun& gameRun, Services::LessonActionsService& lessonActionsService,
                   Overlays::InteractionOverlay& interactionOverlay, Overlays::GameUiOverlay& gameUiOverlay,
                   Services::InteractionToUnitMapperService& mapper);

    bool IsWaitingForInput() const override { return gameState == GameStates::Waiting; }
    bool IsFinished() const { return gameState == GameStates::Exiting && Judge().IsFinished(); }

    // What the child can choose, and what of it is right. Until the game is finished.
    Interactions Available() const { return *Judge().AvailableInteractions(); }
    Interactions Acceptable() const override { return *Judge().AcceptableInteractions(); }

protected:
    void OnStart() override { game->Play(*this, Play()); }
    std::vector<Ref<CuratedAudioSource>> Voices() const override { return {audioPlayer}; }

    virtual Routine OnStartState() { co_return; }
    virtual Routine OnNextInputState() { co_return; }
    virtual Routine OnAcceptedState(Interaction) { co_return; }
    virtual Routine OnRejectedState(Interaction) { co_return; }
    virtual Routine OnFinishedState() { co_return; }

    // What the child can choose in a turn, what of it is right, and the word of each.
    struct Question {
        Interactions available;
        Units units;
        Interactions acceptable;
        Units acceptableUnits;
    };
    template <class Frame>
    Question NextQuestion(Frame& frame) const {
        const Interactions offered = Offered();
        return MakeQuestion(offered, frame.BuildMap(offered));
    }
    // Anything else is no answer.
    virtual Interactions Offered() const { return Available(); }

    // Nothing, when there is nothing to say.
    Routine Say(Phrase phrase);
    // The same, as what the child is asked in this turn.
    Routine AskOnce(Phrase phrase) {
        currentPrompt = phrase;
        return Say(phrase);
    }
    // And then again and again after so many seconds of silence, until the child answers.
    Routine Ask(Phrase phrase, float silence);
    // One more star on the child's counter, after a sticker or without.
    Routine Reward(Unit unit);
    Routine CountStar();

    IInteractionCollection& Judge() const { return *interactionCollectionHumble->Collection(); }

private:
    Routine Play();
    Routine PlayTurn();
    Routine Pass(GameStates state, Routine steps);
    Routine WatchForInactivity();

    Question MakeQuestion(const Interactions& available, const Units& units) const;

    void BindToGameOverlays();
    void OnUserInteraction(Interaction interaction);

    GameStates gameState = GameStates::Start;
    Phrase currentPrompt; // none in a game that doesn't ask aloud
    Interaction answer;
    int inactivityCount = 0; // of the turns in which it was watched for

    Ref<GameLoading::GameRun> game;
    Ref<Services::LessonActionsService> lessonActions;
    Ref<Overlays::InteractionOverlay> interactions;
    Ref<Overlays::GameUiOverlay> gameUi;
    Ref<Services::InteractionToUnitMapperService> interactionToUnitMapper;
};

} // namespace Quillo::Games::Controllers
