#pragma once

#include <vector>

#include "app/lesson/GameRun.h"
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

    void Construct(GameLoading::GameRun& gameRun, GameStore& gameStore);

    void End();
    void Quit() { game->Quit(); }
    void Skip() { game->Skip(); }
    void Reset() { game->Reset(); }

    States State() const { return state; }

protected:
    void OnStart() override {
        game->Play(*this, Load(), [this] { return Unload(); });
    }

private:
    Engine::Routine Load();
    Engine::Routine Unload();

    Engine::Ref<GameLoading::GameRun> game;
    Engine::Ref<GameStore> store;
    States state = States::Unloaded;
};

using MasterGameControllerProperty = SerializableObjectProperty<MasterGameController>;

} // namespace Quillo::Zorbel
