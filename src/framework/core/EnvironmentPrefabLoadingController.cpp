#include "engine/base/Disk.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/World.h"

namespace Quillo::Zorbel {

using namespace Engine;

// Puts the objects of another scene file below one of this scene: the surroundings that a game is played in.
class EnvironmentPrefabLoadingController : public Component {
public:
    // Together the name of the file in the assets folder, without ".json". There need not be one.
    std::string path;
    std::string id;
    Ref<SceneObject> root;

    void Load() {
        const std::string file = Disk::Join(Disk::assetsFolder, path + id + ".json");
        if (!Disk::Exists(file)) return;
        const World::Birth birth(world); // they come to life in their place
        Scene& scene = object->InScene();
        const std::size_t count = scene.Roots().size();
        ReadSceneFile(file)(scene);
        const auto roots = scene.Roots();
        for (std::size_t i = count; i < roots.size(); ++i) roots[i]->SetParent(root, SceneObject::Keep::Local);
    }
};

COMPONENT(EnvironmentPrefabLoadingController, Component, FIELDS(path, id, root) OPERATIONS(Load))

} // namespace Quillo::Zorbel
