/*
 * Checks an enumeration macro whose members can be listed in order, named and parsed back from
 * text. Only the enumeration marked with WRITTEN_BY_NAME satisfies the matching concept, which is
 * checked at compile time.
 */
#include "engine/base/Enumeration.h"

#include <gtest/gtest.h>

namespace {

// Values count on from the last explicit one: Green is 4 and or_ is 5, and after Warm at -2 comes
// Cold at -1. The underscore avoids the C++ keyword and is dropped from the name.
ENUMERATION(Colours, Red, Blue = 3, Green, or_, Warm = -2, /* never sold */ Cold, )
ENUMERATION(Sizes, Small, Large)
WRITTEN_BY_NAME(Sizes)

using namespace Engine;

TEST(Enumeration, MembersKnowTheirNamesAndValues) {
    const struct {
        Colours value;
        int number;
        const char* name;
    } members[] = {{Colours::Red, 0, "Red"}, {Colours::Blue, 3, "Blue"},  {Colours::Green, 4, "Green"},
                   {Colours::or_, 5, "or"},  {Colours::Warm, -2, "Warm"}, {Colours::Cold, -1, "Cold"}};

    ASSERT_EQ(ValuesOf<Colours>().size(), std::size(members));
    for (std::size_t i = 0; i < std::size(members); ++i) {
        SCOPED_TRACE(members[i].name);
        EXPECT_EQ(ValuesOf<Colours>()[i], members[i].value);
        EXPECT_EQ(static_cast<int>(members[i].value), members[i].number);
        EXPECT_EQ(NameOf(members[i].value), members[i].name);
        EXPECT_EQ(Parse<Colours>(members[i].name), members[i].value);
    }
}

TEST(Enumeration, WhatIsNoMemberHasNoNameAndNoValue) {
    // 1 lies in the gap between Red and Blue.
    EXPECT_EQ(NameOf(static_cast<Colours>(1)), "");
    for (const char* text : {"", "red", "Red ", "or_", "3", "Red, Blue"})
        EXPECT_EQ(Parse<Colours>(text), std::nullopt) << text;
}

static_assert(EnumerationWrittenByName<Sizes> && !EnumerationWrittenByName<Colours>);
static_assert(NameOf(Sizes::Large) == "Large");

} // namespace
