#include "app/Lists.h"
#include "framework/core/Block.h"

// Blocks that change objects of the scene.
namespace Quillo::Zorbel {

class ToggleGameObjectActiveBlock : public CommandBlock {
public:
    GameObjectProperty objectProperty;
    bool enable = false;

    void Run() override {
        const Ref<SceneObject> toggled = objectProperty.Fetch(store);
        if (!toggled) throw std::runtime_error("Could not fetch GameObject");
        toggled->SetActive(enable);
    }
};

COMPONENT(ToggleGameObjectActiveBlock, CommandBlock, FIELDS(objectProperty, enable))

// Each object takes the place of one of them.
class ShuffleGameObjectTransformBlock : public CommandBlock {
public:
    std::vector<Ref<SceneObject>> gameObjectsToShuffle;

    void Run() override {
        std::vector<glm::vec3> places;
        for (const Ref<SceneObject>& each : gameObjectsToShuffle) places.push_back(each->transform.Position());
        Utilities::Shuffle(places);
        for (std::size_t i = 0; i < places.size(); ++i) gameObjectsToShuffle[i]->transform.SetPosition(places[i]);
    }
};

COMPONENT(ShuffleGameObjectTransformBlock, CommandBlock, FIELDS(gameObjectsToShuffle))

} // namespace Quillo::Zorbel
