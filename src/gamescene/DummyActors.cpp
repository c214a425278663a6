#include "animation/Roles.h"
#include "engine/scene/ClassTable.h"

// They stand in for actors that a scene doesn't have: each takes its moment, and most do no more.
namespace Quillo::Games {

class DummyAudienceActor : public AudienceRole {
public:
    Routine AnimateCorrect(Interaction, Unit) override { co_await NextFrame(); }
    Routine AnimateIncorrect(Interaction, Unit) override { co_await NextFrame(); }
    Routine AnimateFinish() override { co_await NextFrame(); }
    Routine Reset() override { co_await NextFrame(); }
};

class DummyCanvasActor : public CanvasRole {
public:
    Routine UpdateCanvas(Interaction, Unit) override { co_await NextFrame(); }
    void Reset() override {}
    Routine UpdateCanvas(Phrase) override { co_await NextFrame(); }
};

COMPONENT(DummyAudienceActor, AudienceRole)
COMPONENT(DummyCanvasActor, CanvasRole)

} // namespace Quillo::Games
