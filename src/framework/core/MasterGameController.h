#pragma once

#include <vector>

#include "app/lesson/GameLoading.h"
#include "app/lesson/GameUiOverlay.h"
#include "app/lesson/ILoadingHandler.h"
#include "app/log/LessonActionsService.h"
#include "framework/core/Events.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

ENUMERATION(States, Unloaded, Loaded, Unloading, Loading)

// The root of an activity: loads it step by step, shows it and sets it going, and in the end unloads it and leaves.
class MasterGameController : public Engine::Component {
public:
    EventNameProperty loadedEventId;
    TriggerEvent onLoaded;
    // Each begins when the one before it has ended.
    std::vector<LoadingEvent> loadingCallbacks;
    std::vector<LoadingEvent> unloadingCallbacks;

    void Construct(GameLoading::IGameNavigator* gameNavigator, Handlers::ILoadingHandler& loadingHandler,
                   Services::LessonActionsService& lessonActionsService, Overlays::GameUiOverlay& gameUi,
                   GameStore& gameStore);

    // The ways to leave. The first call counts; while the activity is still loading, it takes effect after that.
    void End();
    void Quit() { Leave(&GameLoading::IGameNavigator::Quit); }
    void Skip() { Leave(&GameLoading::IGameNavigator::Skip); }
    void Reset() { Leave(&GameLoading::IGameNavigator::Reset); }

    States State() const { return state; }

protected:
    void OnStart() override { StartRoutine(Play()); }

private:
    using Exit = void (GameLoading::IGameNavigator::*)();

    void Leave(Exit way);
    Engine::Routine Play();
    Engine::Routine Load();
    Engine::Routine Unload();
    void ToggleLessonPlayCanvas(bool isActive);

    Engine::Ref<GameLoading::IGameNavigator> navigator;
    Engine::Ref<Handlers::ILoadingHandler> loading;
    Engine::Ref<Services::LessonActionsService> lessonActions;
    Engine::Ref<Overlays::GameUiOverlay> ui;
    Engine::Ref<GameStore> store;

    States state = States::Unloaded;
    Exit exit = nullptr;
};

using MasterGameControllerProperty = SerializableObjectProperty<MasterGameController>;

} // namespace Quillo::Zorbel
