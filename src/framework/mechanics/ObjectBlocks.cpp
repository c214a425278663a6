/*
 * Changes scene objects, stored whole numbers and response counters, one step for each call of
 * Run. The object blocks find their objects through a property and the store or hold them
 * directly, and the moves go through Rearrange, which is given a function that works on the
 * Transform. The shuffles first copy the places or parents of all their objects, mix that copy,
 * and then give entry i to object i. The number and the next answer are written to the store and
 * to the counter's controller, so the blocks themselves keep nothing from one run to the next.
 */
#include "app/Lists.h"
#include "app/widgets/ResponseCounter.h"
#include "engine/motion/Rearrange.h"
#include "framework/core/Block.h"

// Blocks that change objects of the scene, and numbers.
namespace Quillo::Zorbel {

using Engine::Transform;
using UI::ResponseCounter;
using UI::ResponseCounterController;

class ToggleGameObjectActiveBlock : public CommandBlock {
public:
    GameObjectProperty objectProperty;
    // This is the state that the object gets, not a flip: running the block twice leaves the
    // object as the first run did.
    bool enable = false;

    void Run() override { objectProperty.Fetch(store)->SetActive(enable); }
};

COMPONENT(ToggleGameObjectActiveBlock, CommandBlock, FIELDS(objectProperty, enable))

// Each object takes the place of one of them.
class ShuffleGameObjectTransformBlock : public CommandBlock {
public:
    std::vector<Ref<SceneObject>> gameObjectsToShuffle;

    void Run() override {
        // All the places are read before the first object moves. If each were read while others
        // are being moved, two objects could end in one place and another place would stay empty.
        std::vector<glm::vec3> places;
        for (const Ref<SceneObject>& each : gameObjectsToShuffle) places.push_back(each->transform.Position());
        Utilities::Shuffle(places);
        for (std::size_t i = 0; i < places.size(); ++i) {
            Rearrange(*gameObjectsToShuffle[i], [&](Transform& transform) { transform.SetPosition(places[i]); });
        }
    }
};

COMPONENT(ShuffleGameObjectTransformBlock, CommandBlock, FIELDS(gameObjectsToShuffle))

// The same when the scene starts.
class RandomisePositionsOnStart : public ShuffleGameObjectTransformBlock {
    void OnStart() override { Run(); }
};

COMPONENT(RandomisePositionsOnStart, CommandBlock, FIELDS(gameObjectsToShuffle = "transforms"))

// The same with their parents. They stay where they are seen.
class ShuffleGameObjectParentBlock : public CommandBlock {
public:
    std::vector<Ref<SceneObject>> gameObjectsToShuffle;

    void Run() override {
        // The list has one entry for each object, so a parent of two of them stands in it twice.
        // With parents A, A and B, two of the three objects end under A and one under B, whichever
        // they are. An object without a parent adds a null entry.
        std::vector<Ref<SceneObject>> parents;
        for (const Ref<SceneObject>& each : gameObjectsToShuffle) parents.push_back(each->Parent());
        Utilities::Shuffle(parents);
        for (std::size_t i = 0; i < parents.size(); ++i) {
            SceneObject& child = *gameObjectsToShuffle[i];
            Rearrange(child, [&](Transform&) { MoveTo(child, parents[i]); });
        }
    }

    // A null parent is a real choice here and means the top of the scene, so it leads to
    // LeaveParent instead of being ignored. The template block below uses this too.
    static void MoveTo(SceneObject& child, const Ref<SceneObject>& parent) {
        parent ? child.SetParent(parent) : child.LeaveParent();
    }
};

COMPONENT(ShuffleGameObjectParentBlock, CommandBlock, FIELDS(gameObjectsToShuffle))

// What is left out stays as it is.
class SetGameObjectTransformManualBlock : public CommandBlock {
public:
    GameObjectProperty objectProperty;
    Ref<SceneObject> parent;
    // An empty optional leaves the value alone, whereas {0, 0, 0} is a value like others and moves
    // the object to the origin of the world.
    std::optional<glm::vec3> position; // in the world
    std::optional<glm::vec3> rotation; // this and the scale are relative to the parent
    std::optional<glm::vec3> scale;

