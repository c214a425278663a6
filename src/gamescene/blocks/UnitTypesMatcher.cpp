#include "animation/movement/TweenMovement.h"
#include "engine/input/HitTarget.h"
#include "engine/physics/Contact.h"
#include "engine/scene/ClassTable.h"
#include "vocabulary/Units.h"

namespace Quillo::Games {

// Says which kind of word an object stands for.
class UnitType : public Component {
public:
    UnitTypes unitType = UnitTypes::Noun;
};

COMPONENT(UnitType, Component, FIELDS(unitType))

// Let go over an object that stands for the same kind of word, its object glides there, else back to where it began.
class OnMouseUpUnitTypesMatcher : public Component, public Engine::IPointerListener, public Engine::IContactListener {
public:
    void OnTriggerBegan(const Engine::Contact& contact) override {
        if (const auto other = GetOn<UnitType>(contact.object)) target = other;
    }
    void OnTriggerEnded(const Engine::Contact& contact) override {
        if (target && contact.object == target->object) target = nullptr;
    }

    bool StaysWithFinger() const override { return true; }
    void OnPointerReleased() override {
        const bool matches = target && target->unitType == object->Get<UnitType>()->unitType;
        const auto movement = object->Get<TweenMoveTo>();
        movement->ConfigurePaths(
            {object->transform.Position(), matches ? target->object->transform.Position() : start});
        movement->StartAnimation();
    }

protected:
    void OnStart() override { start = object->transform.Position(); }

private:
    glm::vec3 start{0};
    Ref<UnitType> target; // that it is over
};

COMPONENT(OnMouseUpUnitTypesMatcher, Component)

} // namespace Quillo::Games
