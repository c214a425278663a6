/*
 * Builds a menu by copying a template entry for each directory in a config. Each entry keeps its
 * directory's callback, which the controller raises when OnClickDirectory is called with that
 * entry. Loading replaces the whole list.
 */
#include "app/views/DirectoryMenu.h"

#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"

namespace Quillo::ViewComponents::DirectoryMenu {

using namespace Engine;

RECORD(DirectoryMenuConfig::Directory, FIELDS(icon, text, fillColor, callback))
RECORD(DirectoryMenuConfig, FIELDS(directories))
COMPONENT(DirectoryView, Component, FIELDS(textView, iconView, backgroundFill))
COMPONENT(DirectoryMenuController, Component, FIELDS(templateView, parent, config) OPERATIONS(Reset, OnClickDirectory))

void DirectoryView::Load(const DirectoryMenuConfig::Directory& directory) {
    textView->text = directory.text;
    iconView->sprite = directory.icon;
    backgroundFill->colour = directory.fillColor;
    Callback = directory.callback;
}

void DirectoryMenuController::Load(const DirectoryMenuConfig& newConfig) {
    // Without this, a second load would add its entries to the earlier ones.
    Reset();
    for (const auto& directory : newConfig.directories) {
        const Ref<DirectoryView> entry = Copy(templateView, parent);
        entry->Load(directory);
        entry->object->SetActive(true);
        entry->object->transform.SetLocalScale({1, 1, 1});
    }
}

void DirectoryMenuController::Reset() {
    // Clears all children of the parent, whoever put them there, so templateView must not be one
    // of them.
    for (const Ref<SceneObject>& entry : parent->Children()) Destroy(entry);
}

void DirectoryMenuController::OnStart() {
    if (!config.directories.empty()) Load(config);
}

} // namespace Quillo::ViewComponents::DirectoryMenu
