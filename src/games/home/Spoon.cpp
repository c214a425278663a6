#include <algorithm>
#include <utility>

#include <glm/geometric.hpp>

#include "animation/acting/Clips.h"
#include "animation/movement/OnCollisionFireEvent.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The mascot falls from spoon to spoon onto the table. Each spoon that it hits takes its colour, and says its word.
namespace Quillo::Games {

class SpoonActor : public GameActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;

    // The mascot bounces, and hits the same spoon again and again.
    void SpoonCollider(Ref<SceneObject> spoon, Ref<SceneObject>) {
        if (std::exchange(hitSpoon, spoon) == spoon) return;
        nounActor->SetNounToColor(spoon, quilloActor->GetCubeColor());
        StartRoutine(nounActor->PlayNounClip(false));
    }

    // What falls has its mascot as its first child.
    void TableCollider(Ref<SceneObject>, Ref<SceneObject> fallen) {
        const Ref<SceneObject> quillo = fallen && fallen->ChildCount() > 0 ? fallen->Child(std::size_t{0}) : nullptr;
        if (!quillo || std::ranges::count(tableQuillos, quillo) > 0) return;
        tableQuillos.push_back(quillo);
        tableCollided = true;
    }

    // A mascot that comes to rest on others has arrived as well.
    Routine WaitForTableToBeHit() {
        glm::vec3 place{0};
        int framesAtRest = 0;
        co_await Expect("a mascot on the table", [&] {
            const glm::vec3 placeNow = quilloActor->currentQuilloHolder->transform.Position();
            framesAtRest = paused || glm::distance(placeNow, place) > 0.002f ? 0 : framesAtRest + 1;
            place = placeNow;
            return tableCollided || framesAtRest > 10;
        });
        tableCollided = false;
        hitSpoon = nullptr;
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor}; }

private:
    SceneObjects tableQuillos;
    bool tableCollided = false;
    Ref<SceneObject> hitSpoon; // the last one of this fall
};

class SpoonControlPanelActor : public MascotPanelActor {
public:
    Ref<SpoonActor> spoonActor;
    Ref<SceneObject> quilloDropPosition;
    std::vector<Ref<OnCollisionFireEvent>> spoonCollisionEvents;
    Ref<OnCollisionFireEvent> tableCollisionEvent;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);
        co_await quilloActor->MoveQuilloToPosition(quilloDropPosition);

        quilloActor->TurnOnAllQuillos(true);
        nounActor->TurnOnAllNouns(true);
        quilloActor->TurnOnKinematic(false);
        co_await spoonActor->WaitForTableToBeHit();
        co_await Until([this] { return IsSilent(nounActor->nounPlayer); }); // the last spoon has said its word
        quilloActor->currentQuilloHolder->SetSiblingIndex(0);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {narratorActor, quilloActor, nounActor, spoonActor}; }

private:
    void Deal(const Interactions& available, const Units& units) override {
        MascotPanelActor::Deal(available, units);
        quilloActor->AddRigidBody2d(true); // nobody falls before its turn
        for (const auto& spoon : spoonCollisionEvents) spoon->OnCollision.Add(&*spoonActor, &SpoonActor::SpoonCollider);
        tableCollisionEvent->OnCollision.Add(&*spoonActor, &SpoonActor::TableCollider);
    }
};

class SpoonMachineActor : public MachineActor {};

COMPONENT(SpoonActor, GameActor, FIELDS(quilloActor, nounActor))
COMPONENT(SpoonControlPanelActor, MascotPanelActor,
          FIELDS(spoonActor, quilloDropPosition, spoonCollisionEvents, tableCollisionEvent))
COMPONENT(SpoonMachineActor, MachineActor)

} // namespace Quillo::Games
