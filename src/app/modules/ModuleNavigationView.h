/*
 * Describes the bar over a module and what a module may ask of it. The config names an icon for
 * each side, with its click event and perhaps a button of the module's own. Load applies a whole
 * config; the two setters change one side.
 */
#pragma once

#include "engine/draw/Button.h"
#include "engine/draw/Image.h"

namespace Quillo::ModuleLoading {

using Engine::Ref;
using Engine::SceneObject;

// The values index the table of pictures in SetLeftIcon, so a change of order here needs the same
// change there.
ENUMERATION(LeftIcons, None, Back, Home, Close, Custom, Star)
ENUMERATION(RightIcons, None, Custom)

// The bar over a module, with a button on either side. A module can bring buttons of its own.
class ModuleNavigationView final : public Engine::Component {
public:
    struct Config {
        LeftIcons leftIcon = LeftIcons::None;
        RightIcons rightIcon = RightIcons::None;
        // Shown only if the icon is Custom; the bar takes the button over and destroys it at the
        // next Load.
        Ref<Engine::Button> customLeftIcon;
        Ref<Engine::Button> customRightIcon;
        Engine::SceneEvent<> onLeftIconClicked;
        Engine::SceneEvent<> onRightIconClicked;
    };

    Ref<SceneObject> leftIconParent;
    Ref<SceneObject> rightIconParent;
    Ref<Engine::Button> defaultLeftIcon;
    Ref<Engine::Image> leftIconFill;
    Engine::Asset<Engine::Sprite> homeButtonSprite;
    Engine::Asset<Engine::Sprite> backButtonSprite;
    Engine::Asset<Engine::Sprite> closeButtonSprite;
    Engine::Asset<Engine::Sprite> starButtonSprite;

    void Load(const Config& config);
    void SetLeftIcon(LeftIcons icon, const Engine::SceneEvent<>& onClick, Ref<Engine::Button> customButton);
    void SetRightIcon(RightIcons icon, const Engine::SceneEvent<>& onClick, Ref<Engine::Button> customButton);

private:
    // The custom buttons taken over last, null if the config brought none.
    Ref<Engine::Button> previousLeft;
    Ref<Engine::Button> previousRight;
};

} // namespace Quillo::ModuleLoading
