#pragma once

#include "engine/scene/Component.h"

// Writes to the log how long the app has run.
class SessionLogger final : public Engine::Component {
protected:
    void OnStart() override;
    void OnApplicationQuit() override;
};
