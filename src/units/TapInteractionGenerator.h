#pragma once

#include "engine/input/HitTarget.h"
#include "engine/scene/Component.h"
#include "units/InteractionOverlay.h"

namespace Quillo {

// An answer that the child gives by touching its object.
class TapInteractionGenerator : public Engine::Component, public Engine::IPointerListener {
public:
    TapInteraction tapInteraction;

    void Construct(Overlays::InteractionOverlay& overlay) { interactions = &overlay; }

    void GenerateEvent() { interactions->Send(tapInteraction); }
    int GetTapId() const { return tapInteraction.tapId; }

    void OnPointerPressed() override { GenerateEvent(); }

private:
    Engine::Ref<Overlays::InteractionOverlay> interactions;
};

} // namespace Quillo
