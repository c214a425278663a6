#pragma once

#include "animation/GameActor.h"
#include "engine/input/HitTarget.h"
#include "units/InteractionOverlay.h"

namespace Quillo::Games {

// An answer that the child gives by tapping a mascot. A mascot that bounces answers when it has bounced.
class QuilloEventGenerator : public Component, public Engine::IPointerListener {
public:
    QuilloColors marker = QuilloColors::Red; // of this mascot
    QuilloEvents eventType = QuilloEvents::Found;

    void Construct(Overlays::InteractionOverlay& overlay) { interactions = &overlay; }

    void GenerateEvent() { interactions->Send(QuilloInteraction{eventType, marker}); }
    QuilloColors GetCubeColor() const { return marker; }

    void OnPointerPressed() override;

protected:
    void OnStart() override;

private:
    Ref<Overlays::InteractionOverlay> interactions;
};

} // namespace Quillo::Games
