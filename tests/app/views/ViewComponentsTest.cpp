/*
 * Drives a carousel, a sticker wall and a directory menu through taps and direct calls, then
 * compares what is on the stage with short strings or lists. The two fixtures install the app
 * before they load their scene and let it settle for a moment. Their helpers Shown and Lit turn
 * the state of the scene into text, so that one comparison covers arrows, slides and dots, or the
 * stickers that are lit. The last test renders many scenes one after the other, each on a new
 * Stage.
 */
#include <gmock/gmock.h>

#include "app/Installers.h"
#include "app/views/Carousel.h"
#include "app/views/DirectoryMenu.h"
#include "app/views/Stickerwall.h"
#include "support/Screen.h"
#include "support/Stage.h"

namespace Quillo::ViewComponents {
namespace {

using namespace Engine;
using testing::ElementsAre;

class CarouselTest : public testing::Test {
protected:
    CarouselTest() {
        Installers::InstallApp(stage.world);
        stage.Load("carousel");
        // A copy, taken so that Shown knows the colour of the current dot and tests can alter the
        // configuration before they build from it.
        config = stage.Get<Carousel::CarouselRunner>().config;
        stage.Play(0.1);
    }

    // The slide in the middle, between the arrows, and its dot: "< cat > .o."
    std::string Shown() {
        std::string text = stage["Left"].IsActiveInScene() ? "< " : "";
        for (const char* word : {"apple", "cat", "ball"}) {
            // Less than one unit from the centre counts as the middle, as a slide's position need
            // not be exactly 0. If two slides were there at once, both words would appear and the
            // comparison would fail.
            const bool isInMiddle = std::abs(stage[word].transform.Position().x) < 1;
            if (isInMiddle && stage[word].IsActiveInScene()) text += word;
        }
        if (stage["Right"].IsActiveInScene()) text += " >";
        text += " ";
        for (const auto& dot : stage["Dots"].Children()) {
            text += dot->Get<Image>()->colour == config.onProgressColor ? "o" : ".";
        }
        return text;
    }

    Stage stage;
    Carousel::CarouselConfig config;
};

TEST_F(CarouselTest, TheArrowsLeadFromSlideToSlide) {
    EXPECT_EQ(Shown(), "apple > o..");
    stage.Tap("Right");
    EXPECT_EQ(Shown(), "< cat > .o.");
    stage.Tap("Right");
    EXPECT_EQ(Shown(), "< ball ..o");
    auto& carousel = stage.Get<Carousel::CarouselController>();
    carousel.Next();
    // Next on the last slide changes nothing.
    EXPECT_EQ(Shown(), "< ball ..o");
    stage.Tap("Left");
    EXPECT_EQ(Shown(), "< cat > .o.");
    carousel.SetToSlide(7);
    // With slide 7 of 3 no word is in the middle and no dot is lit, but the left arrow is there.
    // The two spaces are the one after the arrow and the one before the dots.
    EXPECT_EQ(Shown(), "<  ...") << "what is beyond the slides is not checked";
}

TEST_F(CarouselTest, ShowsWhatItsConfigurationSays) {
    using enum Carousel::ArrowBehaviours;
    const Ref<SceneObject> apple = &stage["apple"], cat = &stage["cat"];
    // One row per configuration. A single slide gets neither dots nor arrows, even with hasDots
    // set, and AlwaysShow keeps the left arrow on the first slide.
    const struct {
        std::vector<Ref<SceneObject>> content;
        Carousel::ArrowBehaviours arrows;
        bool hasDots;
        const char* shown;
    } cases[]{
        {{cat, apple}, AlwaysShow, true, "< cat > o."},
        {{apple, cat}, Hide, true, "apple o."},
        {{apple, cat}, ShowIfSlideExists, false, "apple > "},
        {{cat}, ShowIfSlideExists, true, "cat "},
        {{}, AlwaysShow, true, "cat "}, // what was there stays
    };
    auto& carousel = stage.Get<Carousel::CarouselController>();
    for (const auto& [content, arrows, hasDots, shown] : cases) {
        // Moves off the first slide where there is another one, so that the expected text also
        // proves that building starts again at the first.
        carousel.Next();
        config.content = content;
        config.leftArrow = config.rightArrow = arrows;
        config.showProgressHolder = hasDots;
        EXPECT_THAT(carousel.Build(config), ElementsAre(&stage["Carousel"]));
        // Build hands back what it has built still inactive; whoever calls it has to switch it on,
        // and the frame lets the layout follow before Shown reads it.
        EXPECT_FALSE(stage["Carousel"].IsActive());
        stage["Carousel"].SetActive(true);
        stage.Frame();
        EXPECT_EQ(Shown(), shown);
    }
}

class StickerwallTest : public testing::Test {
protected:
    StickerwallTest() {
        Installers::InstallApp(stage.world);
        stage.Load("stickers");
        stage.Play(0.5);
    }

    Stickerwall::StickerwallController& Wall() { return stage.Get<Stickerwall::StickerwallController>(); }

