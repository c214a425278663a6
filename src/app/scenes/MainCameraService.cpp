/*
 * Keeps the cameras in a list whose front is the main one, and switches their objects on and off
 * to match. The other methods ask MainCamera first or last, which drops null entries, so the next
 * camera moves up when the front one is gone.
 */
#include "app/scenes/MainCameraService.h"

#include "engine/scene/SceneObject.h"

namespace Quillo::Services {

MainCameraService::CameraRef MainCameraService::MainCamera() {
    std::erase(cameras, nullptr);
    return cameras.empty() ? nullptr : cameras.front();
}

void MainCameraService::Add(CameraRef camera) {
    if (!camera) return;
    cameras.push_back(camera);
    // Asked after the camera is in the list: added to an empty list it is main and goes on,
    // otherwise it goes off.
    camera->object->SetActive(MainCamera() == camera);
}

void MainCameraService::SetAsMainCamera(CameraRef camera) {
    if (!camera) return;
    if (const CameraRef before = MainCamera()) before->object->SetActive(false);
    // Taken out before it goes in at the front, so it isn't listed twice: A, B, C becomes C, A, B
    // when C is chosen.
    std::erase(cameras, camera);
    cameras.insert(cameras.begin(), camera);
    camera->object->SetActive(true);
    OnMainCameraSwitched.Raise(camera);
}

void MainCameraService::Remove(CameraRef camera) {
    if (!camera) return;
    if (MainCamera() == camera) return ClearMainCamera();
    camera->object->SetActive(false);
    std::erase(cameras, camera);
}

void MainCameraService::ClearMainCamera() {
    if (const CameraRef before = MainCamera()) {
        before->object->SetActive(false);
        cameras.erase(cameras.begin());
        OnMainCameraSwitched.Raise(MainCamera());
    }
    if (const CameraRef next = MainCamera()) next->object->SetActive(true);
}

} // namespace Quillo::Services
