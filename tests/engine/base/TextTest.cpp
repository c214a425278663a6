/*
 * Checks the helpers for UTF-8 text: filling numbered places, changing case in several scripts,
 * dropping punctuation and splitting at a separator.
 */
#include "engine/base/Text.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

TEST(Text, PlacesAreFilledInOnePass) {
    // The first argument contains a place itself, which stays as it is because inserted text is
    // not searched again.
    EXPECT_EQ(Fill("({1}) {0}, {1}", "{1} is no place here", 404), "(404) {1} is no place here, 404");
    EXPECT_EQ(Fill("{name} {2} { {", "x"), "{name} {2} { {");
}

TEST(Text, CaseFollowsTheScript) {
    const struct {
        const char* lower;
        const char* upper;
    } texts[] = {{"el niño juega", "EL NIÑO JUEGA"},
                 {"żółć, říjen", "ŻÓŁĆ, ŘÍJEN"},
                 {"μήλο", "ΜΉΛΟ"},
                 {"ёлка їжак", "ЁЛКА ЇЖАК"},
                 {"りんご 苹果 사과", "りんご 苹果 사과"}};
    for (const auto& text : texts) {
        EXPECT_EQ(UpperCase(text.lower), text.upper);
        EXPECT_EQ(LowerCase(text.upper), text.lower);
    }
    EXPECT_EQ(UpperCase("caf\xc3"), "CAF\xc3") << "half a character at the end stays";
}

TEST(Text, PunctuationGoesAndSymbolsStay) {
    // The plus and the euro sign count as symbols; the underscore and the hyphen count as
    // punctuation.
    EXPECT_EQ(WithoutPunctuation("Bo’s “Pad”, v2+ (€_-)。¿!"), "Bos Pad v2+ €");
}

TEST(Text, SplittingKeepsEmptyPiecesAndSpaces) {
    // The two commas at the end give two empty pieces, and an empty text still gives one piece.
    EXPECT_EQ(Split("cat, dog,,", ','), (std::vector<std::string>{"cat", " dog", "", ""}));
    EXPECT_EQ(Split("", ','), std::vector<std::string>{""});
}

} // namespace
