#include "engine/scene/ClassTable.h"
#include "engine/scene/Event.h"
#include "vocabulary/Interactions.h"

namespace Quillo {

// Passes on what the child does to whoever listens.
class InteractionHandler : public Engine::Object {
public:
    Engine::Event<InteractionHandler&, Interaction> OnUserInput;

    void Trigger(Interaction interaction) { OnUserInput.Raise(*this, interaction); }
};

// That of a scene.
class InteractionHandlerHumble : public Engine::Component {
public:
    InteractionHandler& Handler() { return handler; }

private:
    InteractionHandler handler;
};

COMPONENT(InteractionHandlerHumble, Component)

} // namespace Quillo
