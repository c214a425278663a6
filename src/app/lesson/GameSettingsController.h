#pragma once

#include "app/lesson/GameLoading.h"
#include "app/lesson/GameUiOverlay.h"

namespace Quillo::Prefabs::GameSettings {

// The menu over a game: a small icon that opens it, and buttons to go on, go home, skip or begin again. It only passes
// on what was chosen; the game acts on it.
class GameSettingsController : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> canvasSettingsIconCanvas;
    Engine::Ref<Engine::SceneObject> canvasSettings;
    Engine::Ref<Engine::SceneObject> lessonButtons;
    Engine::Ref<Engine::SceneObject> outOfLessonButtons;
    std::string overlayTagName; // of objects whose children appear while a game is skipped

    void Construct(GameLoading::GameLoadingConfigurationService& configuration, Overlays::GameUiOverlay& overlay);

    void ToggleSettings(bool showSettings);
    void Pause();
    void Resume();
    void GoHome();
    void Skip();
    void RestartLevel();
    void ActivateOverlay(bool toActivate);

protected:
    void OnStart() override { ToggleSettings(false); }

private:
    Engine::Ref<GameLoading::GameLoadingConfigurationService> config;
    Engine::Ref<Overlays::GameUiOverlay> gameUiOverlay;
};

// Shows its object exactly while the game is paused.
class EnableOnPauseBehaviour : public Engine::Component {
public:
    void Construct(Overlays::GameUiOverlay& overlay) { gameUi = &overlay; }

    void Enable() { object->SetActive(true); }
    void Disable() { object->SetActive(false); }

protected:
    void OnStart() override;

private:
    Engine::Ref<Overlays::GameUiOverlay> gameUi;
};

} // namespace Quillo::Prefabs::GameSettings
