#pragma once

#include <string>
#include <vector>

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/scene/SceneEvent.h"

// A list of places to go to.
namespace Quillo::ViewComponents::DirectoryMenu {

using Engine::Ref;
using Engine::SceneObject;

struct DirectoryMenuConfig {
    struct Directory {
        Engine::Asset<Engine::Sprite> icon;
        std::string text;
        Engine::Colour fillColor;
        Engine::SceneEvent<> callback;
    };
    std::vector<Directory> directories;
};

class DirectoryView final : public Engine::Component {
public:
    Ref<Engine::Label> textView;
    Ref<Engine::Image> iconView;
    Ref<Engine::Image> backgroundFill;

    void Load(const DirectoryMenuConfig::Directory& directory);

    Engine::SceneEvent<> Callback;
};

class DirectoryMenuController final : public Engine::Component {
public:
    Ref<DirectoryView> templateView;
    Ref<SceneObject> parent;    // of the entries
    DirectoryMenuConfig config; // shown from the start, if it has entries

    void Load(const DirectoryMenuConfig& newConfig);
    void Reset();
    // Scenes call this when an entry is tapped.
    void OnClickDirectory(Ref<DirectoryView> directory) { directory->Callback.Raise(); }

protected:
    void OnStart() override;
};

} // namespace Quillo::ViewComponents::DirectoryMenu
