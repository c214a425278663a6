/*
 * Translates the menu's buttons into GameUiOverlay events and switches the menu's objects to
 * match. The configuration is read anew whenever the menu opens or closes, since the controller
 * keeps no copy. EnableOnPauseBehaviour hears the same events and shows or hides its own object.
 */
#include "app/lesson/GameSettingsController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Prefabs::GameSettings {

using namespace Engine;

COMPONENT(GameSettingsController, Component,
          FIELDS(canvasSettingsIconCanvas, canvasSettings, lessonButtons, outOfLessonButtons, overlayTagName)
              OPERATIONS(ToggleSettings, Pause, Resume, GoHome, Skip, RestartLevel, ActivateOverlay))

COMPONENT(EnableOnPauseBehaviour, Component, OPERATIONS(Enable, Disable))

void GameSettingsController::Construct(GameLoading::GameLoadingConfigurationService& configuration,
                                       Overlays::GameUiOverlay& overlay) {
    config = &configuration;
    gameUiOverlay = &overlay;
}

void GameSettingsController::ToggleSettings(bool showSettings) {
    const auto current = config->Current();
    // Without a configuration, and in any state but Learn, even Tutorial, the out-of-lesson
    // buttons show.
    const bool isInLesson = current && current->state == GameLoading::GameStates::Learn;
    canvasSettingsIconCanvas->SetActive(!showSettings);
    canvasSettings->SetActive(showSettings);
    lessonButtons->SetActive(isInLesson);
    outOfLessonButtons->SetActive(!isInLesson);
}

void GameSettingsController::Pause() {
    gameUiOverlay->Pause();
    ToggleSettings(true);
}

void GameSettingsController::Resume() {
    // Hidden first, because a game that ended behind the menu leaves during the Resume below.
    ToggleSettings(false);
    gameUiOverlay->Resume();
}

void GameSettingsController::GoHome() { gameUiOverlay->Quit(); }

void GameSettingsController::Skip() {
    // Comes before the skip, so the children are already active while the game leaves.
    ActivateOverlay(true);
    gameUiOverlay->Skip();
}

void GameSettingsController::RestartLevel() { gameUiOverlay->Reset(); }

void GameSettingsController::ActivateOverlay(bool toActivate) {
    for (const Ref<SceneObject>& overlay : world.FindTagged(overlayTagName)) {
        for (const Ref<SceneObject>& child : overlay->Children()) child->SetActive(toActivate);
    }
}

void EnableOnPauseBehaviour::OnStart() {
    gameUi->OnPaused.Add(this, &EnableOnPauseBehaviour::Enable);
    gameUi->OnResumed.Add(this, &EnableOnPauseBehaviour::Disable);
    // Skip, Quit and Reset leave without a resume, so the exit has to hide the object too.
    gameUi->OnExited.Add(this, &EnableOnPauseBehaviour::Disable);
    Disable();
}

} // namespace Quillo::Prefabs::GameSettings
