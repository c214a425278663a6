#include <algorithm>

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
    Ref<SceneObject> sticker; // the picture
    // "Appear" above the box, and "Fall" into it; "Rise" out of it, or "Hop" for a look and "Sink" again.
    Ref<Engine::Animator> stickerMovement;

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
        co_await Rest(2);

        // A scene may have more answers than boxes. The next ones come first.
        Interactions next;
        for (const bool isFound : {false, true}) {
            std::ranges::copy_if(available, std::back_inserter(next), [&](const Interaction& answer) {
                return (std::ranges::count(found, answer) > 0) == isFound;
            });
        }
        next.resize(std::min(next.size(), holderActor.size()));
        Utilities::Shuffle(next); // or else the right one would fall first
        for (std::size_t i = 0; i < next.size(); ++i) {
            const Ref<SceneObject> mascot = quilloActor->InteractionToQuillo(next[i]);
            if (!mascot) continue;
            co_await Fill(holderActor[i], mascot, Colors::GetColor(next[i]), WordOf(next[i], available, units));
        }
    }

    // Bob rejoices, and then the picture comes out.
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        found.push_back(interaction);
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        co_await bobActor->BeHappy();
        co_await MoveSticker("Rise");
    }

    // It falls back while the child is told what it is.
    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        correct = false;
        co_await ShowAnswer(interaction, unit);
        co_await bobActor->BeSad();
        co_await MoveSticker("Hop");
        StartRoutine(MoveSticker("Sink"));
    }

private:
    Routine Fill(Ref<WhichBoxHolderActor> box, Ref<SceneObject> mascot, Engine::Colour colour, Unit unit) {
        box->BelongTo(mascot, colour);
        nounActor->SaveNounPackage(unit);
        nounActor->ShowStickerOn(box->sticker);
        StartRoutine(box->Move("Appear"));
        co_await nounActor->PlayNounClip(true);
        co_await Rest(1);
        co_await box->Move("Fall");
    }

    Routine ShowAnswer(Interaction interaction, Unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->SetCurrentQuillo(interaction);
        co_return;
    }

    // Of the chosen box.
    Routine MoveSticker(std::string movement) {
        const auto box = std::ranges::find(holderActor, quilloActor->currentQuilloHolder,
                                           [](const auto& each) { return each->quilloPlaceholder; });
        if (box != holderActor.end()) co_await (*box)->Move(movement);
    }

    Interactions found;
};

class WhichBoxMachineActor : public MachineActor {
public:
    WhichBoxMachineActor() { finishSeconds = 2; }
};

COMPONENT(WhichBoxHolderActor, GameActor, FIELDS(quilloPlaceholder, inItsColour, sticker, stickerMovement))
COMPONENT(WhichBoxControlPanelActor, ControlPanelActor, FIELDS(bobActor, holderActor))
COMPONENT(WhichBoxMachineActor, MachineActor)

} // namespace Quillo::Games
