#include <algorithm>

#include "engine/draw/Sprite.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// Each thing of the house has a figure of its own, which appears when the thing is chosen, and is happy or sad.
namespace Quillo::Games {

class HO2QControlPanelActor : public ControlPanelActor {
public:
    SceneObjects answers;               // the figures, in the order of the pictures
    Ref<SceneObject> thing;             // shows the word with the figure; may be left out
    Engine::Asset<Engine::Sprite> tick; // what becomes of the mascots of right answers

    Ref<GuardianActor> GetGuardianActor(Nouns noun) const {
        return GetOn<GuardianActor>(FindTagged(answers, &SingleNoun::noun, noun));
    }

private:
    // The figures get their words from the lesson, as the pictures do.
    void Deal(const Interactions& available, const Units& units) override {
        ControlPanelActor::Deal(available, units);
        for (std::size_t i = 0; i < std::min(answers.size(), nounActor->nouns.size()); ++i) {
            const auto tag = GetOn<SingleNoun>(answers[i]);
            const auto word = GetOn<SingleNoun>(nounActor->nouns[i]);
            if (tag && word) tag->noun = word->noun;
        }
    }

    void TidyUp() override {
        if (isFirstQuestion) {
            StartSetClip();
        } else if (correct) {
            quilloActor->ChangeQuilloSprite(tick);
            quilloActor->TurnOnQuilloButton(false);
        }
        nounActor->TurnOnCanvas(true);
        if (!figure) return;
        figure->SetNeutralActor();
        Hide(figure->object);
        Hide(thing);
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->SetCurrentQuillo(interaction);
        nounActor->SaveNoun(unit);
        figure = GetGuardianActor(nounActor->GetNounFromUnit(unit));
        if (!figure) co_return;
        figure->React(correct);
        Show(figure->object);
        nounActor->ShowStickerOn(thing);
    }

    Ref<GuardianActor> figure;
};

class HO2QMachineActor : public MachineActor {};

COMPONENT(HO2QControlPanelActor, ControlPanelActor, FIELDS(answers, thing, tick))
COMPONENT(HO2QMachineActor, MachineActor)

} // namespace Quillo::Games