    // The ids of the lit stickers in a row without separators. A sticker is lit when its outline
    // differs from the inactive colour of the first configured sticker, so the stickers must share
    // that colour, and the configuration must not be empty while sticker views exist.
    std::string Lit() {
        std::string ids;
        for (const auto& sticker : stage.world.FindAll<Stickerwall::StickerwallStickerView>()) {
            if (sticker->stickerOutline->colour != Wall().config.stickers[0].inactiveOutline)
                ids += std::to_string(sticker->Id());
        }
        return ids;
    }

    Stage stage;
};

TEST_F(StickerwallTest, OneStickerAtATimeIsHeard) {
    stage.Tap("A3");
    EXPECT_EQ(Lit(), "3");
    EXPECT_THAT(stage.Playing(), ElementsAre("ball"));
    stage.Play(0.3);
    // Tapped while the first sound may still run: the new sticker takes over both the light and
    // the sound.
    stage.Tap("B1");
    EXPECT_EQ(Lit(), "5");
    EXPECT_THAT(stage.Playing(), ElementsAre("fish"));

    const double length = stage.Get<AudioSource>("B1").clip->Length();
    // Stops 0.2 seconds before the end of B1's sound; the 0.3 seconds played below then lead 0.1
    // past it, and the light goes out.
    stage.Play(length - 0.2);
    EXPECT_EQ(Lit(), "5") << "the end of the third one's sound would have come by now";
    stage.Play(0.3);
    EXPECT_EQ(Lit(), "");
}

TEST_F(StickerwallTest, HasAsManyPagesAsTheStickersNeed) {
    // Loads a wall with count copies of the first configured sticker, numbered from 0, and returns
    // how many stickers each page holds. With a count of 0 the loop never reads stickers[0].
    const auto build = [&](std::size_t count) {
        Stickerwall::StickerwallConfig config;
        for (std::size_t i = 0; i < count; ++i) {
            config.stickers.push_back(Wall().config.stickers[0]);
            config.stickers.back().id = static_cast<int>(i);
        }
        const auto pages = Wall().Load(config);
        stage.Play(0.1);
        std::vector<std::size_t> stickers;
        for (const auto& page : pages) {
            stickers.push_back(page->object->GetBelow<Stickerwall::StickerwallStickerView>().size());
        }
        return stickers;
    };
    // A page takes up to eight stickers: 20 = 8 + 8 + 4.
    EXPECT_THAT(build(20), ElementsAre(8, 8, 4));
    EXPECT_TRUE(stage["Right"].IsActiveInScene()) << "the child can turn the page";
    const Ref<Stickerwall::StickerwallStickerView> last =
        stage.world.FindAll<Stickerwall::StickerwallStickerView>().back();
    Wall().Play(last);
    EXPECT_EQ(Lit(), "19");
    EXPECT_THAT(build(3), ElementsAre(3));
    // Loading again destroys the earlier stickers, so the reference to one of them has become
    // empty.
    EXPECT_FALSE(last);
    EXPECT_FALSE(stage["Right"].IsActiveInScene());
    EXPECT_EQ(stage.world.FindAll<Stickerwall::StickerwallView>().size(), 1u);
    // No stickers means no pages, not one empty page.
    EXPECT_THAT(build(0), ElementsAre());
}

TEST(DirectoryMenu, EntriesDoWhatTheyAreFor) {
    Stage stage("menu");
    stage.Play(0.1);
    const auto entries = stage["Entries"].Children();
    ASSERT_EQ(entries.size(), 3u);
    EXPECT_EQ(entries[1]->Get<DirectoryMenu::DirectoryView>()->textView->text, "Dog");
    // The centre of the row lies on the second of three entries, Dog.
    stage.Tap(stage.OnScreen("Entries")); // the middle one
    EXPECT_TRUE(stage["dog"].IsActive());
    EXPECT_FALSE(stage["cat"].IsActive());

    auto& menu = stage.Get<DirectoryMenu::DirectoryMenuController>();
    menu.config.directories.resize(1);
    // Loading replaces the entries instead of adding to them: one is left, not four. The count is
    // read a frame later.
    menu.Load(menu.config);
    stage.Frame();
    EXPECT_EQ(stage["Entries"].ChildCount(), 1u);
    menu.Reset();
    stage.Frame();
    EXPECT_EQ(stage["Entries"].ChildCount(), 0u);
}

// The stage fails the test when a picture or anything else is missing.
TEST(Demonstration, ScenesOfTheAppShowWithoutComplaint) {
    for (const char* scene : {"carousel", "chat", "forms", "language_switch", "loading_overlay", "menu", "messages",
                              "module_challenge", "module_view", "onboarding", "parental_gate", "stickers", "wipe"}) {
        // Names the scene in a failure message, which would otherwise not tell which round of the
        // loop it came from.
        SCOPED_TRACE(scene);
        Stage stage;
        Installers::InstallApp(stage.world);
        stage.Load(scene);
        stage.Play(0.2);
        // The picture itself is not compared; drawing it is what makes the stage notice something
        // missing.
        PictureOf(stage.world);
    }
}

} // namespace
} // namespace Quillo::ViewComponents
