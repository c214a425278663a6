/*
 * Checks blocks that change labels, rectangles, images and cameras, by running six of them in a
 * row on one small scene and looking at the end result.
 */
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/Rectangle.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "texts/Intl.h"

namespace Quillo::Zorbel {
namespace {

TEST(DisplayBlocks, ChangeTheInterfaceAndTheView) {
    ActivityStage stage;
    stage.Load(R"({"objects": [
        {"name": "Screen", "Rectangle": {"size": [800, 400]}, "children": [
            {"name": "Button", "Rectangle": {"size": [50, 20]}, "Image": {"colour": "#ff0000"},
             "children": [{"name": "Text", "Rectangle": {}, "Label": {"text": "?"}}]}]},
        {"name": "Near", "Camera": {"size": 2}}, {"name": "Far", "Camera": {"size": 8}},
        {"name": "Blocks", "children": [
            {"name": "1", "SetTextBlock": {"text": "Text", "stringId": "ButtonDone"}},
            {"name": "2", "SetTextBlock": {"text": "Text", "stringId": "NoSuchText"}},
            {"name": "3", "SetRectTransformBlock": {"rectTransform": "Button", "size": [90, 30], "anchorMax": [1, 1]}},
            {"name": "4", "UpdateImageColor": {"changeColourProperties": [{"image": "Button", "newAlpha": 0.5}]}},
            {"name": "5", "SetCameraSize": {"cameraToSet": "Near", "cameraToMatchSizeOf": "Far", "setToManualSize": 3}},
            {"name": "6", "DestroyComponent": {"component": "Far.Camera"}}]}]})");
    // The order matters twice. Block 2 writes to the same label as block 1, and its unknown text
    // must leave the earlier one standing. Block 5 reads the size of the far camera before block 6
    // destroys it.
    for (const auto& block : stage["Blocks"].GetBelow<CommandBlock>()) block->Run();
    stage.Frame();
    EXPECT_EQ(stage.Get<Engine::Label>("Text").text, Intl::Strings().ButtonDone);
    const auto& rectangle = stage.Get<Engine::Rectangle>("Button");
    EXPECT_EQ(rectangle.size, glm::vec2(90, 30));
    // The block names no lower anchor, so it keeps its value while the upper one changes.
    EXPECT_EQ(rectangle.lowerAnchor, glm::vec2(0.5f));
    EXPECT_EQ(rectangle.upperAnchor, glm::vec2(1));
    // Just the alpha is new; the red of the image stays.
    EXPECT_EQ(stage.Get<Engine::Image>("Button").colour, (Engine::Colour{1, 0, 0, 0.5f}));
    // The camera to match wins over the manual size: 8, not 3.
    EXPECT_EQ(stage.Get<Engine::Camera>("Near").size, 8);
    EXPECT_FALSE(stage["Far"].Get<Engine::Camera>());
}

} // namespace
} // namespace Quillo::Zorbel
