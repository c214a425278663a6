#include "animation/acting/Tags.h"

#include "animation/acting/SceneObjects.h"
#include "engine/scene/ClassTable.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Games {

COMPONENT(QuilloColor, Component, FIELDS(cubeColor))
COMPONENT(SingleNoun, Component, FIELDS(noun))
COMPONENT(UnitHolder, Component, FIELDS(word = "unit"))
COMPONENT(NounPositions, Component, FIELDS(startPosition, endPosition, initialPosition))
COMPONENT(MovementPositions, Component, FIELDS(startPosition, endPosition, initialPosition))
COMPONENT(ReferenceActor, Component, FIELDS(reference))

void UnitHolder::Construct(UnitMappingShim& mapping) { unit = mapping.FindWord(word); }

void NounPositions::SetInitialPosition(glm::vec3 otherwise) {
    initialPosition = startPosition ? startPosition->transform.LocalPosition() : otherwise;
}

Engine::Ref<Engine::SceneObject> EndPositionOf(const Engine::Ref<Engine::SceneObject>& object) {
    const auto positions = GetOn<NounPositions>(object);
    return positions ? positions->endPosition : nullptr;
}

} // namespace Quillo::Games
