#include "app/modules/ModuleViewController.h"

#include <algorithm>

#include "engine/draw/Canvas.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::ModuleLoading {

using namespace Engine;

RECORD(ModuleBackgroundView::Config, FIELDS(backgroundColor, image, enabled))
COMPONENT(ModuleBackgroundView, Component, FIELDS(background))
RECORD(ModuleViewController::Config, FIELDS(useModuleView, copyDeactive, copyActive, background, navigation))
COMPONENT(ModuleViewController, Component,
          FIELDS(navigation, background, sceneCamera, interactionBlocker, moduleContentParent, objectsToIgnore,
                 current))

void ModuleBackgroundView::Load(const Config& config) {
    object->SetActive(config.enabled);
    background->sprite = config.image;
    background->colour = config.backgroundColor;
}

void ModuleViewController::Construct(Loader& controllerLoader, Services::MainCameraService& cameras) {
    loader = &controllerLoader;
    cameraManager = &cameras;
}

void ModuleViewController::OnStart() {
    if (loader->IsOpening(object->InScene().name)) {
        Deactivate();
        loader->Register(*this);
    } else if (current.useModuleView) {
        Load(std::exchange(current, {}));
    }
}

void ModuleViewController::Load(const Config& config) {
    previous = std::exchange(current, config);
    SetViewActive(true);
    for (const Ref<SceneObject>& content : current.copyActive) Take(content);
    for (const Ref<SceneObject>& content : current.copyDeactive) Take(content);
    navigation->Load(current.navigation);
    background->Load(current.background);
    for (const Ref<SceneObject>& content : current.copyActive) {
        if (content) content->SetActive(true);
    }
    CleanUp();
    cameraManager->SetAsMainCamera(sceneCamera);
    EnableInteraction();
}

void ModuleViewController::Unload() {
    cameraManager->SetAsMainCamera(sceneCamera);
    DisableInteraction();
}

void ModuleViewController::Deactivate() {
    cameraManager->Remove(sceneCamera);
    SetViewActive(false);
    CleanUp();
}

void ModuleViewController::SetViewActive(bool isActive) {
    if (objectsToDeactivate.empty()) {
        objectsToDeactivate = object->InScene().Roots();
        std::erase_if(objectsToDeactivate, [&](const auto& root) {
            return std::ranges::find(objectsToIgnore, root) != objectsToIgnore.end();
        });
    }
    for (const Ref<SceneObject>& part : objectsToDeactivate) {
        if (part) part->SetActive(isActive);
    }
}

void ModuleViewController::Take(const Ref<SceneObject>& content) {
    if (!content) return;
    content->SetActive(false);
    if (const Ref<Canvas> canvas = content->Get<Canvas>()) canvas->camera = sceneCamera;
    content->SetParent(moduleContentParent);
}

// The content of a module stays until the one after it is there.
void ModuleViewController::CleanUp() {
    for (const auto* contents : {&previous.copyActive, &previous.copyDeactive}) {
        for (const Ref<SceneObject>& content : *contents) {
            if (!content) continue;
            content->SetActive(false);
            Destroy(content);
        }
    }
}

} // namespace Quillo::ModuleLoading
