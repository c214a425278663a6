#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"

// Says something in a bubble, and lets others answer.
class Greeter : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> bubble;
    bool begins = false;
    Engine::SceneEvent<> greeted;

    Engine::Routine Greet();

protected:
    void OnStart() override;
};
