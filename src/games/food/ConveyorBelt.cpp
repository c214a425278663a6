/*
 * Runs a question about a covered plate. Set checks the question and keeps the mascot and the food
 * that belong together; Highlight reads the state of the plate, sends an uncovered one away and
 * brings in a new one with that mascot and food. A right answer lifts the cover, a wrong one only
 * jiggles it. Highlight relies on the state, which a movement sets only when it has ended.
 */
#include "animation/acting/Clips.h"
#include "animation/acting/Roles.h"
#include "animation/characters/MascotButton.h"
#include "animation/characters/NarratorActor.h"
#include "animation/characters/QuilloActor.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"

// Covered plates come along on a conveyor belt, each with the picture of a mascot. The child calls that mascot, and
// sees what there is to eat.
namespace Quillo::Games {

// Each value names the movement that the plate is ready for next; Enter, Lift and Exit lead round
// in a circle.
enum class PlateStates { BeforeEnter, BeforeLift, BeforeExit };

class PlateCoverActor : public GameActor {
public:
    Ref<Engine::Animator> movement; // "Enter" and "Exit", on the belt; "Lift" and "Jiggle" of the cover
    Ref<AudioSource> platePlayer;
    Recording belt, pop, brr;
    Ref<Engine::Image> quilloPlaceholder; // on the cover
    Ref<Engine::Image> unitPlaceholder;   // under it
    Ref<QuilloActor> quilloActor;
    Ref<AtomicUnitAssetManager> unitAssets;

    PlateStates state = PlateStates::BeforeEnter;

    // A tap on its picture counts, too.
    void SetQuillo(const Interaction& interaction) {
        // Comes first, because the sprite and the holder below are those of the current mascot.
        quilloActor->SetCurrentQuillo(interaction);
        quilloPlaceholder->sprite = quilloActor->CurrentQuilloSprite();
        quilloPlaceholder->object->Get<MascotButton>()->holder = quilloActor->currentQuilloHolder;
        Show(quilloPlaceholder->object);
    }
    // The last picture stays for a word without one.
    void SetSprite(const Unit& unit) {
        if (const auto package = unitAssets->GetPackage(unit)) unitPlaceholder->sprite = package->sticker;
    }

    Routine Enter() { return MoveNoisily("Enter", belt, PlateStates::BeforeLift); }
    // Not a coroutine itself, so the picture and the mascot are switched off as soon as it is
    // called, before the cover moves.
    Routine Lift() {
        Hide(quilloPlaceholder->object);
        quilloActor->TurnOnQuillo(false);
        return Move("Lift", pop, PlateStates::BeforeExit);
    }
    Routine Exit() { return MoveNoisily("Exit", belt, PlateStates::BeforeEnter); }
    // Hands back the present state, so a plate that is still covered stays BeforeLift and
    // Highlight leaves it where it is.
    Routine Jiggle() { return MoveNoisily("Jiggle", brr, state); }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {platePlayer}; }

private:
    Routine Move(std::string name, Recording sound, PlateStates next) {
        // The sound is only started here; the movement is waited for, and the state changes after
        // it.
        StartClip(*platePlayer, sound);
        co_await ShowState(movement, name);
        state = next;
    }
    // Afterwards somebody speaks.
    Routine MoveNoisily(std::string name, Recording noise, PlateStates next) {
        co_await Move(std::move(name), noise, next);
        platePlayer->Stop();
    }
};

class FoodSpotlightActor : public SpotlightRole {
public:
    Ref<NarratorActor> narratorActor;
    Ref<PlateCoverActor> plate;

    void Set(const Interactions& acceptable, const Interactions& available, const Units& units) override {
        StartRoutine(narratorActor->PlayOnSet(false));
        if (acceptable.size() != 1) throw std::logic_error("Only 1 acceptable interactions are accepted");
        // The same index serves both lists. An answer that isn't found gets the size of the list
        // and is refused, and so is one without a unit: with three answers and two units, place 2
        // fails.
        const auto place = std::ranges::find(available, acceptable.front()) - available.begin();
        if (place >= std::min(std::ssize(available), std::ssize(units))) {
            throw std::logic_error("Not a valid interaction");
        }
        plate->quilloActor->KeepOnly(available);
        asked = acceptable.front();
        food = units[static_cast<std::size_t>(place)];
    }

    // After a wrong answer the plate is still there, and covered.
    Routine Highlight() override {
        if (plate->state == PlateStates::BeforeLift) co_return;
        // Only a plate whose cover was lifted has to leave first; at the beginning the state is
        // BeforeEnter, and the plate comes in at once.
        if (plate->state == PlateStates::BeforeExit) co_await plate->Exit();
        plate->SetQuillo(asked);
        plate->SetSprite(food);
        co_await plate->Enter();
    }

    Routine ActivateInput() override {
        plate->quilloActor->ToggleCanvasMaskFade(true);
        co_return;
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        plate->quilloActor->ToggleCanvasMaskFade(false);
        co_await narratorActor->PlayOnCorrect(true);
        co_await plate->Lift();
    }
    Routine AnimateIncorrect(Interaction, Unit) override {
        co_await narratorActor->PlayOnIncorrect(true);
        co_await plate->Jiggle();
    }
    Routine AnimateFinish() override { return narratorActor->PlayOnFinish(false, 2); }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {plate, narratorActor}; }

private:
    Interaction asked;
    Unit food;
};

COMPONENT(PlateCoverActor, GameActor,
          FIELDS(movement, platePlayer, belt, pop, brr, quilloPlaceholder, unitPlaceholder, quilloActor, unitAssets))
COMPONENT(FoodSpotlightActor, SpotlightRole, FIELDS(narratorActor, plate))

} // namespace Quillo::Games
