#include "app/widgets/ResponseCounter.h"

#include <gtest/gtest.h>

#include "support/FailureOf.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using UI::ResponseCounterController;

TEST(ResponseCounter, DotsShowAnswersWhenTheGameSaysSo) {
    Stage stage(R"({"objects": [
        {"name": "one", "Image": {}, "ResponseCounterDotView": {"image": ".", "noResponse": "#000000"}},
        {"name": "two", "Image": {}, "ResponseCounterDotView": {"image": ".", "noResponse": "#000000"}},
        {"name": "row", "ResponseCounterController": {"dots": ["one", "two"]}}]})");
    auto& counter = stage.Get<ResponseCounterController>();
    const auto shown = [&] {
        std::string colours;
        for (const char* dot : {"one", "two"}) {
            const Colour colour = stage.Get<Image>(dot).colour;
            colours += colour == Colors::Green     ? "+"
                       : colour == Colors::Yellow  ? "-"
                       : colour == Colour{0, 0, 0} ? "."
                                                   : "?";
        }
        return colours;
    };
    EXPECT_EQ(shown(), "??");
    counter.Init();
    EXPECT_EQ(shown(), "..");

    EXPECT_FALSE(counter.NextIsWritten());
    counter.SetNext(1);
    EXPECT_TRUE(counter.NextIsWritten());
    counter.SetNext(2);
    EXPECT_EQ(shown(), "..") << "written, but not shown yet";
    counter.ShowNextAndUpdate();
    EXPECT_EQ(shown(), "+.");
    EXPECT_EQ(FailureOf([&] { counter.SetNext(3); }), "Not a valid status: 3");
    counter.SetNext(1);
    counter.ShowNextAndUpdate();
    EXPECT_EQ(shown(), "+-");

    EXPECT_THROW(counter.ShowNextAndUpdate(), std::out_of_range);
    EXPECT_EQ(FailureOf([&] { counter.SetNext(1); }), "Not a valid responses index: 2 - only 0 to 1");
    EXPECT_EQ(FailureOf([&] { counter.NextIsWritten(); }), "No response with index: 2 - only 0 to 1");
    EXPECT_EQ(FailureOf([&] { stage.Get<UI::ResponseCounterDotView>("one").Set(3); }), "status is not supported: 3");
    counter.Create();
    EXPECT_FALSE(counter.NextIsWritten());
}

TEST(ResponseCounter, NeedsDots) {
    Stage stage(R"({"objects": [{"name": "row", "ResponseCounterController": {}}]})");
    auto& counter = stage.Get<ResponseCounterController>();
    counter.Init();
    EXPECT_EQ(FailureOf([&] { counter.SetNext(1); }), "Cannot initalize with no responses");
    EXPECT_THROW(counter.ShowNextAndUpdate(), std::out_of_range);
}

} // namespace
} // namespace Quillo
