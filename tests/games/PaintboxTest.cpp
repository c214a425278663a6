/*
 * Builds a scene in place, with two swatches made from one template, and drives the swatches role
 * directly without a game around it. Options are offered, replaced, picked from and at last
 * offered in too great a number. After each of the first three steps the test reads which objects
 * are active.
 */
#include <gtest/gtest.h>

#include "animation/acting/Roles.h"
#include "support/FailureOf.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

TEST(PaintboxSwatches, OfferAHoopForEachAnswerAndKeepTheChosenOne) {
    // Each "with" fills in {colour}, so the two instances are called "Left hoop" and "Right hoop",
    // the names that "swatches" lists.
    Stage stage(R"({
        "templates": { "hoop": {
            "name": "{colour} hoop", "RoundedImage": {},
            "HoopQuilloActor": { "border": ".", "contentImage": "Content", "quilloParent": "Slot" },
            "children": [{ "name": "Content", "Image": {} }, { "name": "Slot", "Rectangle": {} }] } },
        "objects": [
            { "name": "Paints", "AtomicUnitAssetManager": {}, "QuilloAssetManager": { "redInteraction": "Red" },
              "PaintboxSwatchesActor": { "swatches": ["Left hoop", "Right hoop"], "quillos": "Paints",
                                         "unitAssets": "Paints", "maskFadeController": "Shade" } },
            { "template": "hoop", "with": { "colour": "Left" } }, { "template": "hoop", "with": { "colour": "Right" } },
            { "name": "Red", "Rectangle": {} }, { "name": "Shade", "active": false, "MaskFadeController": {} }
        ] })");
    auto& swatches = stage.Get<SwatchesRole>();
    const Interaction red = QuilloInteraction{{}, QuilloColors::Red};
    const Interaction blue = QuilloInteraction{{}, QuilloColors::Blue};
    const auto shown = [&] {
        std::string names;
        for (const char* name : {"Shade", "Left hoop", "Right hoop"}) {
            if (stage[name].IsActive()) names += std::string(name) + ", ";
        }
        return names;
    };
    const Unit dog = Noun(Nouns::Dog);

    // With one option for two swatches, the first in the list takes it and the other stays hidden.
    swatches.UpdateOptions({red}, {dog});
    EXPECT_EQ(shown(), "Shade, Left hoop, ");
    swatches.UpdateOptions({blue, red}, {dog, dog});
    EXPECT_EQ(shown(), "Shade, Left hoop, Right hoop, ");
    swatches.PickOption(red, dog);
    // Red came second in the last offer, so the right hoop is its own; the shade leaves with the
    // left one.
    EXPECT_EQ(shown(), "Right hoop, ");
    EXPECT_EQ(FailureOf([&] { swatches.UpdateOptions({red, blue, red}, {dog, dog, dog}); }),
              "Not enough swatches to represent interactions. Swatches count: 2 vs. Interactions count: 3");
}

} // namespace
} // namespace Quillo::Games
