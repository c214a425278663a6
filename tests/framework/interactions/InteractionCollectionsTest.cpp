#include <gtest/gtest.h>

#include "framework/ActivityStage.h"
#include "framework/interactions/LayeredInteractionCollection.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

std::string Names(const Interactions& interactions) {
    std::string names;
    for (const Interaction& each : interactions) {
        const auto* tap = each.As<TapInteraction>();
        names += tap ? std::to_string(tap->tapId)
                     : fmt::format("{}on{} ", each.As<DropInteraction>()->dragId, each.As<DropInteraction>()->dropId);
    }
    return names;
}

// Has the collection judge these taps: "2-0" for a wrong one that leaves it in layer 0.
std::string Judge(LayeredInteractionCollection& collection, const std::string& taps) {
    std::string story;
    for (const char tap : taps) {
        if (collection.IsFinished()) return story + "finished";
        const Interaction interaction = TapInteraction{tap - '0'};
        const bool isRight = collection.IsAcceptable(interaction);
        isRight ? collection.Accept(interaction) : collection.Reject(interaction);
        story += fmt::format("{}{}{} ", tap, isRight ? '+' : '-', collection.LayerIndex());
    }
    return story + (collection.IsFinished() ? "finished" : Names(collection.AcceptableInteractions()) + " next");
}

std::string Taps(const std::string& ids) {
    std::string configs;
    for (const char id : ids)
        configs += fmt::format(R"({}{{"interaction": {{"tapId": {}}}}})", &","[configs.empty()], id);
    return "\"interactionConfigs\": [" + configs + "]";
}

LayeredInteractionCollection& Build(ActivityStage& stage, const std::string& humble) {
    stage.world.scenes.Unload("test");
    stage.Load(R"({"objects": [{"name": "Judge", )" + humble + "}]}");
    return *stage.Get<LayeredInteractionCollectionHumble>("Judge").Collection();
}

TEST(InteractionCollections, JudgeWhatTheChildDoes) {
    const std::string single = "\"SingleInteractionCollectionHumble\": {";
    const std::string multi = "\"MultiInteractionCollectionHumble\": {";
    const std::string set = R"("collectionType": "Set", )";
    const auto layers = [](const std::string& first, const std::string& second) {
        return R"("interactionConfigs": [{)" + first + "}, {" + second + "}]";
    };
    const struct {
        const char* what;
        std::string humble;
        const char* taps;
        const char* story;
        const char* accepted;
    } cases[]{
        {"a list wants its order", single + Taps("123") + "}", "21331231", "2-0 1+1 3-1 3-1 1-1 2+2 3+3 finished",
         "123"},
        {"a wrong answer may use up the right one", single + R"("continueOnReject": true, )" + Taps("123") + "}",
         "1331", "1+1 3-2 3+3 finished", "123"},
        {"a set takes each once", single + set + Taps("123") + "}", "3313", "3+1 3-1 1+2 3-2 2 next", "31"},
        {"an infinite set never ends",
         multi + R"("interactionConfigs": [{"collectionType": "InfiniteSet", )" + Taps("12") + "}]}", "1122",
         "1+1 1+1 2+2 2+2 12 next", "12"},
        {"one answer for each layer", multi + R"("timesToRepeat": -1, )" + layers(set + Taps("12"), Taps("34")) + "}",
         "2313", "2+1 3+2 finished", "23"},
        {"all answers of each layer",
         multi + R"("finishEachCollection": true, )" + layers(set + Taps("12"), Taps("34")) + "}", "21434",
         "2+0 1+1 4-1 3+1 4+2 finished", "2134"},
        {"a layer may end with a wrong answer",
         multi + layers(R"("continueOnReject": true, )" + Taps("1"), Taps("2")) + "}", "212", "2-1 1-1 2+2 finished",
         "2"},
        {"a layer without answers is passed over", multi + layers(Taps(""), Taps("1")) + "}", "1", "1+2 finished", "1"},
        {"what is finished begins anew when it comes again",
         multi + R"("timesToRepeat": 1, )" + layers(Taps("1"), set + Taps("23")) + "}", "12131",
         "1+1 2+0 1+1 3+2 finished", "1213"},
        {"a last layer without answers doesn't keep them from coming again",
         multi + R"("timesToRepeat": 1, )" + layers(Taps("1"), Taps("")) + "}", "111", "1+0 1+2 finished", "11"},
    };
    for (const auto& [what, humble, taps, story, accepted] : cases) {
        SCOPED_TRACE(what);
        ActivityStage stage;
        LayeredInteractionCollection& judge = Build(stage, humble);
        EXPECT_EQ(Judge(judge, taps), story);
        EXPECT_EQ(Names(judge.AcceptedInteractions()), accepted);
        if (!judge.IsFinished()) continue;
        EXPECT_EQ(Names(judge.AvailableInteractions()), "");
        EXPECT_EQ(judge.RemainingCount(), 0);
        EXPECT_FALSE(judge.IsAvailable(TapInteraction{1}));
        const int layer = judge.LayerIndex();
        judge.Reject(TapInteraction{1});
        EXPECT_EQ(judge.LayerIndex(), layer) << "nothing changes any more";
    }
}

