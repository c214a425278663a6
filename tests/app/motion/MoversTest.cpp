#include "app/motion/Movers.h"

#include <gtest/gtest.h>

#include "app/lesson/GameLoading.h"
#include "app/motion/Jiggle.h"
#include "app/motion/ScaleWithAspectRatioBehaviour.h"
#include "engine/draw/Image.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using namespace Functions;

TEST(Movers, ThingsFlyToTheirTargets) {
    Stage stage(R"({"objects": [
        {"name": "start", "position": [1, 1]}, {"name": "end", "position": [4, 5]}, {"name": "box"}, {"name": "shine", "active": false},
        {"name": "star", "position": [4, 2], "MoveTowards": {"target": "end", "speed": 3, "OnFound": {"shine.SetActive": true}}},
        {"name": "mover", "MoveBetweenBehaviour": {"startPosition": "start", "endPosition": "end", "rectToMove": "box", "speed": 5}}]})");
    auto& star = stage.Get<MoveTowards>();
    stage.Play(0.9);
    EXPECT_FALSE(star.found || stage["shine"].IsActive());
    stage.Play(0.2);
    EXPECT_TRUE(star.found && stage["shine"].IsActive());
    EXPECT_EQ(stage["star"].transform.Position(), glm::vec3(4, 5, 0));

    auto& mover = stage.Get<MoveBetweenBehaviour>();
    mover.StartRoutine(mover.Move());
    stage.Play(0.5);
    EXPECT_LT(stage["box"].transform.Position().x, 3);
    stage.Play(0.6);
    EXPECT_TRUE(NearlyEqual(stage["box"].transform.Position(), {4, 5, 0}));
    mover.StartRoutine(mover.Move());
    stage.Play(1);
    EXPECT_EQ(stage["box"].transform.Position(), glm::vec3(1, 1, 0)) << "it moves once";
}

TEST(Movers, WaysStraightUpAreOneJump) {
    Stage stage(R"({"objects": [{"name": "lift", "position": [2, 0, 7]}]})");
    const auto move = [&](float x, float y) {
        return stage.world.StartRoutine(QuilloPhysics::MoveTowards(&stage["lift"], x, y, 1));
    };
    EXPECT_FALSE(move(2, 9).IsRunning());
    EXPECT_EQ(stage["lift"].transform.Position(), glm::vec3(2, 9, 7));
    const RoutineHandle handle = move(3, 9);
    stage.Play(0.9);
    EXPECT_TRUE(handle.IsRunning());
    stage.Play(0.2);
    EXPECT_FALSE(handle.IsRunning());
    EXPECT_EQ(stage["lift"].transform.Position(), glm::vec3(3, 9, 7));
}

TEST(Movers, ABallIsThrownInACurve) {
    Stage stage(R"({"objects": [{"name": "ball"}, {"name": "basket", "position": [100, 0]},
        {"name": "arc", "ArcBetweenPoints": {"startObject": "ball", "endObject": "basket", "numberOfSeconds": 1}}]})");
    auto& arc = stage.Get<ArcBetweenPoints>();
    stage.Frame();
    arc.InitialiseTrajectoryHeight(5);
    for (const bool upper : {true, false}) {
        arc.ChangeIsUpperCurve(upper);
        arc.ChangeStartMovement(true);
        stage.Frame();
        arc.ResetStartObject(); // broken off, it begins anew
        arc.ChangeStartMovement(true);
        for (int i = 0; i < 10; ++i) stage.Frame();
        EXPECT_TRUE(NearlyEqual(stage["ball"].transform.Position(), {50, upper ? 60 : -60, 0}));
        for (int i = 0; i < 20; ++i) stage.Frame();
        EXPECT_NEAR(stage["ball"].transform.Position().x, 100, 0.001);
        EXPECT_NEAR(stage["ball"].transform.Position().y, 0, 0.001);
        arc.ResetStartObject();
        EXPECT_EQ(stage["ball"].transform.Position(), glm::vec3(0));
    }
}

TEST(Jiggle, RocksThreeTimesAndStandsAsBefore) {
    Stage stage(R"({"objects": [
        {"name": "pot", "rotation": [0, 0, 16], "children": [{"name": "lid", "Jiggle": {}}]}
    ]})");
    stage.world.Frame(0.02f);
    for (int finger = 0; finger < 5; ++finger) stage.Get<Jiggle>().OnClick();
    std::vector<int> turns;
    for (int i = 1; i <= 64; ++i) {
        stage.world.Frame(0.02f);
        if (i % 5 == 4) turns.push_back(static_cast<int>(std::lround(stage["lid"].transform.LocalRotation().z)));
    }
    EXPECT_EQ(turns, (std::vector{10, 0, 350, 0, 10, 0, 350, 0, 10, 0, 350, 0, 0}));
    stage.Get<Jiggle>().OnClick();
    stage["lid"].SetActive(false);
    EXPECT_EQ(stage["lid"].transform.LocalRotation(), glm::vec3(0));
}

