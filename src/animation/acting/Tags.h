#pragma once

#include <string>

#include <glm/vec3.hpp>

#include "engine/scene/Component.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/Units.h"

namespace Quillo {
class UnitMappingShim;
}

// What an object tells the actors about itself.
namespace Quillo::Games {

// Which mascot it is, or which one it belongs to.
class QuilloColor : public Engine::Component {
public:
    QuilloColors cubeColor{};
};

// Which noun it shows, or belongs to.
class SingleNoun : public Engine::Component {
public:
    Nouns noun{};
};

// Which word it stands for.
class UnitHolder : public Engine::Component {
public:
    std::string word; // its key, such as "noun_dog"
    Unit unit;

    void Construct(UnitMappingShim& mapping);
};

// Where a picture comes from and goes to.
class NounPositions : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> startPosition;
    Engine::Ref<Engine::SceneObject> endPosition;
    glm::vec3 initialPosition{0}; // where it goes back to, in its parent

    // That of the start, if there is one.
    void SetInitialPosition(glm::vec3 otherwise);
};

// Where the object's `NounPositions` end, or none.
Engine::Ref<Engine::SceneObject> EndPositionOf(const Engine::Ref<Engine::SceneObject>& object);

// The two ends of a movement.
class MovementPositions : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> startPosition;
    Engine::Ref<Engine::SceneObject> endPosition;
    glm::vec3 initialPosition{0};
};

// Another object that belongs to it.
class ReferenceActor : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> reference;
};

} // namespace Quillo::Games
