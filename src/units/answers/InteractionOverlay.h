#pragma once

#include "engine/scene/Event.h"
#include "vocabulary/Interactions.h"

namespace Quillo::Overlays {

// Carries what the child does to whoever judges it. It keeps nothing: who listens later isn't told. One listener's
// failure keeps no other from hearing.
class InteractionOverlay : public Engine::Object {
public:
    Engine::Event<Interaction> OnUserInteraction;

    void Send(const Interaction& interaction) { OnUserInteraction.RaiseToAll(interaction); }
};

} // namespace Quillo::Overlays
