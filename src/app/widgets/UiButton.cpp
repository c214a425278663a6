/*
 * Colours, sizes and labels boxes that can serve as buttons. The size is kept by the Rectangle on
 * the same object, and the click sound hangs on the Button there. Construct has to hand over the
 * player before the first tap is to be heard.
 */
#include "app/widgets/UiButton.h"

#include "engine/draw/Button.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

using namespace Engine;

COMPONENT(BoxUiController, Component, FIELDS(fill, outline) OPERATIONS(SetColorOfFill, SetColorOfOutline, SetSizeOfBox))
COMPONENT(UiButton, BoxUiController,
          FIELDS(title) OPERATIONS(SetTitle, InitialiseButtonClickSound, OnClickPlayButtonSound))
COMPONENT(SingleButtonManager, UiButton)
COMPONENT(SingleButtonWithImageManager, UiButton,
          FIELDS(buttonImage, circleBorderFill) OPERATIONS(SetButtonSprite, TurnOnCircleBorderFill))
COMPONENT(UnitStickerButton, UiButton, FIELDS(stickerOutline, sticker))

glm::vec2 BoxUiController::SizeOfBox() const { return object->Get<Rectangle>()->size; }

void BoxUiController::SetSizeOfBox(glm::vec2 size) { object->Get<Rectangle>()->size = size; }

void UiButton::InitialiseButtonClickSound() {
    auto& clicked = object->Get<Button>()->clicked;
    // Removed first, so that calling this again, for instance when a button is set up anew,
    // doesn't make one tap sound twice.
    clicked.Remove(this, &UiButton::OnClickPlayButtonSound);
    clicked.Add(this, &UiButton::OnClickPlayButtonSound);
}

void UiButton::OnClickPlayButtonSound() {
    Log::Info("Button has been clicked");
    player->OnClickPlayButtonSound();
}

// Sets looks and title only; the click sound still needs InitialiseButtonClickSound.
void UnitStickerButton::Initialise(Colour fillColor, Colour outlineColor, Asset<Sprite> picture,
                                   Colour stickerOutlineColor, std::string text) {
    SetColorOfFill(fillColor);
    SetColorOfOutline(outlineColor);
    sticker->sprite = std::move(picture);
    stickerOutline->colour = stickerOutlineColor;
    SetTitle(std::move(text));
}

} // namespace Quillo::UI
