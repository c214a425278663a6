/*
 * Checks how units reach the listeners of the service, both from a flat list with one unit per
 * interaction and from a list already grouped by interaction.
 */
#include "app/log/LessonActionsService.h"

#include <gtest/gtest.h>

namespace Quillo::Services {
namespace {

const Unit dog = Noun(Nouns::Dog);
const Unit big = Adjective(Adjectives::Big);
const Interactions taps{TapInteraction{1}, TapInteraction{2}};

TEST(LessonActionsService, TellsTheUnitsOfEachInteraction) {
    LessonActionsService actions;
    actions.MappedUnits(Units{dog}, taps);

    std::vector<Units> heard;
    const auto connection = actions.OnMappedUnits.Connect([&](const std::vector<Units>& units, const Interactions& at) {
        heard = units;
        // Compares addresses, as listeners must get the caller's own object and not a copy.
        EXPECT_EQ(&at, &taps);
    });
    actions.MappedUnits(Units{dog, Unit()}, taps);
    EXPECT_EQ(heard, (std::vector<Units>{{dog}, {Unit()}}));
    // An empty unit inside a group is left out, while the flat call above keeps it as a group of
    // one.
    actions.MappedUnits(std::vector<Units>{{big, dog}, {Unit(), dog}}, taps);
    EXPECT_EQ(heard, (std::vector<Units>{{big, dog}, {dog}}));
}

} // namespace
} // namespace Quillo::Services
