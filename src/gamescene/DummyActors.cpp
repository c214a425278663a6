#include "animation/Roles.h"
#include "engine/scene/ClassTable.h"

// They stand in for actors that a scene doesn't have.
namespace Quillo::Games {

class DummyCanvasActor : public CanvasRole {
public:
    Routine UpdateCanvas(Interaction, Unit) override { co_await NextFrame(); }
    void Reset() override {}
    Routine UpdateCanvas(Phrase) override { co_await NextFrame(); }
};

COMPONENT(DummyCanvasActor, CanvasRole)

} // namespace Quillo::Games
