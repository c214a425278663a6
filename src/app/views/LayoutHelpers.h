#pragma once

#include <vector>

#include "engine/base/Enumeration.h"
#include "engine/draw/Label.h"
#include "engine/draw/LayoutElement.h"
#include "engine/draw/Rectangle.h"

// Give parts of the interface the size or the place that others have.
namespace Quillo::UI {

using Engine::Ref;
using Engine::SceneObject;

// Sizes are copied a frame late, when the interface has found its shape.
class SetLayoutToScreenSize final : public Engine::Component {
public:
    Ref<Engine::Rectangle> targetSize;
    Ref<Engine::LayoutElement> layoutElement; // becomes a little less wide

protected:
    void OnWake() override { StartRoutine(SetWidth()); }

private:
    Engine::Routine SetWidth();
};

class MappingObjectWidthToCanvasWidth final : public Engine::Component {
public:
    Ref<Engine::Rectangle> canvas;

    Engine::Routine MapObjectWidth();

protected:
    void OnStart() override { StartRoutine(MapObjectWidth()); }
};

class ObjectWidthToCanvasWidthController final : public Engine::Component {
public:
    std::vector<Ref<MappingObjectWidthToCanvasWidth>> objectWidthsToAdjust;

    // The own row lets go of them afterwards.
    Engine::Routine MapObjectWidthToCanvasWidth();
    void TurnOffLayoutGroup();
};

ENUMERATION(MessageHolderSizes, ExtraLarge, Large, Medium, Small, XSmall)

// A box with a title, in one of five heights.
class MessageHolderManager final : public Engine::Component {
public:
    Ref<Engine::Label> title;
    Ref<Engine::LayoutElement> layoutElement;
    Ref<SceneObject> boxHolder;

    void SetTitle(const std::string& text) { title->text = text; }
    void SetPreferredHeight(float height) { layoutElement->preferred.y = height; }
    void SetMessageHolderSize(MessageHolderSizes size);
};

class ChangeTextSize final : public Engine::Component {
public:
    Ref<Engine::Label> textObject;
    int textSize = 32;

protected:
    void OnStart() override { textObject->fontSize = static_cast<float>(textSize); }
};

// Lays the list of a drop-down across the lower edge of its parent.
class DropdownHelper final : public Engine::Component {
protected:
    void OnStart() override;
};

// Moves the picture of a background along with an object.
class BackgroundScrollerScript final : public Engine::Component {
public:
    Ref<SceneObject> objectToMatch;
    float scrollSpeed = 0; // widths of the picture for each unit of the way

    void ScrollBackground();
};

} // namespace Quillo::UI
