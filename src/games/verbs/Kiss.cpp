#include "animation/characters/MascotButton.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// Friends come by the baby, one after the other, and get a kiss.
namespace Quillo::Games {

// They stand on a strip, so far from each other as the canvas is wide.
class KissingAnimalsDirector : public GameActor {
public:
    Ref<PWNounActor> animals;
    Ref<SceneObject> director; // the strip
    Ref<SceneObject> endPosition;
    Ref<Engine::Rectangle> canvas;
    SceneObjects silhouettes; // come along with the strip when the game begins, and stay behind whoever follows
    float speed = 16;

    // The first one has been by when the game begins.
    void InitialiseStartingPosition(const Units& units) {
        animals->SetNounsToObjects(units);
        director->transform.SetLocalPosition(PlaceOf(units.size() - 1));
    }
    // A tap on the friend who waits for a kiss is one on the mascot that stands for it.
    void LetAnswer(std::size_t page, const Ref<SceneObject>& mascot) const {
        const auto button = page < animals->nouns.size() ? GetOn<MascotButton>(animals->nouns[page]) : nullptr;
        if (button) button->holder = mascot;
    }
    Routine MoveDirectorToNextPosition(std::size_t page) {
        if (page == 0) co_await Seconds(0.5f);
        endPosition->transform.SetLocalPosition(PlaceOf(page));
        co_await MoveTowards(director, endPosition, speed, {.exactly = true});
        if (page == 0) MoveSilhouettesOutOfHolder();
    }

private:
    void MoveSilhouettesOutOfHolder() {
        for (SceneObject& silhouette : Present(silhouettes)) {
            silhouette.SetParent(object);
            silhouette.SetSiblingIndex(0);
        }
    }
    glm::vec3 PlaceOf(std::size_t page) const { return {-canvas->Width() * static_cast<float>(page), 0, 0}; }
};

class KissControlPanelActor : public MascotPanelActor {
public:
    Ref<KissingAnimalsDirector> animalsDirector;

    // The next friend comes before the child can choose.
    Routine Set(Interactions available, Units units) override {
        const bool somebodyComes = isFirstQuestion || correct;
        co_await MascotPanelActor::Set(available, units);
        if (somebodyComes) {
            quilloActor->TurnOnAllQuillos(false);
            guardianActor->SetHappyActor();
            co_await animalsDirector->MoveDirectorToNextPosition(correctAnswers);
            guardianActor->SetNeutralActor();
            quilloActor->TurnOnAllQuillos(true);
        }
        StartSetClip();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {animalsDirector, quilloActor, nounActor, narratorActor, guardianActor};
    }

private:
    void Deal(const Interactions& available, const Units& units) override {
        MascotPanelActor::Deal(available, units);
        animalsDirector->InitialiseStartingPosition(units);
        for (std::size_t i = 0; i < available.size(); ++i) {
            animalsDirector->LetAnswer(i, quilloActor->InteractionToQuillo(available[i]));
        }
    }

    void TidyUp() override {
        if (!correct) return;
        quilloActor->RemoveCurrentQuilloHolder();
        ++correctAnswers;
    }

    std::size_t correctAnswers = 0;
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
