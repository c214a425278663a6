/*
 * Checks that JSON text survives reading and writing unchanged, that a damaged letter costs only
 * itself, and that broken input is refused with its place. FailureOf turns either outcome into a
 * text, so a wrongly accepted input shows up in the comparison.
 */
#include "engine/base/Json.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

using namespace Engine;

std::string FailureOf(std::string_view text) {
    try {
        return "parsed as " + Json::Parse(text).Write();
    } catch (const JsonError& error) {
        return error.what();
    }
}

TEST(Json, IsWrittenAsItWasRead) {
    // The big number is 2 to the power of 53 plus 1, which a double cannot hold. Members keep
    // their order, b before a.
    const char* text = R"({"b":[1,-2.5,"é\"\n",true,null],"a":{"empty":[],"none":{}},"big":9007199254740993})";
    const Json json = Json::Parse(text);
    EXPECT_EQ(json.Write(), text);
    EXPECT_EQ(json["b"][1], -2.5);
    EXPECT_EQ(json["nothing"][7]["here"], Json());
}

TEST(Json, HalfALetterDoesNotCostTheWholeText) {
    const std::pair<const char*, const char*> cases[] = {
        {R"("Zo\uD83E")", "Zo"},       {R"("\udd8a\n")", "\n"},           {R"("\ud83e\uDD8A")", "🦊"},
        {R"("\\ud83e")", R"(\ud83e)"}, {R"("\ud83e\ud83e\udd8a")", "🦊"},
    };
    for (const auto& [text, read] : cases) EXPECT_EQ(Json::Parse(text), Json(read)) << text;
}

TEST(Json, NumbersAreWrittenAsShortAsTheirPrecisionAllows) {
    // 0.1f must not be widened to a double first, which would print as 0.10000000149011612.
    EXPECT_EQ(Json(Json::List{0.1f, 0.1, 87.0f, 1e-7f, 1.1872045e20f, NAN}).Write(),
              "[0.1,0.1,87.0,1e-07,1.1872045e+20,null]");
}

TEST(Json, BrokenInputIsRefusedWithItsPlace) {
    EXPECT_EQ(FailureOf("{\"a\":\n  }").substr(0, 17), "line 2, column 3:");
    EXPECT_EQ(FailureOf("\"caf\xe9\"").substr(0, 17), "line 1, column 6:");
    EXPECT_EQ(FailureOf("[1e999]"), "line 1, column 6: number overflow parsing '1e999'");
    EXPECT_EQ(FailureOf(std::string(1'000'000, '[')), "more than 500 levels deep");
    EXPECT_EQ(Json("caf\xe9").Write(), "\"caf\xef\xbf\xbd\"") << "a broken text must not cost the whole record";
}

} // namespace
