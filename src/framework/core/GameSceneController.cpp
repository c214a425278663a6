/*
 * Switches one scene of an activity on and off, its camera together with its listed objects, and
 * runs its loading steps in order. Construct has to come before the other calls, since Show and
 * Hide use the camera service.
 */
#include "framework/core/GameSceneController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Zorbel {

using namespace Engine;

COMPONENT(GameSceneController, Component, FIELDS(onTrigger, onLoad, uiCamera, toHide) OPERATIONS(Show, Hide, Trigger))

void GameSceneController::Construct(Loader* controllerLoader, Services::MainCameraService& mainCameraService) {
    parent = controllerLoader;
    mainCamera = &mainCameraService;
}

void GameSceneController::OnStart() {
    // Without a loader the scene stays as it was set up.
    if (!parent) return;
    // Hiding comes first, so that it cannot undo a Show made during Register.
    Hide();
    parent->Register(*this);
}

Routine GameSceneController::Load() {
    // Loading again makes IsLoaded false until the last step has ended.
    isLoaded = false;
    for (const LoadingEvent& callback : onLoad) co_await Complete(callback);
    isLoaded = true;
}

void GameSceneController::Show() {
    mainCamera->SetAsMainCamera(uiCamera);
    SetShown(true);
}

void GameSceneController::Hide() {
    mainCamera->Remove(uiCamera);
    SetShown(false);
}

void GameSceneController::SetShown(bool isShown) {
    for (const Ref<SceneObject>& hidden : toHide) {
        if (hidden) hidden->SetActive(isShown);
    }
}

} // namespace Quillo::Zorbel