    void Run() override {
        const Ref<SceneObject> moved = objectProperty.Fetch(store);
        Rearrange(*moved, [&](Transform& transform) {
            // The parent comes first because the rotation and the scale below are relative to it.
            // Set before it, they would have been meant for the old parent.
            if (parent) moved->SetParent(parent);
            if (position) transform.SetPosition(*position);
            if (rotation) transform.SetLocalRotation(*rotation);
            if (scale) transform.SetLocalScale(*scale);
        });
    }
};

COMPONENT(SetGameObjectTransformManualBlock, CommandBlock, FIELDS(objectProperty, parent, position, rotation, scale))

// The same as another object has it.
class SetGameObjectTransformFromTemplateBlock : public CommandBlock {
public:
    GameObjectProperty objectProperty;
    Ref<SceneObject> example;
    bool reparent = false;
    bool shouldSetPosition = false;
    bool shouldSetRotation = false;
    bool shouldSetScale = false;

    void Run() override {
        const Ref<SceneObject> moved = objectProperty.Fetch(store);
        const Transform& wanted = example->transform;
        Rearrange(*moved, [&](Transform& transform) {
            if (reparent) ShuffleGameObjectParentBlock::MoveTo(*moved, example->Parent());
            if (shouldSetPosition) transform.SetPosition(wanted.Position());
            // Rotation and scale are copied as local values, the position as one in the world.
            // Under parents of different size the same local scale looks different: 1 under a
            // parent of scale 2 is seen as 2, so a matching look may need reparent as well.
            if (shouldSetRotation) transform.SetLocalRotation(wanted.LocalRotation());
            if (shouldSetScale) transform.SetLocalScale(wanted.LocalScale());
        });
    }
};

COMPONENT(SetGameObjectTransformFromTemplateBlock, CommandBlock,
          FIELDS(objectProperty, example, reparent, shouldSetPosition, shouldSetRotation, shouldSetScale))

ENUMERATION(NumberActions, Increment, Decrement, SetNewValue)

class SetIntVariable : public CommandBlock {
public:
    SavedKeyProperty intResource;
    NumberActions action = NumberActions::Increment;
    int newValue = 0;

    void Run() override {
        const int value = store->First<int>(intResource);
        // With 4 in the store, Increment saves 5, Decrement saves 3, and SetNewValue saves
        // newValue whatever was there.
        switch (action) {
        case NumberActions::Increment: return store->Save(intResource, value + 1);
        case NumberActions::Decrement: return store->Save(intResource, value - 1);
        case NumberActions::SetNewValue: return store->Save(intResource, newValue);
        }
    }
};

COMPONENT(SetIntVariable, CommandBlock, FIELDS(intResource, action, newValue))

// Writes the next answer down, for the dots to show when they are told. What is written already stays, unless it may be
// overwritten.
class SetNextResponseCounterBlock : public CommandBlock {
public:
    SerializableObjectProperty<ResponseCounterController> responseCounterConfig;
    bool allowOverwrites = false;
    bool responded = false;
    bool responseWasCorrect = false;

    void Run() override {
        const Ref<ResponseCounterController> counter = responseCounterConfig.Fetch(store);
        if (counter->NextIsWritten() && !allowOverwrites) return;
        const int answer = responseWasCorrect ? ResponseCounter::CorrectResponse : ResponseCounter::IncorrectResponse;
        // The flag responded decides first: while it is false, NoResponse is written even if
        // responseWasCorrect is true.
        counter->SetNext(responded ? answer : ResponseCounter::NoResponse);
    }
};

COMPONENT(SetNextResponseCounterBlock, CommandBlock,
          FIELDS(responseCounterConfig, allowOverwrites, responded, responseWasCorrect))

} // namespace Quillo::Zorbel
