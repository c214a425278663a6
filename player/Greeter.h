#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"

// Says something, and lets others answer.
class Greeter : public Engine::Component {
public:
    std::string text = "Hello!";
    float delay = 1; // in seconds
    bool begins = false;
    Engine::SceneEvent<> greeted;

    Engine::Routine Greet();

protected:
    void OnStart() override;
};
