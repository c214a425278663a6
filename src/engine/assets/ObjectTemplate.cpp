#include "engine/assets/ObjectTemplate.h"

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

Ref<SceneObject> LoadTemplate(Scene& scene, const std::string& name) {
    const std::string file = Disk::Join(Disk::assetsFolder, name + ".json");
    if (!Disk::Exists(file)) return nullptr;
    try {
        Scene& templates = scene.Templates();
        const std::size_t count = templates.Roots().size();
        ReadSceneFile(file)(templates);
        const auto roots = templates.Roots();
        if (roots.size() == count + 1) return roots.back();
        Log::Error("The template {} must be one object, not {}", name, roots.size() - count);
    } catch (const std::exception& error) {
        Log::Error("The template {} can't be used: {}", name, error.what());
    }
    return nullptr;
}

Answer<Ref<SceneObject>> LoadTemplateLater(Ref<Scene> scene, std::string name) {
    co_await NextFrame();
    co_return LoadTemplate(*scene, name);
}

} // namespace Engine
