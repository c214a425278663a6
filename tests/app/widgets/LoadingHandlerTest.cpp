/*
 * Checks when the loading overlay appears, how it gets darker and what keeps it from going away.
 * Tests reach it through the ILoadingHandler service after installing the app, or build a tiny
 * scene around one component. Time moves only when a stage plays, so delays are pinned down by
 * looking shortly before and after they run out.
 */
#include "app/widgets/LoadingHandler.h"

#include <gtest/gtest.h>

#include "app/Installers.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/SpriteRenderer.h"
#include "support/Screen.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using Handlers::ILoadingHandler;
using Handlers::LoadingAnimationHandler;
using Handlers::LoadingHandler;

TEST(LoadingHandler, WipesOneGameAwayAndTheNextOneFree) {
    Stage stage;
    Installers::InstallApp(stage.world);
    auto& overlay = stage.world.services->Get<ILoadingHandler>();
    const Transform& blind = stage["Blind"].transform;
    overlay.HideLoading();
    stage.Play(1);
    // Where the blind rests after hiding. The value is measured, not written down, so the test
    // holds for any screen height.
    const float above = blind.LocalPosition().y;
    const float seconds = overlay.Cover();
    // Cover returns how long it takes; the extra 0.02 seconds make sure that the last step has
    // been made.
    stage.Play(seconds + 0.02);
    EXPECT_EQ(blind.LocalPosition().y, 0);
    overlay.ShowLoading();
    stage.Play(0.5);
    overlay.HideLoading();
    stage.Play(0.5);
    // The blind leaves on the side opposite to where it started, so its place is the same distance
    // with the other sign.
    EXPECT_EQ(blind.LocalPosition().y, -above);
}

TEST(LoadingHandler, CoversTheScreenMoreAndMoreUntilTheGameIsReady) {
    Stage stage;
    Installers::InstallApp(stage.world);
    auto& overlay = stage.world.services->Get<ILoadingHandler>();
    const Ref<SceneObject> screen = &stage["Loading/Screen"], picture = &stage["Picture"];
    const Ref<Image> blocker = &stage.Get<Image>("Blocker");
    // The order matters: a hidden screen makes the rest meaningless, and the picture outranks the
    // darkness. The stages are clear at first, dark about a second later and the picture by 2.1
    // seconds.
    const auto looks = [&] {
        if (!screen->IsActive()) return "hidden";
        if (picture->IsActiveInScene()) return "picture";
        return blocker->colour.alpha > 0 ? "dark" : "clear";
    };
    EXPECT_STREQ(looks(), "clear") << "it is there before anybody asks";
    stage.Play(0.9);
    EXPECT_STREQ(looks(), "clear");
    stage.Play(0.2);
    EXPECT_STREQ(looks(), "dark");
    stage.Play(1);
    EXPECT_STREQ(looks(), "picture");
    overlay.ShowLoading();
    EXPECT_STREQ(looks(), "picture") << "asked for again, it goes on";

    overlay.HideLoading();
    EXPECT_STREQ(looks(), "hidden");
    stage.Play(1);
    overlay.ShowLoading();
    // Hiding resets the clock: shown again, the overlay starts clear and turns dark after about a
    // second once more.
    EXPECT_STREQ(looks(), "clear");
    stage.world.scenes.LoadOnlyLater("buttons");
    stage.Play(1.1);
    EXPECT_STREQ(looks(), "dark") << "it outlives all scenes";
}

// A sprite whose picture is finished when the test says so, by fulfilling the promise.
class SlowSprite : public Sprite {
public:
    SlowSprite() : Sprite("") {}

    glm::vec2 Size() const override { return {100, 100}; }
    // Can be called once per sprite, since a promise gives out its future a single time and throws
    // after that. The promise is mutable because Make is const.
    std::future<Pixels> Make(float) const override { return pixels.get_future(); }

    mutable std::promise<Pixels> pixels;
};

TEST(LoadingHandler, StaysUntilThePicturesAreThere) {
    Stage stage;
    Installers::InstallApp(stage.world);
    auto& overlay = stage.world.services->Get<ILoadingHandler>();
    const Ref<SceneObject> screen = &stage["Loading/Screen"];
    stage.world.System<Drawing>().window = &HiddenWindow();
    const auto sprite = std::make_shared<SlowSprite>();
    stage.Add<SpriteRenderer>("Cat", [&](SpriteRenderer& cat) { cat.sprite = Asset<Sprite>(sprite); });
    // Lets the sprite be drawn once, so that its picture is already awaited when hiding is asked
    // for.
    stage.Frame();
    overlay.HideLoading();
    stage.Play(0.5);
    // Half a second after HideLoading the overlay is still there, as the pixels have not come.
    EXPECT_TRUE(screen->IsActive());
    sprite->pixels.set_value(Pixels(100, 100));
    stage.Play(0.1);
    EXPECT_FALSE(screen->IsActive());
}

TEST(LoadingHandler, WaitsWithoutSquaresAndBlocker) {
    // Squares and blocker are left out of the configuration, so the handler has to run without
    // them.
    Stage stage(R"({"objects": [{"name": "Picture"}, {"name": "Screen"},
        {"name": "Loading", "LoadingHandler": {"animatingScreen": "Picture", "loadingScreen": "Screen"}}]})");
    stage.Play(0.1);
    EXPECT_TRUE(stage["Picture"].IsActive());
}

TEST(LoadingAnimationHandler, LightsSquaresInTurnWhileItIsThere) {
    Stage stage(R"({"objects": [{"name": "Row", "LoadingAnimationHandler": {"squares": ["a", "b"]}},
                                {"name": "a", "Image": {}}, {"name": "b", "Image": {}}]})");
    const auto alphas = [&] {
        return std::pair(stage.Get<Image>("a").colour.alpha, stage.Get<Image>("b").colour.alpha);
    };
    stage.Play(0.3);
    // One square is bright at 1.0 while the other is dim at 0.2; they swap between 0.3 and 0.55
    // seconds.
    EXPECT_EQ(alphas(), std::pair(0.2f, 1.0f));
    stage.Play(0.25);
    EXPECT_EQ(alphas(), std::pair(1.0f, 0.2f));
    stage["Row"].SetActive(false);
    stage.Play(1);
    // Once the row is inactive the squares stay as they were, even after a whole second.
    EXPECT_EQ(alphas(), std::pair(1.0f, 0.2f));
}

} // namespace
} // namespace Quillo
