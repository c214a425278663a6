#include "engine/video/CameraView.h"

#include "engine/draw/RawImage.h"
#include "engine/scene/ClassTable.h"
#include "engine/video/CameraPicture.h"

namespace Engine {

COMPONENT(CameraView, Component)

void CameraView::OnEnabled() {
    const auto devices = CameraPicture::Devices();
    camera = Make<CameraPicture>(world, devices.size() > 1 ? devices[1] : devices.front());
    const Ref<RawImage> image = object->Get<RawImage>();
    image->picture = camera;
    image->partFrom = {1, 0};
    image->partTo = {0, 1};
    camera->Play();
}

void CameraView::OnDisabled() { camera->Stop(); }

} // namespace Engine
