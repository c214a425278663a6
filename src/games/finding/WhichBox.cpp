#include "animation/characters/BobActor.h"
#include "app/Lists.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// A picture falls into each of two boxes, and the child tells Bob in which one it is.
namespace Quillo::Games {

class WhichBoxHolderActor : public GameActor {
public:
    Ref<SceneObject> quilloPlaceholder; // for the mascot that the box belongs to
    std::vector<Ref<Engine::Image>> inItsColour;
    Ref<SceneObject> sticker;              // the picture
    Ref<Engine::Animator> stickerMovement; // "Appear" above the box, "Fall" into it, "Rise" out of it, and "Hop"

    void BelongTo(const Ref<SceneObject>& mascot, Engine::Colour colour) {
        Hide(quilloPlaceholder->Children());
        Utilities::MoveToParentAndStretch(*mascot->Get<Engine::Rectangle>(), quilloPlaceholder);
        Show(mascot);
        for (const auto& image : inItsColour) image->colour = colour;
        Show(object);
    }

    Routine Move(std::string movement) { return ShowState(stickerMovement, movement); }
};

class WhichBoxControlPanelActor : public ControlPanelActor {
public:
    Ref<BobActor> bobActor;
    std::vector<Ref<WhichBoxHolderActor>> holderActor;

    // After a wrong answer the boxes stay as they are.
    Routine Set(Interactions available, Units units) override {
        bobActor->Idle();
        if (!std::exchange(isFirstQuestion, false) && !correct) co_return;
        for (const auto& box : holderActor) Hide(box->object);
        co_await Seconds(2);

        const auto boxes = Utilities::Randomise(holderActor);
        for (std::size_t i = 0; i < std::min(boxes.size(), available.size()); ++i) {
            const Ref<SceneObject> mascot = quilloActor->InteractionToQuillo(available[i]);
            if (mascot) co_await Fill(boxes[i], mascot, Colors::GetColor(available[i]), units[i]);
        }
    }

private:
    Routine Fill(Ref<WhichBoxHolderActor> box, Ref<SceneObject> mascot, Engine::Colour colour, Unit unit) {
        box->BelongTo(mascot, colour);
        nounActor->SaveNounPackage(unit);
        nounActor->ShowStickerOn(box->sticker);
        co_await box->Move("Appear");
        co_await nounActor->PlayNounClip(true);
        co_await Seconds(1);
        co_await box->Move("Fall");
    }

    // What is in the box comes out, and falls back when it was not asked for.
    Routine ShowAnswer(Interaction interaction, Unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->SetCurrentQuillo(interaction);
        for (const auto& box : holderActor) {
            if (box->quilloPlaceholder == quilloActor->currentQuilloHolder) {
                box->stickerMovement->Play(correct ? "Rise" : "Hop");
            }
        }
        return correct ? bobActor->BeHappy() : bobActor->BeSad();
    }
};

class WhichBoxMachineActor : public MachineActor {};

COMPONENT(WhichBoxHolderActor, GameActor, FIELDS(quilloPlaceholder, inItsColour, sticker, stickerMovement))
COMPONENT(WhichBoxControlPanelActor, ControlPanelActor, FIELDS(bobActor, holderActor))
COMPONENT(WhichBoxMachineActor, MachineActor)

} // namespace Quillo::Games
