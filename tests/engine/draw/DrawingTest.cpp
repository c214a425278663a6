/*
 * Builds small scenes from square sprites and compares the colours of single pixels to check
 * sorting, masks, cameras, outlines, scrolling and texts. Other tests draw into hidden windows,
 * where Show tells whether the picture differs from the last one shown, or let the world run
 * frames and listen to frameDrawn. The helpers work on the fixture's world and root, and the
 * sprites are SVG files which the fixture's assets folder holds.
 */
#include "engine/draw/Drawing.h"

#include <functional>

#include <gtest/gtest.h>

#include "engine/base/Background.h"
#include "engine/draw/Camera.h"
#include "engine/draw/OutlineGlow.h"
#include "engine/draw/RawImage.h"
#include "engine/draw/SpriteMask.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/TextMesh.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "support/AssetsFolder.h"
#include "support/Screen.h"

using namespace Engine;

namespace {

// A screen of 400 by 300 pixels: usually 30 pixels for a unit, with the world's middle at (200, 150).
class DrawingTest : public testing::Test {
protected:
    // No window is attached at first, so the size is set by hand. At 30 pixels for a unit the
    // screen is ten units high.
    DrawingTest() {
        drawing.screenSize = {400, 300};
        assets.Put("square.svg", R"(<svg viewBox="0 0 100 100"><rect width="100" height="100" fill="#fff"/></svg>)");
    }

    // A square of one unit.
    SpriteRenderer& AddSquare(SceneObject& parent, Colour colour, glm::vec2 place = {}) {
        SceneObject& object = parent.AddChild("square");
        object.transform.SetLocalPosition({place, 0});
        return object.Add<SpriteRenderer>([&](SpriteRenderer& square) {
            square.sprite = Asset<Sprite>::Named("square.svg");
            square.colour = colour;
        });
    }

    // Takes a new picture for each call, so a change is seen without running a frame. The leading
    // colons are needed because this method hides the global function of the same name.
    std::string ColourAt(glm::ivec2 point) { return ::ColourAt(PictureOf(world), point); }

    // Declared before the world, so that it is destroyed after it.
    AssetsFolder assets;
    World world;
    Drawing& drawing = world.System<Drawing>();
    SceneObject& root = world.scenes.Active().Add("root");
    const Colour red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1};
};

TEST_F(DrawingTest, WhatLiesInFrontIsSeen) {
    SpriteRenderer& first = AddSquare(root, red);
    SpriteRenderer& second = AddSquare(root, green);
    // With equal layers and orders the sprite added later lies in front.
    EXPECT_EQ(ColourAt({200, 150}), "#00ff00");
    first.sortingOrder = 1;
    EXPECT_EQ(ColourAt({200, 150}), "#ff0000");
    // The layer outweighs the order: this square still has order 0 against 1, yet it comes to the
    // front.
    second.sortingLayer = "UI";
    EXPECT_EQ(ColourAt({200, 150}), "#00ff00");
    second.object->SetActive(false);
    EXPECT_EQ(ColourAt({200, 150}), "#ff0000");
    first.SetEnabled(false);
    EXPECT_EQ(ColourAt({200, 150}), "#ffffff");
}

TEST_F(DrawingTest, MasksHideWhatLiesOutsideOrInside) {
    AddSquare(root, blue).object->transform.SetScale({9, 9, 1});
    SpriteRenderer& square = AddSquare(root, red);
    square.object->transform.SetScale({4, 4, 1}); // from 140 to 260 pixels across
    AddSquare(root, green, {1.5f, 0}).maskInteraction = MaskInteraction::VisibleInsideMask;

    std::vector<SpriteMask*> masks;
    // Each mask is 30 pixels wide. They reach from 155 to 185, from 170 to 200 and from 230 to
    // 260, so the first two overlap.
    for (const glm::vec2 place : {glm::vec2(-1, 0), glm::vec2(-0.5f, 0), glm::vec2(1.5f, 0)}) {
        SceneObject& mask = root.AddChild("mask");
        mask.transform.SetPosition({place, 0});
        masks.push_back(
            &mask.Add<SpriteMask>([](SpriteMask& each) { each.sprite = Asset<Sprite>::Named("square.svg"); }));
    }
    const auto expect = [&](MaskInteraction interaction, const std::vector<std::string>& colours) {
        square.maskInteraction = interaction;
        std::vector<std::string> seen;
        // 130 lies beside the red square, 145 in it but under no mask, 178 under two masks at
        // once, 200 just past the second mask and 245 under the third, where the green square is.
        for (const int x : {130, 145, 178, 200, 245}) seen.push_back(ColourAt({x, 150}));
        EXPECT_EQ(seen, colours) << NameOf(interaction);
    };
    const std::string red = "#ff0000", green = "#00ff00", blue = "#0000ff";
    expect(MaskInteraction::None, {blue, red, red, red, green});
    expect(MaskInteraction::VisibleInsideMask, {blue, blue, red, blue, green});
    expect(MaskInteraction::VisibleOutsideMask, {blue, red, blue, red, green});
    // The green square is only visible inside a mask and has now lost its own, so the red one
    // behind it appears at 245.
    masks[2]->SetEnabled(false);
    expect(MaskInteraction::VisibleOutsideMask, {blue, red, blue, red, red});
    // Without any mask nothing counts as inside and everything as outside.
    for (SpriteMask* mask : masks) mask->SetEnabled(false);
    expect(MaskInteraction::VisibleInsideMask, {blue, blue, blue, blue, blue});
    expect(MaskInteraction::VisibleOutsideMask, {blue, red, red, red, red});
}

TEST_F(DrawingTest, CamerasShowWhatLiesAroundThem) {
    // The parent's scale turns the local place 30 into 3 units, while SetScale below gives the
    // square its full size in the world again. It therefore reaches from 275 to 305 pixels.
    root.transform.SetLocalScale({0.1f, 0.1f, 1});
    AddSquare(root, blue, {30, 0}).object->transform.SetScale({1, 1, 1});
    EXPECT_EQ(ColourAt({290, 150}), "#0000ff");
    EXPECT_EQ(ColourAt({306, 150}), "#ffffff");

    SceneObject& eye = world.scenes.Active().Add("eye");
    Camera& camera = eye.Add<Camera>();
    // The size is half the visible height in units, so 1 unit fills 150 of the 300 pixels.
    camera.size = 1;
    // The square's middle is 0.8 units above the eye in the world. Turned by 90 degrees that is
    // 0.8 * 150 = 120 pixels to the right, which leads to 320.
    eye.transform.SetPosition({3, -0.8f, -10});
    eye.transform.SetRotation({0, 0, 90});
    // 150 pixels for a unit; the world's up is the screen's right.
    EXPECT_EQ(ColourAt({320, 150}), "#0000ff");
    EXPECT_EQ(ColourAt({120, 150}), "#ffffff");
    EXPECT_NEAR(camera.ToWorld({320, 150}).y, 0, 0.001f);

    world.System<Input>().Add(PointerChange{PointerChange::Kind::Moved, {320, 150}});
    // The pointer's place in the world is brought up to date by the frame, through the turned
    // camera.
    world.Frame(0.1f);
    EXPECT_NEAR(world.System<Input>().Pointer().world.x, 3, 0.001f);
    // Without an active camera the usual view of 30 pixels for a unit is back.
    eye.SetActive(false);
    EXPECT_EQ(ColourAt({290, 150}), "#0000ff");
}

TEST_F(DrawingTest, TheScreenTurnsWithTheDevice) {
    Window& window = HiddenWindow({400, 300});
    drawing.window = &window;
    world.System<Device>().orientation = ScreenOrientation::Portrait;
    world.Frame(0.1f);
    // The upright screen keeps the window's height and turns its proportions: 300 * 300 / 400 =
    // 225.
    EXPECT_EQ(drawing.screenSize, glm::vec2(225, 300));
    world.System<Device>().orientation = ScreenOrientation::Automatic;
    world.Frame(0.1f);
    EXPECT_EQ(drawing.screenSize, glm::vec2(400, 300));
}

TEST_F(DrawingTest, AScreenWithoutHeightIsIgnored) {
    // A landscape screen in a window 1 wide and 3 high would be a third of a pixel high, which
    // leaves 0 whole pixels. The drawing then keeps the size it had.
    Window& narrow = HiddenWindow({1, 3});
    drawing.window = &narrow;
    world.System<Device>().orientation = ScreenOrientation::LandscapeLeft;
    world.Frame(0.1f);
    EXPECT_EQ(narrow.ScreenSize().y, 0);
    EXPECT_EQ(drawing.screenSize, glm::vec2(400, 300));
}

TEST_F(DrawingTest, OnlyWhatDiffersIsShown) {
    Window& window = HiddenWindow();
    SpriteRenderer& square = AddSquare(root, red);
    SceneObject& eye = world.scenes.Active().Add("eye");
    // The steps build on one another, as each leaves its change in place for the next.
    const std::pair<const char*, std::function<void()>> changes[]{
        {"the first frame", [] {}},
        {"a move", [&] { square.object->transform.SetPosition({1, 0, 0}); }},
        {"a colour", [&] { square.colour = blue; }},
        {"the background", [&] { drawing.background = green; }},
        {"a camera", [&] { eye.Add<Camera>().size = 3; }},
        {"another picture of the same size",
         [&] {
             assets.Put("round.svg", R"(<svg viewBox="0 0 100 100"><circle cx="50" cy="50" r="50"/></svg>)");
             square.sprite = Asset<Sprite>::Named("round.svg");
         }},
        {"a turned screen", [&] { window.orientation = ScreenOrientation::Portrait; }},
        {"a lost graphics context", [&] { window.Restore(); }},
    };
    for (const auto& [name, change] : changes) {
        change();
        // The first drawing after a change must have something to show. The second follows without
        // a change, so Show must report nothing new and the picture must stay the same to the
        // byte.
        drawing.Draw(window);
        const Pixels picture = window.TakePicture();
        EXPECT_TRUE(window.Show()) << name;
        drawing.Draw(window);
        EXPECT_FALSE(window.Show()) << name;
        EXPECT_EQ(window.TakePicture().bytes, picture.bytes) << name;
    }
    // The window does not belong to the fixture, so its turn is undone by hand.
    window.orientation = ScreenOrientation::Automatic;
}

TEST_F(DrawingTest, AScrolledBackgroundComesInAgainOnTheOtherSide) {
    assets.Put("halves.svg", R"(<svg viewBox="0 0 400 400"><rect width="200" height="400" fill="#f00"/>
        <rect x="200" width="200" height="400" fill="#00f"/></svg>)");
    SpriteRenderer& background = AddSquare(root, {});
    background.sprite = Asset<Sprite>::Named("halves.svg");
    EXPECT_EQ(ColourAt({150, 150}), "#ff0000");
    // The picture is 120 pixels wide, from 140 to 260. Whole widths do not matter, so -2.75 acts
    // like 0.25 and moves the contents 30 pixels to the left: blue now reaches from 170 to 230,
    // and red comes in again after it.
    background.material.textureOffset.x = -2.75f;
    EXPECT_EQ(ColourAt({150, 150}), "#ff0000");
    EXPECT_EQ(ColourAt({190, 150}), "#0000ff");
    EXPECT_EQ(ColourAt({225, 150}), "#0000ff");
    EXPECT_EQ(ColourAt({235, 150}), "#ff0000");
}

TEST_F(DrawingTest, AnOutlineGlowsAroundItsSprite) {
    SpriteRenderer& square = AddSquare(root, red);
    square.object->transform.SetScale({4, 4, 1}); // from 140 to 260 pixels across
    OutlineGlow& glow = square.object->Add<OutlineGlow>([&](OutlineGlow& each) {
        each.colour = blue;
        each.outlineWidth = 10; // 12 pixels of the screen
    });
    EXPECT_EQ(ColourAt({135, 150}), "#0000ff");
    EXPECT_EQ(ColourAt({145, 150}), "#ff0000");
    EXPECT_EQ(ColourAt({125, 150}), "#ffffff");
    // No alpha reaches 1.1, so no pixel counts as part of the sprite and there is nothing to glow
    // around.
    glow.alphaThreshold = 1.1f;
    EXPECT_EQ(ColourAt({135, 150}), "#ffffff");
    glow.alphaThreshold = 0.5f;
    glow.outlineWidth = 0;
    EXPECT_EQ(ColourAt({135, 150}), "#ffffff");
}

// Only the part that changes is drawn anew, also on the layers behind the mask.
TEST_F(DrawingTest, WhatMovesBehindAMaskLeavesItsOldPlace) {
    Window& window = HiddenWindow();
    AddSquare(root, blue).object->transform.SetScale({9, 9, 1});
    SceneObject& mask = root.AddChild("mask");
    mask.transform.SetScale({5, 5, 1}); // from 125 to 275 pixels across
    mask.Add<SpriteMask>([](SpriteMask& each) { each.sprite = Asset<Sprite>::Named("square.svg"); });
    SpriteRenderer& square = AddSquare(root, red, {-1.5f, 0});
    square.maskInteraction = MaskInteraction::VisibleInsideMask;
    // The same window is drawn again for each place, so a part that was not renewed would keep the
    // red of an earlier step.
    for (const float x : {-1.5f, 0.0f, 1.5f, 2.5f}) {
        square.object->transform.SetLocalPosition({x, 0, 0});
        drawing.Draw(window);
        window.Show();
        const Pixels picture = window.TakePicture();
        for (const int at : {-45, 0, 45, 80}) {
            // The offsets count pixels from the screen's middle; 15 is half the square's width and
            // 75 the mask's edge. For x = 2.5 the square reaches from 60 to 90, so at 80 it is
            // there but hidden by the mask.
            const bool isThere = std::abs(at - 30 * x) < 15 && at < 75;
            EXPECT_EQ(::ColourAt(picture, {200 + at, 150}), isThere ? "#ff0000" : "#0000ff") << x << " " << at;
        }
    }
}

TEST_F(DrawingTest, ACalmScreenIsDrawnEveryOtherFrame) {
    AddSquare(root, red);
    drawing.Draw(HiddenWindow()); // makes the picture
    drawing.window = &HiddenWindow();
    int drawn = 0;
    // Counts the frames that are drawn, even if the picture stays the same, as it does here
    // throughout.
    const auto watch = drawing.frameDrawn.Connect([&](Window&) { ++drawn; });
    bool isTouched = false;
    // Asked again as the frames go on: ten calm frames give 5 drawings, and ten touched ones add
    // 10 to make 15.
    drawing.isCalm = [&] { return !isTouched; };
    for (int i = 0; i < 10; ++i) world.Frame(0.1f);
    EXPECT_EQ(drawn, 5);
    isTouched = true;
    for (int i = 0; i < 10; ++i) world.Frame(0.1f);
    EXPECT_EQ(drawn, 15);
}

TEST_F(DrawingTest, TextsLieAmongTheSprites) {
    SpriteRenderer& square = AddSquare(root, red);
    square.object->transform.SetScale({4, 4, 1});
    TextMesh& text = root.AddChild("text").Add<TextMesh>();
    // Solid blocks, so that the pixel in the middle hits ink and not a gap in a letter.
    text.text = "■■■";
    text.size = 3;
    text.colour = blue;
    EXPECT_EQ(ColourAt({200, 150}), "#0000ff");
    // At equal order the text was in front as the later one; -1 puts it behind the square.
    text.sortingOrder = -1;
    EXPECT_EQ(ColourAt({200, 150}), "#ff0000");
}

// Starts a load only when the one before has finished. The names are taken by value because the
// routine goes on over later frames, when the caller's temporary list is gone.
Routine LoadInTurn(Ref<World> world, std::vector<std::string> names) {
    for (const std::string& name : names) co_await world->scenes.LoadLater(name);
}

TEST_F(DrawingTest, ScenesThatComeOneAfterTheOtherAreSeenTogether) {
    for (const char* name : {"menu", "game"}) {
        world.scenes.Define(name, [this](Scene& scene) { AddSquare(scene.Add("root"), red); });
    }
    AddSquare(root, red);
    drawing.Draw(HiddenWindow()); // makes the picture
    drawing.window = &HiddenWindow();
    std::vector<bool> seen;
    const auto watch = drawing.frameDrawn.Connect([&](Window&) {
        // Notes for each drawn frame with the menu whether the game is there too. The first note
        // must be true, as no frame may show the menu alone.
        if (world.scenes.IsLoaded("menu")) seen.push_back(world.scenes.IsLoaded("game"));
    });
    world.StartRoutine(LoadInTurn(&world, {"menu", "game"}));
    for (int i = 0; i < 5; ++i) world.Frame(0.1f);
    ASSERT_FALSE(seen.empty());
    EXPECT_TRUE(seen[0]);
}

TEST_F(DrawingTest, HiddenPicturesAreMadeOnceTheirSceneIsSeen) {
    // Counts how often it is asked for its pixels. The counter is mutable because Make is const.
    struct Reward : Picture {
        mutable int made = 0;
        glm::vec2 Size() const override { return {50, 50}; }
        std::future<Pixels> Make(float) const override {
            ++made;
            return InBackground([] { return Pixels(50, 50); });
        }
    };
    const auto reward = std::make_shared<Reward>(), ghost = std::make_shared<Reward>();
    world.scenes.Define("game", [&](Scene& scene) {
        SceneObject& hidden = scene.Add("hidden");
        // The reward hides below an inactive parent and the ghost behind an alpha of 0, two ways
        // of being in the scene without being seen.
        hidden.SetActive(false);
        hidden.AddChild("reward").Add<RawImage>().picture = reward;
        auto& transparent = scene.Add("ghost").Add<RawImage>();
        transparent.picture = ghost;
        transparent.colour.alpha = 0;
    });
    drawing.window = &HiddenWindow();
    world.Frame(0.1f);
    world.scenes.Load("game");
    // Loading alone makes no picture. Each frame that follows makes one, so the work is spread out
    // and done before the pictures are needed.
    EXPECT_EQ(reward->made, 0);
    world.Frame(0.1f);
    EXPECT_EQ(reward->made, 1);
    EXPECT_EQ(ghost->made, 0) << "one after the other";
    world.Frame(0.1f);
    EXPECT_EQ(ghost->made, 1);
    drawing.Draw(*drawing.window);
    EXPECT_FALSE(drawing.window->Show()) << "nothing of it is seen";
    world.scenes.Find("game")->Roots()[0]->SetActive(true);
    drawing.Draw(*drawing.window);
    // The reward is visible now and uses the pixels made before, so the count stays at 1.
    EXPECT_EQ(reward->made, 1);
}

} // namespace
