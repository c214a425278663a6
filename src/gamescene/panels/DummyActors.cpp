#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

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

class DummyMachineActor : public MachineActor {};

// Whatever the child chooses is left, with its mascot: on a stage that carries the picture.
class DummyControlPanelActor : public ControlPanelActor {
    void TidyUp() override { StartSetClip(); }
    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        ShowOnly(interaction, unit);
        co_return;
    }
};

// The narrator speaks for it.
class DummySpotlightActor : public SpotlightRole {
public:
    Ref<NarratorActor> narratorActor;

    Routine AnimateCorrect(Interaction, Unit) override { return narratorActor->PlayOnCorrect(true); }
    Routine AnimateIncorrect(Interaction, Unit) override { return narratorActor->PlayOnIncorrect(true); }
    Routine AnimateFinish() override { return narratorActor->PlayOnFinish(false, 2); }
    void Set(const Interactions&, const Interactions&, const Units&) override {}
    Routine Highlight() override { co_await NextFrame(); }
};

// Lets a canvas show a phrase without a game around it.
class DummyVerbCanvas : public Component {
public:
    NounVerbPhrases phrase{};
    Nouns noun{};
    Verbs verb{};
    Ref<CanvasRole> actor;

protected:
    void OnStart() override { StartRoutine(ShowPhrase()); }

private:
    Routine ShowPhrase() {
        co_await NextFrame();
        co_await actor->UpdateCanvas(NounVerbPhrase{phrase, Noun(noun), Verb(verb)});
    }
};

COMPONENT(DummyAudienceActor, AudienceRole)
COMPONENT(DummyCanvasActor, CanvasRole)
COMPONENT(DummyMachineActor, MachineActor)
COMPONENT(DummyControlPanelActor, ControlPanelActor)
COMPONENT(DummySpotlightActor, SpotlightRole, FIELDS(narratorActor))
COMPONENT(DummyVerbCanvas, Component, FIELDS(phrase, noun, verb, actor))

} // namespace Quillo::Games
