#pragma once

#include "app/lesson/AskingGame.h"
#include "app/lesson/GameRun.h"
#include "app/lesson/PauseService.h"
#include "gamescene/graph/GameScenes.h"
#include "units/answers/InteractionOverlay.h"
#include "units/voice/GameAudioSource.h"

namespace Quillo::Games::Controllers {

// Leads a game along its graph: opens the game scenes, lets them play what happens, and judges the answers. It stands
// in the master scene, on one object with the collection of the answers and the frame of their words.
class GraphActivityController : public GameActor, public IAskingGame {
public:
    std::string graph; // left out: that of the catalogue
    Ref<CuratedAudioSource> audioPlayer;
    Ref<IUnitPackageController> unitAssets;
    std::vector<Ref<PhraseAssetManager>> phraseAssets;
    Ref<StickerActor> sticker; // may be left out
    Recording invitation;      // says what there is to do, where the child isn't asked for a word

    void Construct(GameLoading::GameRun& gameRun, Services::LessonActionsService& lessonActionsService,
                   Services::InteractionToUnitMapperService& mapper, Overlays::InteractionOverlay& interactionOverlay,
                   Overlays::GameUiOverlay& gameUiOverlay, PauseService& pauseService, GameAudioSource& gameAudioSource,
                   GameState& gameState, GameScenes& gameScenes);

    bool IsWaitingForInput() const override { return state->IsWaitingForInput(); }
    Interactions Acceptable() const override { return state->Acceptable(); }

    void Pause() override;
    void Resume() override;

protected:
    void OnStart() override { game->Play(*this, Play()); }
    void OnDestroyed() override { scenes->Close(); }

    std::vector<Ref<CuratedAudioSource>> Voices() const override { return {audioPlayer}; }
    std::vector<Ref<GameActor>> Actors() const override;

private:
    using GameEvents = Graphs::GameEvents;

    Routine Play();
    void StartGame(const Graphs::GameGraph& way);
    Routine Walk();

    Routine Animate(GameEvents event, std::string scene);
    Routine Ask(Phrase question);
    Routine AskAgain();
    Routine PlayOn(Ref<GameSceneApp> app, GameEvents event);
    Routine WaitForAnswer();
    void Invite();
    Routine WatchForInactivity();
    void OnUserInteraction(Interaction interaction) { game->Play(*this, Judge(interaction)); }
    Routine Judge(Interaction interaction); // a routine: so the game is passed over when it fails

    int inactivityCount = 0; // of the times that it was watched for
    Engine::RoutineHandle watching, reminding;

    Ref<GameLoading::GameRun> game;
    Ref<Services::LessonActionsService> lessonActions;
    Ref<Services::InteractionToUnitMapperService> interactionToUnitMapper;
    Ref<Overlays::InteractionOverlay> interactions;
    Ref<Overlays::GameUiOverlay> gameUi;
    Ref<PauseService> pause;
    Ref<GameAudioSource> gameAudio;
    Ref<GameState> state;
    Ref<GameScenes> scenes;
};

} // namespace Quillo::Games::Controllers
