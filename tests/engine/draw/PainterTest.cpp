#include <cmath>
#include <fstream>

#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "support/Screen.h"

using namespace Engine;

namespace {

constexpr Colour white;

// Red with a blue upper right quarter.
std::filesystem::path MakeFlag(const std::string& name) {
    const auto path = std::filesystem::path(testing::TempDir()) / name;
    if (path.extension() == ".svg") {
        std::ofstream(path) << R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20">
            <rect width="40" height="20" fill="#f00"/><rect x="20" width="20" height="10" fill="#00f"/></svg>)";
        return path;
    }
    Pixels flag(40, 20);
    for (int y = 0; y < 20; ++y) {
        for (int x = 0; x < 40; ++x) {
            const bool isBlue = x >= 20 && y < 10;
            const std::uint8_t colour[4] = {std::uint8_t(isBlue ? 0 : 255), 0, std::uint8_t(isBlue ? 255 : 0), 255};
            std::copy_n(colour, 4, flag.Row(y) + 4 * x);
        }
    }
    flag.SavePng(path);
    return path;
}

TEST(Painter, ShowsPicturesWhereTheyAreAndAsTheyAre) {
    Window& window = HiddenWindow();
    for (const char* file : {"flag.png", "flag.svg"}) {
        SCOPED_TRACE(file);
        Sprite flag(MakeFlag(file));
        EXPECT_EQ(flag.Size(), glm::vec2(40, 20));

        Painter& painter = window.Begin(white);
        const Rect area{{0, 0}, {40, 20}};
        const Placement upright{{1, 0}, {0, 1}, {10, 10}}, enlarged{{4, 0}, {0, 4}, {100, 100}};
        const Placement turnedLeft{{0, 1}, {-1, 0}, {330, 10}}, mirrored{{-1, 0}, {0, 1}, {390, 10}};
        painter.Draw(flag, upright, area);
        painter.Draw(flag, enlarged, area, {.corner = 10});
        painter.Draw(flag, turnedLeft, area);
        painter.Draw(flag, mirrored, area, {.tint = {1, 1, 1, 0.2f}});
        const Pixels shown = window.TakePicture();

        const std::pair<glm::ivec2, const char*> expected[] = {
            {{12, 12}, "#ff0000"},   {{47, 27}, "#0000ff"},   {{12, 27}, "#ff0000"},   {{52, 32}, "#ffffff"},
            {{101, 101}, "#ffffff"}, {{140, 101}, "#ff0000"}, {{255, 150}, "#0000ff"}, {{258, 178}, "#ffffff"},
            {{312, 47}, "#0000ff"},  {{328, 47}, "#ff0000"},  {{312, 12}, "#ff0000"},  {{352, 27}, "#ccccff"},
            {{388, 27}, "#ffcccc"},
        };
        for (const auto& [point, colour] : expected) {
            EXPECT_EQ(ColourAt(shown, point), colour) << point.x << ", " << point.y;
        }
    }
}

TEST(Painter, ShowsSomethingElseForAPictureThatCantBeRead) {
    std::vector<std::string> lines;
    const Log::Listener listener([&](Log::Level, std::string_view line) { lines.emplace_back(line); });
    const auto broken = std::filesystem::path(testing::TempDir()) / "broken.png";
    std::ofstream(broken) << "no picture";

    Window& window = HiddenWindow();
    Sprite picture(broken);
    struct : Object {
        std::string Describe() const override { return "Cat"; }
    } cat;
    for (int frame = 0; frame < 3; ++frame) {
        Painter& painter = window.Begin(white);
        painter.subject = &cat;
        painter.Draw(picture, {}, {{0, 0}, glm::vec2(50 + 40 * frame)});
        EXPECT_NE(ColourAt(window.TakePicture(), {25, 25}), "#ffffff");
    }
    EXPECT_THAT(lines,
                testing::ElementsAre(testing::AllOf(testing::HasSubstr("broken.png"), testing::HasSubstr("Cat"))));
}

// Made when the test says so.
class SlowPicture : public Picture {
public:
    mutable std::vector<float> scales; // asked for

    glm::vec2 Size() const override { return {100, 100}; }
    std::future<Pixels> Make(float scale) const override {
        scales.push_back(scale);
        next = {};
        return next.get_future();
    }
    void Finish(std::uint8_t green) const {
        Pixels pixel(1, 1);
        pixel.bytes = {0, green, 0, 255};
        next.set_value(std::move(pixel));
    }

private:
    mutable std::promise<Pixels> next;
};

TEST(Painter, ShowsWhatItHasWhilePicturesAreMade) {
    Window& window = HiddenWindow();
    SlowPicture picture;
    const auto draw = [&](float size) {
        Painter& painter = window.Begin(white);
        painter.waitsForPictures = false;
        painter.Draw(picture, {}, {{0, 0}, glm::vec2(size)});
        const std::string colour = painter.HasLeftOutPictures() ? "nothing" : ColourAt(window.TakePicture(), {50, 50});
        window.Show();
        return colour;
    };
    EXPECT_EQ(draw(100), "nothing");
    EXPECT_EQ(draw(110), "nothing");
    picture.Finish(255);
    EXPECT_EQ(draw(119), "#00ff00"); // with some room to grow
    EXPECT_EQ(picture.scales.size(), 1);

    EXPECT_EQ(draw(1e6), "#00ff00");
    picture.Finish(0);
    EXPECT_EQ(draw(1e6), "#000000");
    EXPECT_EQ(draw(1e7), "#000000");
    EXPECT_EQ(picture.scales.size(), 2);
    EXPECT_NEAR(picture.scales.back(), 2 * std::sqrt(400 * 300) / 100, 0.01); // four times the screen's pixels
}

TEST(Painter, TakesRoundedShapesOfAnySize) {
    Window& window = HiddenWindow();
    const Rect large{glm::vec2(-1e9f), glm::vec2(1e9f)};
    window.Begin(white).Fill({{1e30f, 0}, {0, 1e30f}}, large, {.corner = 1e9f});
    EXPECT_EQ(ColourAt(window.TakePicture(), {200, 150}), "#ffffff");
}

} // namespace
