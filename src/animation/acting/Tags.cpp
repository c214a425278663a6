#include "animation/acting/Tags.h"

#include "animation/acting/SceneObjects.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(QuilloColor, Component, FIELDS(cubeColor))
COMPONENT(SingleNoun, Component, FIELDS(noun))
COMPONENT(UnitHolder, Component)
COMPONENT(NounPositions, Component, FIELDS(startPosition, endPosition, initialPosition))
COMPONENT(MovementPositions, Component, FIELDS(startPosition, endPosition, initialPosition))
COMPONENT(ReferenceActor, Component, FIELDS(reference))

void NounPositions::SetInitialPosition(glm::vec3 otherwise) {
    initialPosition = startPosition ? startPosition->transform.LocalPosition() : otherwise;
}

Engine::Ref<Engine::SceneObject> EndPositionOf(const Engine::Ref<Engine::SceneObject>& object) {
    const auto positions = GetOn<NounPositions>(object);
    return positions ? positions->endPosition : nullptr;
}

} // namespace Quillo::Games
