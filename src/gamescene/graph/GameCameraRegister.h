#pragma once

#include "engine/draw/Camera.h"
#include "engine/scene/Event.h"

namespace Quillo::Games {

// Tells those who must know of a game's camera which one that is.
class GameCameraRegister : public Engine::Object {
public:
    Engine::Event<Engine::Ref<Engine::Camera>> RegisterGameCamera;

    void OnRegisterGameCamera(Engine::Ref<Engine::Camera> camera) { RegisterGameCamera.Raise(camera); }
};

} // namespace Quillo::Games