TEST(InteractionCollections, RefuseAJudgementThatIsNotTheirs) {
    ActivityStage stage;
    LayeredInteractionCollection& list = Build(stage, "\"SingleInteractionCollectionHumble\": {" + Taps("12") + "}");
    EXPECT_EQ(FailureOf([&] { list.Accept(TapInteraction{2}); }), "Interaction is not acceptable: TapId: 2");
    EXPECT_EQ(FailureOf([&] { list.Reject(TapInteraction{1}); }), "Interaction is acceptable");
    EXPECT_EQ(FailureOf([&] { list.MoveToLayer(1); }), "Cannot move to layer in an interaction list");
}

TEST(InteractionCollections, GoBackToALayer) {
    ActivityStage stage;
    LayeredInteractionCollection& layers =
        Build(stage, R"("MultiInteractionCollectionHumble": {"interactionConfigs": [{)" + Taps("1") + "}, {" +
                         Taps("2") + "}]}");
    EXPECT_EQ(layers.PreviousLayerIndex(), -1);
    EXPECT_EQ(Judge(layers, "1"), "1+1 2 next");
    EXPECT_EQ(layers.PreviousLayerIndex(), 0);
    layers.MoveToLayer(0);
    EXPECT_EQ(Judge(layers, "12"), "1+1 2+2 finished") << "though layer 0 had been finished";
}

TEST(InteractionCollections, ShuffleWhatMayMove) {
    ActivityStage stage;
    stage.Draw({0, 0});
    LayeredInteractionCollection& list =
        Build(stage, R"("SingleInteractionCollectionHumble": {"randomise": true, "interactionConfigs": [
            {"interaction": {"tapId": 1}}, {"interaction": {"tapId": 2}, "ignoreRandomisation": true},
            {"interaction": {"tapId": 3}}, {"interaction": {"tapId": 4}}]})");
    EXPECT_EQ(Names(list.AvailableInteractions()), "3241");
    stage.Draw({0, 0, 0});
    list.Randomise();
    EXPECT_EQ(Names(list.AvailableInteractions()), "3241") << "the order in which they are offered stays";
    EXPECT_EQ(Judge(list, "2413"), "2+1 4+2 1+3 3+4 finished");
}

TEST(InteractionCollections, AreNotMadeFromThemselves) {
    ActivityStage stage;
    EXPECT_EQ(
        FailureOf([&] { Build(stage, R"("LayeredInteractionCollectionMapLoader": {"originalCollection": "Judge"})"); }),
        "LayeredInteractionCollectionMapLoader of Judge is made from itself");
}

TEST(InteractionCollections, KnowTheRightZoneOfEachItem) {
    ActivityStage stage;
    LayeredInteractionCollection& zones = Build(stage, R"("DropInteractionMatchSetHumble": {"count": 2})");
    EXPECT_EQ(Names(zones.AvailableInteractions()), "0on0 0on1 1on0 1on1 ");
    zones.Reject(DropInteraction{0, 1});
    zones.Accept(DropInteraction{1, 1});
    EXPECT_EQ(Names(zones.AcceptableInteractions()), "0on0 ");
    zones.Accept(DropInteraction{0, 0});
    EXPECT_FALSE(zones.IsAvailable(DropInteraction{0, 1})) << "all is done";
}

TEST(InteractionCollections, CrossItemsWithZones) {
    ActivityStage stage;
    LayeredInteractionCollection& cross =
        Build(stage, R"("DropInteractionMultiSetCrossHumble": {"layerCount": 2, "dropIds": [1, 2], "dragIds": [5, 6],
                        "excluding": [{"dragId": 6, "dropId": 2}], "timesToRepeat": 1})");
    EXPECT_EQ(Names(cross.AvailableInteractions()), "5on1 6on1 5on2 ");
    cross.Accept(DropInteraction{6, 1});
    EXPECT_EQ(Names(cross.AvailableInteractions()), "5on1 6on1 5on2 ");
    cross.Accept(DropInteraction{6, 1});
    EXPECT_EQ(Names(cross.AvailableInteractions()), "5on1 5on2 ") << "what a layer has given up stays gone";
}

} // namespace
} // namespace Quillo::Zorbel
