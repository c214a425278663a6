#include <gmock/gmock.h>

#include "devtools/InteractionPresser.h"
#include "devtools/TrackedCubes.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using enum Cubes::QuilloCubeColor;
using Cubes::SingleCubeCollectionBuilder;
using testing::ElementsAre;

TEST(InteractionPresser, PressesTheOneInputOfAnAnswer) {
    Stage stage;
    stage.services->Bind<Overlays::InteractionOverlay>();
    std::string heard;
    const auto connection = stage.services->Get<Overlays::InteractionOverlay>().OnUserInteraction.Connect(
        [&](const Interaction& answer) { heard += answer.DebugString(); });
    stage.Load(R"({ "objects": [
        { "name": "One", "TapInteractionGenerator": { "tapInteraction": { "tapId": 1 } } },
        { "name": "Red", "QuilloEventGenerator": { "marker": "Red" } },
        { "name": "Two", "TapInteractionGenerator": [{ "tapInteraction": { "tapId": 2 } }, { "tapInteraction": { "tapId": 2 } }] },
        { "name": "Hidden", "active": false, "TapInteractionGenerator": { "tapInteraction": { "tapId": 3 } } }] })");
    const AutomatedTesting::InteractionPresser presser(stage.world);
    const auto press = [&](int tapId, bool isAllowed) {
        const auto result = presser.PressInputForInteraction(
            TapInteraction{tapId}, [&](const auto&) { return AutomatedTesting::Result{isAllowed, {"not now"}}; });
        return result.success ? std::exchange(heard, "") : result.details.at(0);
    };
    EXPECT_EQ(press(1, true), "Tap Interaction: 1");
    EXPECT_EQ(press(1, false), "not now");
    EXPECT_EQ(press(2, true), "Too many inputs for interaction");
    EXPECT_EQ(press(3, true), "No input for interaction");
    EXPECT_EQ(heard, "");

    const AutomatedTesting::LegacyInteractionPresser older(stage.world);
    const auto pressAsBefore = [&](const Interaction& answer) {
        stage.TakeLog();
        const auto result = older.PressInputForInteraction(
            answer, [&](const auto& input) { return AutomatedTesting::Result{bool(input), {"nothing there"}}; });
        return result.success ? stage.TakeLog().back() : result.details.at(0);
    };
    EXPECT_EQ(pressAsBefore(TapInteraction{1}), "Pressing 1");
    EXPECT_EQ(pressAsBefore(QuilloInteraction{QuilloEvents::Found, QuilloColors::Red}), "Pressing Red");
    EXPECT_EQ(pressAsBefore(QuilloInteraction{QuilloEvents::Lost, QuilloColors::Red}), "nothing there");
    EXPECT_EQ(pressAsBefore(DropInteraction{1, 2}), "Interaction type not recognised");
}

TEST(TrackedCubes, AreAskedForInOrderOrNot) {
    SingleCubeCollectionBuilder builder;
    EXPECT_EQ(builder.WithAllCubesExcept({Red, Red}).BuildList().Text(), "Cyan,Magenta,Yellow,Green");
    auto list = builder.WithDefaultCubes().BuildList();
    list.Next();
    EXPECT_TRUE(list.CheckIsCurrent(Yellow));
    EXPECT_TRUE(list.ExistsBefore(Cyan) && list.ExistsLater(Red));
    list.Next();
    list.Next();
    list.Next();
    EXPECT_FALSE(list.ExistsBefore(Magenta)) << "It isn't in the list";
    list = builder.BuildList();
    list.Next();
    EXPECT_FALSE(list.ExistsBefore(Yellow) || list.ExistsLater(Yellow) || list.ExistsBefore(Magenta) ||
                 list.ExistsLater(Magenta));
    list.Remove(Cyan);
    EXPECT_EQ(list.Current(), Green);

    auto set = builder.WithCubes({Cyan, Cyan}).BuildSet();
    set.Remove(Cyan);
    EXPECT_THAT(set.RemainingElements(), ElementsAre(Cyan));
    set.Remove(Cyan);
    EXPECT_TRUE(set.IsFinished());
}

} // namespace
} // namespace Quillo
