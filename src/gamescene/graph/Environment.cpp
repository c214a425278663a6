#include "engine/assets/ObjectTemplate.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"

namespace Quillo::Games {

using namespace Engine;

// The layers of a template of surroundings.
class EnvironmentView : public Component {
public:
    Ref<SceneObject> background, midground, foreground, uiInGame, uiMask;
};

COMPONENT(EnvironmentView, Component, FIELDS(background, midground, foreground, uiInGame, uiMask))

struct EnvironmentPathId {
    std::string path, id; // together the template's name
};

RECORD(EnvironmentPathId, FIELDS(path, id))

// Puts the surroundings of a scene together from templates. In each layer, later ones lie in front.
class EnvironmentConfigSceneLoader : public Component {
public:
    std::vector<EnvironmentPathId> paths;

    void LoadAllEnvironments() {
        std::vector<Ref<EnvironmentView>> views;
        for (const EnvironmentPathId& each : paths) {
            const Ref<SceneObject> environment = LoadTemplate(object->InScene(), each.path + each.id);
            if (const auto view = environment ? environment->Get<EnvironmentView>() : nullptr) views.push_back(view);
        }
        SceneObject& all = object->AddChild("MasterEnvironment");
        for (const auto& [name, layer] : layers) {
            SceneObject& holder = all.AddChild(name);
            int order = 0;
            for (const auto& view : views) {
                const Ref<SceneObject>& part = (*view).*layer;
                if (part && part->ChildCount() > 0) order = Raise(*Copy(part, &holder), order);
            }
        }
    }

protected:
    void OnWake() override { LoadAllEnvironments(); }

private:
    static constexpr std::pair<const char*, Ref<SceneObject> EnvironmentView::*> layers[] = {
        {"MasterBackground", &EnvironmentView::background}, {"MasterMidground", &EnvironmentView::midground},
        {"MasterForeground", &EnvironmentView::foreground}, {"MasterUiInGame", &EnvironmentView::uiInGame},
        {"MasterUiMask", &EnvironmentView::uiMask},
    };

    // Gives the order for what shall lie in front of it.
    static int Raise(const SceneObject& part, int by) {
        int next = by;
        for (const auto& sprite : part.GetBelow<SpriteRenderer>(SceneObject::Which::All)) {
            sprite->sortingOrder += by;
            if (next < sprite->sortingOrder) next = sprite->sortingOrder + 1;
        }
        return next;
    }
};

COMPONENT(EnvironmentConfigSceneLoader, Component, FIELDS(paths) OPERATIONS(LoadAllEnvironments))

} // namespace Quillo::Games
