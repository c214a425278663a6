#include "app/log/SessionLogger.h"

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

COMPONENT(SessionLogger, Component)

void SessionLogger::OnStart() { world.scenes.Keep(*object); }

void SessionLogger::OnApplicationQuit() {
    Engine::Log::Info("Application ending after {} seconds", static_cast<float>(world.clock.Now()));
}
