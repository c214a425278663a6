#include "engine/draw/TextPicture.h"

#include <cmath>
#include <set>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

float WidthOf(std::string_view text) { return TextPicture(text, {.size = 20}).Size().x; }

int CountLines(std::string_view text, float width, const std::string& language = "") {
    const float line = TextPicture("", {.size = 20}).Size().y;
    const float whole = TextPicture(text, {.size = 20, .width = width, .language = language}).Size().y;
    return static_cast<int>(std::lround(whole / line));
}

TEST(TextPicture, IsMeasuredAtOnce) {
    EXPECT_GT(WidthOf("A longer text"), 2 * WidthOf("A lon"));
    EXPECT_GT(WidthOf("<b>bold</b>"), WidthOf("bold"));
    EXPECT_EQ(WidthOf("<b></b>bold"), WidthOf("bold"));
    EXPECT_EQ(WidthOf("Mia🦄"), WidthOf("Mia")) << "no font has such a letter";
    EXPECT_FLOAT_EQ(TextPicture("size", {.size = 40}).Size().x, 2 * WidthOf("size"));
    // Without places to break it is measured in one go.
    EXPECT_NEAR(WidthOf("to go out and do as we do"),
                WidthOf("to\u00a0go\u00a0out\u00a0and\u00a0do\u00a0as\u00a0we\u00a0do"), 0.3)
        << "the end of a long line would be cut off";
}

TEST(TextPicture, BreaksLinesAsTheScriptAsks) {
    const std::string twoWords = "first second";
    EXPECT_EQ(CountLines(twoWords, 0), 1);
    EXPECT_EQ(CountLines(twoWords, WidthOf(twoWords)), 1);
    EXPECT_EQ(CountLines(twoWords, WidthOf(twoWords) - 1), 2);
    EXPECT_EQ(CountLines("a\n\nb", 0), 3);
    // Letters of 20: four fit, but a full stop never begins a line, so the letter before it goes with it.
    EXPECT_EQ(CountLines("一二三四五六七八", 85), 2);
    EXPECT_EQ(CountLines("다시 해보세요", 85), 2);
    for (const std::string mark : {"。", "?", "!", ",", ":"}) {
        const TextPicture marked("一二三四" + mark, {.size = 20, .width = 81});
        EXPECT_NEAR(marked.Size().x, 60, 1) << mark;
    }
}

TEST(TextPicture, DrawsLettersOfManyScripts) {
    const auto draw = [](std::string_view text, const std::string& language) {
        return TextPicture(text, {.size = 20, .language = language}).Make(2).get().bytes;
    };
    const auto nothing = draw("  ", "");
    std::set<std::vector<std::uint8_t>> different{nothing};
    for (const char* language : {"ja", "zh-Hans", "zh-Hant"}) different.insert(draw("骨直", language));
    for (const char* text : {"ß", "<b>ß</b>", "猫", "고", "ね"}) different.insert(draw(text, "ja"));
    EXPECT_EQ(different.size(), 9u); // also of letters that stand in no font, which would all look alike
}

} // namespace