TEST(TapPrompt, BreathesInTutorialsOnly) {
    using namespace GameLoading;
    Stage stage;
    stage.world.services->Bind<GameLoadingConfigurationService>();
    const auto largest = [&](const char* scene) {
        stage.Load(scene);
        float size = 0;
        for (int i = 0; i < 120; ++i) {
            stage.Frame();
            size = std::max(size, stage["hand"].transform.LocalScale().x);
        }
        stage.world.scenes.Unload("test");
        return size;
    };
    const char* const prompt = R"({"objects": [{"name": "hand", "TapPromptAnimation": {"speed": 0.5}}]})";
    EXPECT_EQ(largest(prompt), 1);
    EXPECT_NEAR(
        largest(R"({"objects": [{"name": "hand", "TapPromptAnimation": {"speed": 0.5, "alwaysAnimate": true}}]})"),
        1.25, 0.01);
    stage.world.services->Get<GameLoadingConfigurationService>().Load({.state = GameStates::Tutorial});
    EXPECT_NEAR(largest(prompt), 1.25, 0.01);
}

TEST(SoftAppearance, FadesInWhatAppearsAndFollowsAnotherObjectBothWays) {
    Stage stage(R"({"objects": [
        {"name": "card", "active": false, "Image": {}, "SoftAppearance": {}},
        {"name": "shading", "Image": {}, "SoftAppearance": {"shownWith": "shade"}, "children": [{"name": "shade", "active": false}]}]})");
    const auto alphas = [&](double seconds) {
        stage.Play(seconds);
        return std::pair(stage.Get<Image>("card").DrawnAlpha(), stage.Get<Image>("shading").DrawnAlpha());
    };
    EXPECT_EQ(alphas(1).second, 0);
    for (const bool isShown : {true, false, true}) stage["card"].SetActive(isShown);
    stage["shade"].SetActive(true);
    const auto [card, shading] = alphas(0.1);
    EXPECT_NEAR(card, 0.5, 0.1);
    EXPECT_NEAR(shading, 0.5, 0.1);
    EXPECT_EQ(alphas(0.2), std::pair(1.0f, 1.0f));
    stage["card"].SetActive(false);
    stage["card"].SetActive(true);
    EXPECT_EQ(alphas(0.02).first, 1);
    stage["shade"].SetActive(false);
    EXPECT_NEAR(alphas(0.1).second, 0.5, 0.1);
    EXPECT_EQ(alphas(0.2).second, 0);
}

TEST(SoftAppearance, LeavesAnAfterimageOfWhatIsHiddenAlone) {
    Stage stage(R"({"objects": [{"name": "page", "Canvas": {}, "Rectangle": {}, "children": [
        {"name": "card", "Image": {}, "SoftAppearance": {}}, {"name": "bush", "Image": {}}]}]})");
    const auto isSeen = [&] { return bool(stage.world.FindObject("Afterimage")); };
    stage.Play(1);
    stage["card"].SetActive(false);
    stage["card"].SetActive(true);
    stage.Frame();
    EXPECT_FALSE(isSeen()) << "it was never gone";
    stage["card"].SetActive(false);
    stage.Play(0.1);
    EXPECT_TRUE(isSeen());
    EXPECT_NEAR(stage.Get<Image>("card").DrawnAlpha(), 0.5, 0.1);
    EXPECT_LT(stage["Afterimage"].SiblingIndex(), stage["bush"].SiblingIndex()) << "it stays behind the bush";
    stage.Play(0.2);
    EXPECT_FALSE(isSeen());

    stage["card"].SetActive(true);
    stage.Play(1);
    stage["page"].SetActive(false);
    stage.Frame();
    EXPECT_EQ(stage["page"].ChildCount(), 2) << "the page is gone with all that it holds";
    stage["page"].SetActive(true);
    stage.Frame();
    EXPECT_EQ(stage.Get<Image>("card").DrawnAlpha(), 1) << "and comes back as it was";
}

TEST(ScaleWithAspectRatio, FitsAWidthOrAHeight) {
    Stage stage(R"({"objects": [{"name": "picture", "ScaleWithAspectRatioBehaviour":
        {"defaultWidth": 1080, "defaultHeight": 540, "defaultScale": 2, "fixWidth": true}}]})");
    stage.Frame();
    EXPECT_EQ(stage["picture"].transform.LocalScale(), glm::vec3(2));
    auto& scaler = stage.Get<Behaviours::ScaleWithAspectRatioBehaviour>();
    scaler.ScaleTo(540);
    EXPECT_EQ(stage["picture"].transform.LocalScale(), glm::vec3(0.5f));
    scaler.fixWidth = false;
    scaler.ScaleTo(540);
    EXPECT_EQ(stage["picture"].transform.LocalScale(), glm::vec3(1));
    scaler.Scale();
    EXPECT_EQ(stage["picture"].transform.LocalScale(), glm::vec3(2));
}

} // namespace
} // namespace Quillo
