/*
 * Ties cameras, canvases and a viewport to the main camera service and the screen size. The
 * registrations enter a camera on start and take it out on destruction, while the listener hands
 * each switch on to its canvas. The other two components do without the service and work frame by
 * frame.
 */
#include "app/views/Cameras.h"

#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::UI {

using namespace Engine;

COMPONENT(CameraAutoRegistration, Component, FIELDS(camera))
COMPONENT(MainCameraAutoRegistration, CameraAutoRegistration)
COMPONENT(CanvasCameraSwitchListener, Component, FIELDS(canvas))
COMPONENT(SplitScreenCameraAspectController, Component)
COMPONENT(RectToCanvasPosition, Component, FIELDS(colouringCanvas))

Ref<Camera> CameraAutoRegistration::OurCamera() {
    // What is found stays in the field, so OnDestroyed takes out the camera that OnStart entered.
    if (!camera) camera = object->Get<Camera>();
    return camera;
}

void MainCameraAutoRegistration::OnDestroyed() {
    Log::Info("On Destroy main camera");
    CameraAutoRegistration::OnDestroyed();
}

void CanvasCameraSwitchListener::OnStart() {
    if (!canvas) canvas = object->Get<Canvas>();
    cameraHandler->OnMainCameraSwitched.Add(this, &CanvasCameraSwitchListener::OnCameraChanged);
    // A camera that became the main one before the subscription is fetched here; otherwise the
    // canvas would wait for the next switch.
    if (const Ref<Camera> camera = cameraHandler->MainCamera()) OnCameraChanged(camera);
}

void CanvasCameraSwitchListener::OnCameraChanged(Ref<Camera> newCamera) { canvas->camera = newCamera; }

void SplitScreenCameraAspectController::OnFrame() {
    const glm::vec2 screen = world.System<Drawing>().screenSize;
    // Half the width over the full height: 1920 by 1080 gives 960 / 1080, about 0.89.
    object->Get<Camera>()->aspect = screen.x * 0.5f / screen.y;
}

void RectToCanvasPosition::OnFrame() {
    const Ref<Rectangle> rectangle = object->Get<Rectangle>();
    if (!rectangle->TakeChange()) return;
    const auto corners = rectangle->Corners();
    const Ref<Canvas> canvas = object->GetAbove<Canvas>();
    const Placement view = canvas ? canvas->View() : Placement{};
    const glm::ivec2 screen = world.System<Drawing>().screenSize;
    const glm::ivec2 low = view * corners[0], high = view * corners[2];
    // The last two are distances from the far edges, not a size: corners at (100, 50) and (900,
    // 650) on a 1920 by 1080 screen give {100, 50, 1020, 430}.
    colouringCanvas->viewport = {low.x, low.y, screen.x - high.x, screen.y - high.y};
}

} // namespace Quillo::UI
