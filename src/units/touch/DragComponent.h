#pragma once

#include "app/scenes/MainCameraService.h"
#include "engine/input/HitTarget.h"
#include "units/answers/InteractionOverlay.h"
#include "units/touch/DropTargets.h"

namespace Quillo {

// Where items can be dropped.
class DropComponent : public Engine::Component {
public:
    int dropId = 0;

    void Activate(bool toActivate);
};

// An answer that the child gives by dragging its object onto a target. Let go elsewhere, the object returns.
class DragComponent : public Engine::Component, public Engine::IPointerListener, public Engine::IContactListener {
public:
    int dragId = 0; // below 100
    glm::vec2 ResetPosition{0};

    void Construct(Services::MainCameraService& cameras, Overlays::InteractionOverlay& overlay);

    // Back to its place, ready to be dragged.
    void ActivateDragging();
    void DeactivateDragging();

    void OnPointerPressed() override { isHeld = IsEnabled() && TakesInput(); }
    void OnPointerReleased() override;
    bool StaysWithFinger() const override { return true; }
    void OnTriggerBegan(const Engine::Contact& contact) override;
    void OnTriggerEnded(const Engine::Contact& contact) override;

protected:
    // While it does not, the object stays where it is, and an answer is none.
    virtual bool TakesInput() const { return true; }

    void OnStart() override;
    void OnFrame() override;
    void OnDisabled() override { isHeld = false; }

private:
    bool isHeld = false;
    DropTargets<DropComponent> targets;
    Engine::Ref<Services::MainCameraService> cameraService;
    Engine::Ref<Overlays::InteractionOverlay> interactions;
};

} // namespace Quillo
