#pragma once

#include <string>

#include "app/lesson/GameLoading.h"
#include "app/lesson/ILoadingHandler.h"
#include "framework/core/GameStore.h"
#include "support/Stage.h"

namespace Quillo::Zorbel {

// Plays scenes as games of the activity framework. What the app hears of it goes to the log, and so does what a
// "Speaker" says: a block that takes half a second, or as long as it says, with operations that take no time.
class ActivityStage : public Stage {
public:
    ActivityStage();
    // Another game begins: it has other services and these variables.
    void BeginGame(Engine::OrderedMap<std::string, std::string> zorbelConfig = {});

    GameStore& Store() { return Service<GameStore>(); }
    template <class T>
    T& Service() {
        return services->Get<T>();
    }
    // What was logged since the last call, with " | " between the lines.
    std::string Told();
};

} // namespace Quillo::Zorbel
