/*
 * Each block does its work in Change, on what the scene names in its fields. The first four only
 * switch things on or off, so they are put together from shared templates: a Switch pairs a target
 * with its new state, and a ForEach holds a list of such pairs. The classes after them write their
 * own Change, except that the local transform block inherits one and replaces just the step that
 * puts the target at a point.
 */
#include "animation/acting/SceneObjects.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Rearrange.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "gamescene/blocks/Changes.h"
#include "units/touch/DragComponent.h"

// Blocks that show, move and destroy the things of a game scene.
namespace Quillo::Games {

using AnimatorActivation = Switch<Engine::Animator>;
using ComponentActivation = Switch<Component>;
using GameObjectActivation = Switch<SceneObject, &SceneObject::SetActive>;
using DropActivation = Switch<DropComponent, &DropComponent::Activate>;
using AnimatorActivationController = ForEach<AnimatorActivation>;
using ComponentActivationController = ForEach<ComponentActivation>;
using GameObjectActivationController = ForEach<GameObjectActivation>;
using DropComponentController = ForEach<DropActivation>;

// The quoted words are the names that scene data uses for these members. A member can be renamed
// in the code as long as its quoted word stays the same.
RECORD(AnimatorActivation, FIELDS(target = "animatorsToActivate", on = "enabled"))
RECORD(ComponentActivation, FIELDS(target = "componentToActive", on = "enabled"))
RECORD(GameObjectActivation, FIELDS(target = "objectToActivate", on = "enabled"))
RECORD(DropActivation, FIELDS(target = "component", on = "toEnable"))
COMPONENT(AnimatorActivationController, ChangeBlock, FIELDS(changes = "activations"))
COMPONENT(ComponentActivationController, ChangeBlock, FIELDS(changes = "activations"))
COMPONENT(GameObjectActivationController, ChangeBlock, FIELDS(changes = "activations"))
COMPONENT(DropComponentController, ChangeBlock, FIELDS(changes = "components"))

// By name, where any are given: those that are shown in some scene. Otherwise by reference.
class DestroyGameObjects : public ChangeBlock {
public:
    std::vector<std::string> nameOfObjectsToDelete;
    std::vector<Ref<SceneObject>> objectsToDelete;

private:
    void Change() override {
        for (const std::string& name : nameOfObjectsToDelete) Engine::Destroy(world.FindObject(name));
        // One name is enough to switch the references off: with one name and three references,
        // only the named object is destroyed.
        if (!nameOfObjectsToDelete.empty()) return;
        for (const Ref<SceneObject>& each : objectsToDelete) Engine::Destroy(each);
    }
};

COMPONENT(DestroyGameObjects, ChangeBlock, FIELDS(nameOfObjectsToDelete, objectsToDelete))

// They stay where they are seen.
class SetGameObjectsAsChildren : public ChangeBlock {
public:
    std::vector<Ref<SceneObject>> children;
    Ref<SceneObject> parent;

private:
    void Change() override {
        // Without a parent nothing happens, so the children keep the one they have instead of
        // being detached.
        if (!parent) return;
        for (SceneObject& child : Present(children)) {
            Rearrange(child, [&](Engine::Transform&) { child.SetParent(parent); });
        }
    }
};

COMPONENT(SetGameObjectsAsChildren, ChangeBlock, FIELDS(children, parent))

// What is left out stays as it is. The place is one in the world…
class SetTransformValues : public ChangeBlock {
public:
    Ref<SceneObject> target;
    std::optional<glm::vec3> positionValues;
    std::optional<glm::vec3> rotationValues; // in the world
    std::optional<glm::vec3> scaleValues;    // relative to the parent
    Ref<SceneObject> transformEndPosition;   // its place counts before the position

private:
    void Change() override {
        Rearrange(*target, [&](Engine::Transform& changed) {
            // With an end position at (4, 0, 0) and position values of (1, 2, 0), the target goes
            // to (4, 0, 0) and the values are ignored. Rotation and scale are applied in either
            // case.
            if (transformEndPosition) {
                changed.SetPosition(transformEndPosition->transform.Position());
            } else if (positionValues) {
                // Only this branch goes through PutAt, because the end position is read as a place
                // in the world and must not be taken as relative to a parent.
                PutAt(*positionValues);
            }
            if (rotationValues) changed.SetRotation(*rotationValues);
            if (scaleValues) changed.SetLocalScale(*scaleValues);
        });
    }
    virtual void PutAt(glm::vec3 place) { target->transform.SetPosition(place); }
};

// … or relative to the parent.
class SetLocalTransformValues : public SetTransformValues {
    // For a parent at (10, 0, 0), neither turned nor scaled, the place (1, 0, 0) ends up at (11,
    // 0, 0) in the world.
    void PutAt(glm::vec3 place) override { target->transform.SetLocalPosition(place); }
};

COMPONENT(SetTransformValues, ChangeBlock,
          FIELDS(target = "gameObjectToChange", positionValues, rotationValues, scaleValues, transformEndPosition))
COMPONENT(SetLocalTransformValues, ChangeBlock,
          FIELDS(target = "transformToChange", positionValues, rotationValues, scaleValues))

// It can no longer be dragged.
class RemoveDragComponent : public ChangeBlock {
public:
    Ref<DragComponent> dragComponent;

private:
    void Change() override { Engine::Destroy(dragComponent); }
};

COMPONENT(RemoveDragComponent, ChangeBlock, FIELDS(dragComponent))

// Where a dragged thing returns to.
class SetDragComponentResetPosition : public ChangeBlock {
public:
    Ref<DragComponent> dragComponent;
    Ref<SceneObject> tPosition; // counts before the point
    // When neither this nor tPosition is given, the thing returns to the origin.
    glm::vec3 vPosition{0};

private:
    // The place of tPosition is read when the block runs, so it has to be where it belongs by
    // then.
    void Change() override { dragComponent->ResetPosition = tPosition ? tPosition->transform.Position() : vPosition; }
};

COMPONENT(SetDragComponentResetPosition, ChangeBlock, FIELDS(dragComponent, tPosition, vPosition))

} // namespace Quillo::Games
