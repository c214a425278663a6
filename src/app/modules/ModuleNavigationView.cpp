/*
 * Sets up the two buttons of the bar from a module's config. Load first destroys the custom
 * buttons of the module before, then sets each side anew. The left side has a default button with
 * a picture for each icon, or a custom one; the right side has custom ones only.
 */
#include "app/modules/ModuleNavigationView.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::ModuleLoading {

using namespace Engine;

RECORD(ModuleNavigationView::Config,
       FIELDS(leftIcon, rightIcon, customLeftIcon, customRightIcon, onLeftIconClicked, onRightIconClicked))
COMPONENT(ModuleNavigationView, Component,
          FIELDS(leftIconParent, rightIconParent, defaultLeftIcon, leftIconFill, homeButtonSprite, backButtonSprite,
                 closeButtonSprite, starButtonSprite))

namespace {

// Moves a module's button into the bar and resets its scale and position, as these are relative to
// the new parent.
void Place(Button& button, const Ref<SceneObject>& parent, float x, bool isShown, const SceneEvent<>& onClick) {
    button.object->SetParent(parent);
    button.object->transform.SetLocalScale({1, 1, 1});
    button.object->transform.SetLocalPosition({x, 45, 0});
    button.object->SetActive(isShown);
    // A config without wiring leaves the button the handlers it already has.
    if (onClick.wiring.Count() > 0) button.clicked = onClick;
}

} // namespace

void ModuleNavigationView::Load(const Config& config) {
    // These buttons were moved into the bar, so they are cleared away here; a side that had none
    // is skipped.
    for (const Ref<Button>& previous : {previousLeft, previousRight}) {
        if (previous) Destroy(previous->object);
    }
    SetLeftIcon(config.leftIcon, config.onLeftIconClicked, config.customLeftIcon);
    SetRightIcon(config.rightIcon, config.onRightIconClicked, config.customRightIcon);
}

void ModuleNavigationView::SetLeftIcon(LeftIcons icon, const SceneEvent<>& onClick, Ref<Button> customButton) {
    // The order must be that of LeftIcons: Home has the value 2 and so finds homeButtonSprite. A
    // new icon needs an entry at its own place, or the index picks a wrong picture or runs past
    // the end.
    const Asset<Sprite> pictures[] = {nullptr,           backButtonSprite, homeButtonSprite,
                                      closeButtonSprite, nullptr,          starButtonSprite}; // by icon
    const Asset<Sprite>& picture = pictures[static_cast<std::size_t>(icon)];
    defaultLeftIcon->clicked = onClick;
    // None and Custom have no picture, which hides the default button.
    defaultLeftIcon->object->SetActive(static_cast<bool>(picture));
    if (picture) leftIconFill->sprite = picture;

    // A custom button is moved into the bar even if another icon is chosen, but then it is hidden.
    if (customButton) Place(*customButton, leftIconParent, 10, icon == LeftIcons::Custom, onClick);
    previousLeft = customButton;
}

void ModuleNavigationView::SetRightIcon(RightIcons icon, const SceneEvent<>& onClick, Ref<Button> customButton) {
    if (customButton) Place(*customButton, rightIconParent, -10, icon == RightIcons::Custom, onClick);
    previousRight = customButton;
}

} // namespace Quillo::ModuleLoading
