#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Label.h"
#include "engine/draw/Rectangle.h"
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
        changed.SetAnchors(anchorMin.value_or(changed.lowerAnchor), anchorMax.value_or(changed.upperAnchor));
    }
};

COMPONENT(SetRectTransformBlock, CommandBlock, FIELDS(rectTransform, anchoredPosition, size, anchorMin, anchorMax))

class UpdateImageColor : public CommandBlock {
public:
    struct ChangeColourProperties {
        Ref<Engine::Graphic> image;
        std::optional<Engine::Colour> newColor; // its own alpha doesn't count
        float newAlpha = 0;
    };
    std::vector<ChangeColourProperties> changeColourProperties;

    void Run() override {
        for (const auto& [image, colour, alpha] : changeColourProperties) {
            image->colour = colour.value_or(image->colour).WithAlpha(alpha);
        }
    }
};

RECORD(UpdateImageColor::ChangeColourProperties, FIELDS(image, newColor, newAlpha))
COMPONENT(UpdateImageColor, CommandBlock, FIELDS(changeColourProperties))

class SetCameraSize : public CommandBlock {
public:
    Ref<Engine::Camera> cameraToSet;
    Ref<Engine::Camera> cameraToMatchSizeOf; // counts before the size
    float setToManualSize = Engine::Camera::usualSize;

    void Run() override { cameraToSet->size = cameraToMatchSizeOf ? cameraToMatchSizeOf->size : setToManualSize; }
};

COMPONENT(SetCameraSize, CommandBlock, FIELDS(cameraToSet, cameraToMatchSizeOf, setToManualSize))

class DestroyComponent : public CommandBlock {
public:
    Ref<Component> component;

    void Run() override { Engine::Destroy(component); }
};

COMPONENT(DestroyComponent, CommandBlock, FIELDS(component))

} // namespace Quillo::Zorbel
