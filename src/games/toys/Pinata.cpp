#include <glm/geometric.hpp>

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

// For something that hangs there and is touched until it breaks.
namespace Quillo::Games::Pinata {

using namespace Engine;

// Pushes a body towards the finger that has just touched the screen, or away from it.
class AddForceToRigidbodyFromInputPosition : public Component {
public:
    Ref<Camera> camera;
    float forceToAdd = 0;
    bool moveTowardTouch = false;

    void AddForce(Ref<RigidBody> body) {
        const Input& input = world.System<Input>();
        if (!input.WentDown()) return;
        const glm::vec2 way =
            glm::vec2(camera->ToWorld(input.Pointer().pixels)) - glm::vec2(body->object->transform.Position());
        if (glm::length(way) > 0) body->Push(glm::normalize(way) * (moveTowardTouch ? forceToAdd : -forceToAdd));
    }
};

// Counts what the touches bring about. After so many of these events a layer is through.
class InvokeEventOnInteractionCounter : public Component {
public:
    int interactionsPerLayer = 0;
    bool invokeSubLayerEventsOnFinalEvent = false;
    std::vector<SceneEvent<>> eventsOnEachTap;
    std::vector<SceneEvent<>> callEventsOnLayerAtIndex;

    void TriggerInteraction() {
        if (raised < interactionsPerLayer) {
            raised += static_cast<int>(eventsOnEachTap.size());
            return Touch();
        }
        if (invokeSubLayerEventsOnFinalEvent) Touch();
        if (layers < callEventsOnLayerAtIndex.size()) callEventsOnLayerAtIndex[layers++].Raise();
        raised = 0;
    }

private:
    void Touch() {
        for (SceneEvent<>& event : eventsOnEachTap) event.Raise();
    }

    int raised = 0; // in this layer
    std::size_t layers = 0;
};

COMPONENT(AddForceToRigidbodyFromInputPosition, Component,
          FIELDS(camera, forceToAdd, moveTowardTouch) OPERATIONS(AddForce))
COMPONENT(InvokeEventOnInteractionCounter, Component,
          FIELDS(interactionsPerLayer, invokeSubLayerEventsOnFinalEvent, eventsOnEachTap, callEventsOnLayerAtIndex)
              OPERATIONS(TriggerInteraction))

} // namespace Quillo::Games::Pinata
