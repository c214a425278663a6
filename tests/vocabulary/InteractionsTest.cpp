/*
 * Checks that interactions of different kinds can be compared and described through one common
 * type. Equality needs the same kind and the same values, and an interaction that holds nothing
 * has hash 0 and empty texts.
 */
#include "vocabulary/Interactions.h"

#include <gtest/gtest.h>

namespace Quillo {
namespace {

TEST(Interactions, AreTheSameWhenKindAndValuesAre) {
    const Interaction all[] = {{},
                               TapInteraction{0},
                               TapInteraction{3},
                               DropInteraction{1, 0},
                               DropInteraction{0, 1},
                               QuilloInteraction{QuilloEvents::Found, QuilloColors::Blue},
                               QuilloInteraction{QuilloEvents::Lost, QuilloColors::Blue}};
    for (const Interaction& one : all) {
        // Each entry may equal only itself, so the list must not hold duplicates. It has pairs
        // that differ in one respect, such as swapped ids or another event with the same colour.
        for (const Interaction& other : all) EXPECT_EQ(one == other, &one == &other) << one.Text() << other.Text();
    }
}

TEST(Interactions, DescribeThemselvesForLogs) {
    const struct {
        Interaction interaction;
        int hash;
        const char* debug;
        const char* type;
        const char* text;
    } cases[] = {
        {TapInteraction{3}, 103, "Tap Interaction: 3", "Tap", "TapId: 3"},
        {DropInteraction{99, 7}, 9907, "Drag Id: 99, Drop Id: 7", "Drop", "Quillo.Interactions.Drop.DropInteraction"},
        {QuilloInteraction{QuilloEvents::Found, QuilloColors::Green}, 3, "Cube Interaction: Green", "Cube",
         "Type: Found Color: Green"},
        {{}, 0, "", "", ""},
    };
    // The hash of a drop is 99 * 100 + 7 = 9907. Its Text shows no ids; those are in DebugString.
    for (const auto& [interaction, hash, debug, type, text] : cases) {
        EXPECT_EQ(interaction.HashCode(), hash);
        EXPECT_EQ(interaction.DebugString(), debug);
        EXPECT_EQ(interaction.DebugInteractionType(), type);
        EXPECT_EQ(interaction.Text(), text);
    }
    // The drag id 99 above still has a hash, but 100 is out of range and throws.
    EXPECT_THROW(Interaction(DropInteraction{100, 0}).HashCode(), std::out_of_range);
}

} // namespace
} // namespace Quillo
