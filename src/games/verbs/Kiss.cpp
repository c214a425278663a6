#include "app/Lists.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// Friends come by the baby when the child calls them, one after the other, and get a kiss.
namespace Quillo::Games {

// They stand on a strip, so far from each other as the canvas is wide. It begins with an empty page.
class KissingAnimalsDirector : public GameActor {
public:
    Ref<PWNounActor> animals;
    Ref<SceneObject> director; // the strip
    Ref<SceneObject> endPosition;
    Ref<Engine::Rectangle> canvas;
    SceneObjects silhouettes; // come along with the strip when the game begins, and stay behind whoever follows
    float speed = 16;

    // When the game begins, most of them pass by, in an order that doesn't tell who will be asked for.
    Routine PassBy(Units units) {
        animals->SetNounsToObjects(Utilities::Randomise(units));
        director->transform.SetLocalPosition(PlaceOf(units.size() - 1));
        co_await Seconds(0.5f);
        co_await MoveToPage(0);
        for (SceneObject& silhouette : Present(silhouettes)) {
            silhouette.SetParent(object);
            silhouette.SetSiblingIndex(0);
        }
    }
    // The next one is whoever has been called.
    Routine Bring(Unit unit) {
        animals->SaveNounPackage(unit);
        animals->ShowStickerOn(Utilities::ItemAt(animals->nouns, kissed++));
        return MoveToPage(kissed);
    }

private:
    Routine MoveToPage(std::size_t page) {
        endPosition->transform.SetLocalPosition(PlaceOf(page));
        return MoveTowards(director, endPosition, speed, {.exactly = true});
    }
    glm::vec3 PlaceOf(std::size_t page) const { return {-canvas->Width() * static_cast<float>(page), 0, 0}; }

    std::size_t kissed = 0;
};

class KissControlPanelActor : public MascotPanelActor {
public:
    Ref<KissingAnimalsDirector> animalsDirector;

    Routine Set(Interactions available, Units units) override {
        const bool isOpening = isFirstQuestion;
        co_await MascotPanelActor::Set(available, units);
        if (isOpening) {
            quilloActor->TurnOnAllQuillos(false);
            if (guardianActor) guardianActor->SetHappyActor();
            co_await animalsDirector->PassBy(units);
            if (guardianActor) guardianActor->SetNeutralActor();
            quilloActor->TurnOnAllQuillos(true);
        }
        StartSetClip();
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);
        co_await animalsDirector->Bring(unit);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {animalsDirector, quilloActor, nounActor, narratorActor, guardianActor};
    }

private:
    void TidyUp() override {
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
    }
};

class KissMachineActor : public MachineActor {
public:
    Ref<GuardianActor> babyActor;
    Ref<Engine::Animator> babyMovement; // "Kiss"

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await babyActor->PlayAssociatedClip(false);
        co_await ShowState(babyMovement, "Kiss");
    }
};

COMPONENT(KissingAnimalsDirector, GameActor, FIELDS(animals, director, endPosition, canvas, silhouettes, speed))
COMPONENT(KissControlPanelActor, MascotPanelActor, FIELDS(animalsDirector))
COMPONENT(KissMachineActor, MachineActor, FIELDS(babyActor, babyMovement))

} // namespace Quillo::Games
