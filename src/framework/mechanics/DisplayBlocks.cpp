/*
 * Small commands that each change one kind of thing when they run: a text, a rectangle, colours,
 * the size of a camera, or whether a component exists. They share no state; what each one touches
 * is named by its own fields. A change is made once for each Run, so if the camera to match is
 * resized later, the block has to run again.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Label.h"
#include "engine/draw/Rectangle.h"
#include "engine/draw/SpriteRenderer.h"
#include "framework/core/Block.h"
#include "texts/Intl.h"

// Blocks that change the interface and the view. What has an operation for it, such as a trail, is told by an event.
namespace Quillo::Zorbel {

class SetTextBlock : public CommandBlock {
public:
    Ref<Engine::Label> text;
    std::string stringId; // of a text of the interface; an unknown one changes nothing

    void Run() override {
        if (const auto found = Intl::Find(stringId)) text->text = *found;
    }
};

COMPONENT(SetTextBlock, CommandBlock, FIELDS(text, stringId))

// What is left out stays as it is.
class SetRectTransformBlock : public CommandBlock {
public:
    Ref<Engine::Rectangle> rectTransform;
    std::optional<glm::vec2> anchoredPosition;
    std::optional<glm::vec2> size;
    std::optional<glm::vec2> anchorMin;
    std::optional<glm::vec2> anchorMax;

    void Run() override {
        Engine::Rectangle& changed = *rectTransform;
        if (anchoredPosition) changed.SetAnchoredPosition(*anchoredPosition);
        if (size) changed.size = *size;
        // Both anchors go in with one call, so a missing one is filled in from the rectangle: with
        // only anchorMax given, the lower anchor is set to what it already was.
        changed.SetAnchors(anchorMin.value_or(changed.lowerAnchor), anchorMax.value_or(changed.upperAnchor));
    }
};

COMPONENT(SetRectTransformBlock, CommandBlock, FIELDS(rectTransform, anchoredPosition, size, anchorMin, anchorMax))

template <class Picture>
class UpdateColour : public CommandBlock {
public:
    struct ChangeColourProperties {
        Ref<Picture> picture;
        std::optional<Engine::Colour> newColor; // its own alpha doesn't count
        // Applied even when newColor is left out, so an entry that gives neither makes its picture
        // fully transparent.
        float newAlpha = 0;
    };
    std::vector<ChangeColourProperties> changeColourProperties;

    void Run() override {
        for (const auto& [picture, colour, alpha] : changeColourProperties) {
            // A red picture with alpha 1 that is given no newColor and a newAlpha of 0.5 stays
            // red, with alpha 0.5.
            picture->colour = colour.value_or(picture->colour).WithAlpha(alpha);
        }
    }
};

using UpdateImageColor = UpdateColour<Engine::Graphic>;
using ChangeSpriteColourController = UpdateColour<Engine::SpriteRenderer>;

// One template serves both kinds of picture, but the field goes by another name in each: "image"
// here and "sprite" in the next record.
RECORD(UpdateImageColor::ChangeColourProperties, FIELDS(picture = "image", newColor, newAlpha))
RECORD(ChangeSpriteColourController::ChangeColourProperties, FIELDS(picture = "sprite", newColor, newAlpha))
COMPONENT(UpdateImageColor, CommandBlock, FIELDS(changeColourProperties))
COMPONENT(ChangeSpriteColourController, CommandBlock, FIELDS(changeColourProperties))

class SetCameraSize : public CommandBlock {
public:
    Ref<Engine::Camera> cameraToSet;
    Ref<Engine::Camera> cameraToMatchSizeOf; // counts before the size
    float setToManualSize = Engine::Camera::usualSize;

    void Run() override {
        // Without a camera to set, the block leaves a note in the log and returns, instead of
        // failing.
        if (!cameraToSet) return Engine::Log::Info("Controller > SetCameraSize is missing initial camera reference");
        // With a camera of size 7 to match and a setToManualSize of 5, the result is 7.
        cameraToSet->size = cameraToMatchSizeOf ? cameraToMatchSizeOf->size : setToManualSize;
    }
};

COMPONENT(SetCameraSize, CommandBlock, FIELDS(cameraToSet, cameraToMatchSizeOf, setToManualSize))

// The name that graph games have for it.
class OrthographicCameraSizeController : public SetCameraSize {};

// The base named here is CommandBlock and not SetCameraSize, so just these two fields are listed.
// cameraToMatchSizeOf is not among them; unless code sets it, the size comes from setToManualSize,
// here called "size".
COMPONENT(OrthographicCameraSizeController, CommandBlock, FIELDS(cameraToSet = "cam", setToManualSize = "size"))

class DestroyComponent : public CommandBlock {
public:
    Ref<Component> component;

    void Run() override { Engine::Destroy(component); }
};

COMPONENT(DestroyComponent, CommandBlock, FIELDS(component))

} // namespace Quillo::Zorbel
