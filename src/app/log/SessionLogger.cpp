#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

// Writes to the log how long the app has run.
class SessionLogger final : public Engine::Component {
protected:
    void OnStart() override { world.scenes.Keep(*object); }
    void OnApplicationQuit() override {
        Engine::Log::Info("Application ending after {} seconds", static_cast<float>(world.clock.Now()));
    }
};

COMPONENT(SessionLogger, Component)
