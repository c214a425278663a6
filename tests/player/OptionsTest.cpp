#include "player/Options.h"

#include <gmock/gmock.h>

#include "support/FailureOf.h"

namespace Player {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(Options, AreReadInAnyOrder) {
    const Options none = ReadOptions({});
    EXPECT_FALSE(none.headless);
    EXPECT_EQ(none.record, "");

    const Options options = ReadOptions({"--answers", "wrong,wait,right", "-", "--headless", "--at", "2.5", "--repeat",
                                         "100", "--size", "844x390", "--seed", "4000000000"});
    EXPECT_TRUE(options.headless);
    EXPECT_EQ(options.record, "-");
    EXPECT_THAT(options.answers, ElementsAre(Answers::wrong, Answers::wait, Answers::right));
    EXPECT_EQ(options.at, 2.5);
    EXPECT_EQ(options.repeat, 100);
    EXPECT_EQ(options.size, glm::ivec2(844, 390));
    EXPECT_EQ(options.seed, 4000000000);
}

TEST(Options, SayWhatToDoAboutAMistake) {
    const std::pair<std::vector<std::string>, const char*> cases[]{
        {{"--headles"}, "There is no option --headles; did you mean \"--headless\"?"},
        {{"--at"}, "--at needs a value: --at SECONDS"},
        {{"--at", "soon"}, "--at needs a number of seconds, not \"soon\""},
        {{"--repeat", "0"}, "--repeat needs a number from 1 on, not \"0\""},
        {{"--repeat", "2x"}, "not \"2x\""},
        {{"--seed", "-1"}, "not \"-1\""},
        {{"--size", "800"}, "such as 844x390, not \"800\""},
        {{"--answers", "right,,left"},
         "--answers knows right, wrong, wait, pause, skip, reset, quit, clumsy, but not \"\""},
        {{"one.json", "two.json"}, "Give one launch record only"},
    };
    for (const auto& [arguments, text] : cases) {
        EXPECT_THAT(FailureOf([&] { ReadOptions(arguments); }), HasSubstr(text));
    }
}

} // namespace
} // namespace Player
