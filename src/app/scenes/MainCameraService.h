#pragma once

#include <vector>

#include "engine/draw/Camera.h"
#include "engine/scene/Event.h"

namespace Quillo::Services {

// The cameras of all scenes. The first that is still there is the main camera, and the only one that is on.
class MainCameraService : public Engine::Object {
public:
    using CameraRef = Engine::Ref<Engine::Camera>;

    // The new main camera, or none.
    Engine::Event<CameraRef> OnMainCameraSwitched;

    CameraRef MainCamera();
    void Add(CameraRef camera);
    void Remove(CameraRef camera);
    void SetAsMainCamera(CameraRef camera);
    void ClearMainCamera();

private:
    std::vector<CameraRef> cameras;
};

} // namespace Quillo::Services
