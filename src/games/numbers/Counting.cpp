#include <algorithm>
#include <vector>

#include "app/Lists.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// Mascots come down in bubbles. The one that the child chooses joins a row, which then counts itself.
namespace Quillo::Games {

class NumbersCountControlPanelActor : public MascotPanelActor {
private:
    void Deal(const Interactions& available, const Units& units) override {
        MascotPanelActor::Deal(available, units);
        row.clear();
        for (SceneObject& bubble : Present(quilloActor->quilloHolders)) row.push_back(bubble.transform.Position());
    }

    // The other bubbles are gone at once.
    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        if (correct) ShowOnly(interaction, unit);
        return MascotPanelActor::ShowAnswer(interaction, unit);
    }

    void TidyUp() override {
        MascotPanelActor::TidyUp();
        for (Engine::RoutineHandle& bubble : floating) bubble.Stop();
        floating.clear();
        CloseRanks();
        float delay = 0;
        for (SceneObject& bubble : Present(quilloActor->quilloHolders)) {
            floating.push_back(StartRoutine(FloatDown(&bubble, delay += 0.2f)));
        }
    }

    // Those that are left stand side by side in the middle.
    void CloseRanks() {
        SceneObjects left;
        for (SceneObject& bubble : Present(quilloActor->quilloHolders)) left.push_back(&bubble);
        const std::size_t gone = row.size() - left.size();
        for (std::size_t i = 0; i < left.size(); ++i) {
            left[i]->transform.SetPosition((row[i] + row[i + gone]) / 2.0f);
        }
    }

    Routine FloatDown(Ref<SceneObject> bubble, float delay) {
        const glm::vec3 place = bubble->transform.Position();
        bubble->transform.SetPosition(place + glm::vec3(0, 9, 0));
        co_await Rest(delay);
        // Whoever is chosen on the way down has somewhere else to go.
        while (bubble && bubble != quilloActor->currentQuilloHolder && Approach(*bubble, place, 7, 0)) {
            co_await NextFrame();
        }
    }

    std::vector<glm::vec3> row; // the places when the layer began
    std::vector<Engine::RoutineHandle> floating;
};

class NumbersCountMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    SceneObjects row;         // the places, which are taken in this order
    Ref<SceneObject> counted; // those who have been counted hop along with it
    Ref<Engine::Image> card;  // in the colour of the mascot that has come
    Ref<SceneObject> number;  // on it
    Recording pop;

    Routine Reset() override {
        co_await NextFrame();
        Hide(card->object);
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        const Ref<SceneObject> place = Utilities::ItemAt(row, numbers.size());
        numbers.push_back(nounActor->currentNounPackage);
        card->colour = quilloActor->GetQuilloColor();
        co_await quilloActor->MoveQuilloToPosition(place);
        co_await quilloActor->PlayClip(pop, false);
        quilloActor->StayAt(place);
        quilloActor->RemoveCurrentQuilloHolder();
        co_await Count();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor}; }

private:
    Routine Count() {
        const Ref<SceneObject> uncounted = counted->Parent();
        quilloActor->currentQuilloHolder = counted;
        Show(card->object);
        for (std::size_t i = 0; i < std::min(numbers.size(), row.size()); ++i) {
            if (i > 0) co_await Rest(0.5f); // time to point at the next one
            row[i]->SetParent(counted);
            nounActor->currentNounPackage = numbers[i];
            nounActor->ShowStickerOn(number);
            StartRoutine(quilloActor->MoveQuilloUpAndDown(counted->transform.Position() + glm::vec3(0, 0.9f, 0)));
            co_await nounActor->PlayNounClip(true);
            co_await quilloActor->QuilloIsAnimating();
        }
        for (SceneObject& place : Present(row)) place.SetParent(uncounted);
    }

    std::vector<Ref<NounPackage>> numbers; // of the right answers
};

COMPONENT(NumbersCountControlPanelActor, MascotPanelActor)
COMPONENT(NumbersCountMachineActor, MachineActor, FIELDS(quilloActor, nounActor, row, counted, card, number, pop))

} // namespace Quillo::Games
