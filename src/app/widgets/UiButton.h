#pragma once

#include "app/UiAudioPlayerHandler.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/scene/SceneObject.h"

namespace Quillo::UI {

// A box with an outline, each in a colour of its own.
class BoxUiController : public Engine::Component {
public:
    Engine::Ref<Engine::RoundedImage> fill;
    Engine::Ref<Engine::RoundedImage> outline;

    void SetColorOfFill(Engine::Colour colour) { fill->colour = colour; }
    void SetColorOfOutline(Engine::Colour colour) { outline->colour = colour; }
    glm::vec2 SizeOfBox() const;
    void SetSizeOfBox(glm::vec2 size);
};

// A box with a title. Together with a `Button` it can be tapped, and heard.
class UiButton : public BoxUiController {
public:
    Engine::Ref<Engine::Label> title;

    void Construct(Handlers::UiAudioPlayerHandler& uiPlayer) { player = &uiPlayer; }

    void SetTitle(std::string text) { title->text = std::move(text); }
    // From now on each tap is heard.
    void InitialiseButtonClickSound();
    void OnClickPlayButtonSound();

private:
    Engine::Ref<Handlers::UiAudioPlayerHandler> player;
};

class SingleButtonManager : public UiButton {};

// Has a picture, too, which can stand in a circle.
class SingleButtonWithImageManager : public UiButton {
public:
    Engine::Ref<Engine::Image> buttonImage;
    Engine::Ref<Engine::SceneObject> circleBorderFill;

    void SetButtonSprite(Engine::Asset<Engine::Sprite> sprite) { buttonImage->sprite = std::move(sprite); }
    void TurnOnCircleBorderFill() { circleBorderFill->SetActive(true); }
};

// Shows a word's sticker.
class UnitStickerButton : public UiButton {
public:
    Engine::Ref<Engine::RoundedImage> stickerOutline;
    Engine::Ref<Engine::Image> sticker;

    void Initialise(Engine::Colour fillColor, Engine::Colour outlineColor, Engine::Asset<Engine::Sprite> picture,
                    Engine::Colour stickerOutlineColor, std::string text);
};

} // namespace Quillo::UI
