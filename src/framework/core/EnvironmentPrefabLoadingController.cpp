#include "engine/assets/ObjectTemplate.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"

namespace Quillo::Zorbel {

using namespace Engine;

// Puts a copy of an object template below an object of this scene: the surroundings that a game is played in.
class EnvironmentPrefabLoadingController : public Component {
public:
    // Together the template's name. There need not be one.
    std::string path;
    std::string id;
    Ref<SceneObject> root;

    Routine Load() {
        const Ref<SceneObject> surroundings = co_await LoadTemplateLater(&object->InScene(), path + id);
        if (surroundings) Copy(surroundings, root);
    }
};

COMPONENT(EnvironmentPrefabLoadingController, Component, FIELDS(path, id, root) OPERATIONS(Load))

} // namespace Quillo::Zorbel
