#pragma once

#include "app/scenes/MainCameraService.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/ColouringCanvas.h"
#include "engine/draw/Rectangle.h"

// Keep cameras in step with the main camera service and with the screen.
namespace Quillo::UI {

using Engine::Ref;

// Lists its camera as long as its object is there.
class CameraAutoRegistration : public Engine::Component {
public:
    Ref<Engine::Camera> camera; // without one, that of its own object

    void Construct(Services::MainCameraService& cameras) { cameraHandler = &cameras; }

protected:
    void OnStart() override { cameraHandler->Add(OurCamera()); }
    void OnDestroyed() override { cameraHandler->Remove(OurCamera()); }

    Ref<Engine::Camera> OurCamera();

    Ref<Services::MainCameraService> cameraHandler;
};

class MainCameraAutoRegistration final : public CameraAutoRegistration {
protected:
    void OnStart() override { cameraHandler->SetAsMainCamera(OurCamera()); }
    void OnDestroyed() override;
};

// Has a canvas seen by whatever camera is the main one.
class CanvasCameraSwitchListener final : public Engine::Component {
public:
    Ref<Engine::Canvas> canvas; // without one, that of its own object

    void Construct(Services::MainCameraService& cameras) { cameraHandler = &cameras; }

protected:
    void OnStart() override;

private:
    void OnCameraChanged(Ref<Engine::Camera> newCamera);

    Ref<Services::MainCameraService> cameraHandler;
};

// Its camera sees one half of a split screen.
class SplitScreenCameraAspectController final : public Engine::Component {
protected:
    void OnFrame() override;
};

// Confines the colouring canvas to the own rectangle.
class RectToCanvasPosition final : public Engine::Component {
public:
    Ref<Engine::ColouringCanvas> colouringCanvas;

protected:
    void OnFrame() override;
};

} // namespace Quillo::UI
