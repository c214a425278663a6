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

} // namespace Quillo::Zorbel
