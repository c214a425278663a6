/*
 * Runs the blocks that show a speech score, reset its bar, branch on it and open a gate by it.
 * Score() puts a score and a connection code into the store under the keys that the scene gives
 * its blocks. Run() then plays a block to its end, and Bar() sums up the visible result as one
 * line of text. The blocks share the store and the popup, so within a test the order of the steps
 * matters.
 */
#include <gtest/gtest.h>

#include "engine/draw/Label.h"
#include "engine/draw/Slider.h"
#include "engine/scene/GamePause.h"
#include "framework/core/Block.h"
#include "speech/SpeechStage.h"
#include "support/Sounds.h"

namespace Quillo::Speech {
namespace {

using namespace Engine;

// The template is copied once for each medal, with {name} filled in, so "Bronze turns" is the
// child that bronzeAnim refers to. Medals and popup start inactive, which lets Bar() tell by
// IsActive() what has been shown.
constexpr auto scene = R"({
    "templates": { "medal": { "name": "{name}", "active": false, "children": [{ "name": "{name} turns", "Director": {} }] } },
    "objects": [
        { "name": "Bar", "Slider": { "greatest": 100 },
          "SoapboxScoreBarView": {
              "scoreSlider": "Bar", "percentageText": "Percent", "starBurstBackground": "Burst",
              "connectionFailPopup": "Popup", "connectionFailText": "Problem",
              "bronzeMedal": "Bronze", "silverMedal": "Silver", "goldMedal": "Gold",
              "bronzeAnim": "Bronze turns", "silverAnim": "Silver turns", "goldAnim": "Gold turns" },
          "children": [{ "name": "Percent", "Label": {} }, { "name": "Burst", "SpriteRenderer": {} },
                       { "name": "Popup", "active": false, "children": [{ "name": "Problem", "Label": {} }] },
                       { "template": "medal", "each": { "name": ["Bronze", "Silver", "Gold"] } }] },
        { "name": "Show", "ShowSpeechScoreBlock": { "scoreBarView": "Bar", "timeToSlide": 2, "timeDelayAfterSlide": 1,
                                                    "scoreKey": "score", "connectionSuccess": "code",
                                                    "congratulateAudio": "great.wav" }, "AudioSource": {} },
        { "name": "Reset", "ResetSpeechScoreSliderBlock": { "scoreBarView": "Bar" } },
        { "name": "Choose", "BranchOnSpeechScoreBlock": {
              "scoreToleranceLevel": 60, "activateOnSuccessBlock": "Good", "activateOnFailBlock": "Bad",
              "connectionFailPopup": "Popup", "scoreKey": "score", "connectionSuccess": "code" } },
        { "name": "Good", "SaveStringToStoreBlock": { "storeKeyToSaveTo": "way", "value": "good" } },
        { "name": "Bad", "SaveStringToStoreBlock": { "storeKeyToSaveTo": "way", "value": "bad" } }
    ]})";

class SpeechScoreBlocks : public testing::Test {
protected:
    SpeechScoreBlocks() {
        // Has to be there before the scene is loaded, since the Show block names it as
        // congratulateAudio.
        stage.assets.Put("great.wav", WavOf(*Tone(1)));
        stage.services = stage.world.MakeContainer(); // of a game
        stage.Load(scene);
    }

    void Run(const char* block) {
        auto& run = stage.Get<Zorbel::Block>(block);
        run.Run();
        // A block may go on over many frames, as Show does with its slide and delay, so time is
        // played until it has ended.
        stage.PlayUntil([&] { return !run.IsRunning(); });
    }
    void Score(float score, int code) {
        stage.store.Save("score", score);
        stage.store.Save("code", code);
    }
    // What the child sees of it: "80% Bronze Silver Gold"
    std::string Bar() const {
        // The parts come in a fixed order: the percentage, the active medals from bronze to gold,
        // then the popup's text if it is open.
        std::string seen = stage.Get<Label>("Percent").text;
        for (const char* part : {"Bronze", "Silver", "Gold"}) {
            if (stage[part].IsActive()) seen += fmt::format(" {}", part);
        }
        return stage["Popup"].IsActive() ? seen + " " + stage.Get<Label>("Problem").text : seen;
    }

    SpeechStage stage;
};

TEST_F(SpeechScoreBlocks, FillTheBarUpToTheScore) {
    const struct {
        float score;
        int code;
        const char* seen;
    } cases[] = {{100, 0, "100% Bronze Silver Gold"},
                 {80, 0, "80% Bronze Silver Gold"},
                 {75, 0, "75% Bronze Silver"},
                 {65, 0, "65% Bronze"},
                 {9.5f, 0, "10%"},
                 {0, 0, "0%"},
                 {0, -1, "0% Error: -1"}};
    for (const auto& [score, code, seen] : cases) {
        Run("Reset");
        EXPECT_EQ(stage.Get<Slider>("Bar").value, 0);
        Score(score, code);
        Run("Show");
        EXPECT_EQ(Bar(), seen);
    }
    // With code 10002 the stored 0 is not shown, but the 70 given to Draw. Reset isn't run in
    // between, so the error of the last case must also be gone after Show alone.
    stage.Draw({70});
    Score(0, 10002);
    Run("Show");
    EXPECT_EQ(Bar(), "70% Bronze") << "No child suffers for the network";
}

TEST_F(SpeechScoreBlocks, PraiseTheChildWhenTheMenuIsClosed) {
    Score(80, 0);
    auto& show = stage.Get<Zorbel::Block>("Show");
    show.Run();
    // This is after the slide of 2 s and within the delay of 1 s that follows it.
    stage.Play(2.5);
    stage.world.System<GamePause>().Begin();
    // Longer than the rest of the delay and the sound of 1 s together, so praise that ran on
    // during the pause would be over by the check below.
    stage.Play(5);
    stage.world.System<GamePause>().End();
    stage.Play(0.2);
    EXPECT_FALSE(stage.Playing().empty());
    EXPECT_TRUE(show.IsRunning()) << "nobody else speaks meanwhile";
}

TEST_F(SpeechScoreBlocks, ChooseTheWayByTheScore) {
    // Called without Run(), since the way is already stored when the block's own Run() returns. An
    // empty store counts as a failure and opens the popup.
    stage.Get<Zorbel::Block>("Choose").Run();
    EXPECT_EQ(stage.store.First<std::string>("way"), "bad");
    EXPECT_TRUE(stage["Popup"].IsActive()) << "Nothing was scored yet";
    // The score must lie above scoreToleranceLevel: 60 itself still fails and 61 passes.
    Score(60, 0);
    Run("Choose");
    EXPECT_EQ(stage.store.First<std::string>("way"), "bad");
    Score(61, 0);
    Run("Choose");
    EXPECT_EQ(stage.store.First<std::string>("way"), "good");
    EXPECT_FALSE(stage["Popup"].IsActive());
    // A bool is not taken as the code 0, although false would convert to it, so the popup opens
    // again.
    stage.store.Save("code", false);
    Run("Choose");
    EXPECT_TRUE(stage["Popup"].IsActive());
}

TEST_F(SpeechScoreBlocks, OpenTheGateForTheRightScores) {
    Score(72.7f, 0);
    // EqualTo drops the fraction, so 72.7 equals 72 and not 73. The other gates compare the full
    // value: 72.7 is greater than 72 and therefore not less than or equal to it, though EqualTo
    // accepts 72.
    const std::pair<const char*, bool> cases[] = {{R"("EqualTo", "isGatedTo": 72)", true},
                                                  {R"("EqualTo", "isGatedTo": 73)", false},
                                                  {R"("LessThan", "isGatedTo": 73)", true},
                                                  {R"("GreaterThan", "isGatedTo": 72)", true},
                                                  {R"("LessThanOrEqualTo", "isGatedTo": 72)", false},
                                                  {R"("GreaterThanOrEqualTo", "isGatedTo": 73)", false}};
    for (const auto& [gate, isOpen] : cases) {
        // Doubled braces stand for single ones in fmt; the one plain pair takes the gate's name
        // together with its isGatedTo.
        const std::string object =
            fmt::format(R"({{ "name": "Gate", "IfSpeechScoreGate": {{ "scoreKey": "score", "gate": {} }} }})", gate);
        Engine::Scene& gates = stage.Load(R"({"objects": [)" + object + "]}");
        EXPECT_EQ(stage.Get<Zorbel::Block>("Gate").IsOpen(), isOpen) << gate;
        // Each round loads another object called Gate, so the old one has to go before the next
        // lookup by name.
        stage.world.scenes.Unload(gates);
        stage.Frame();
    }
}

} // namespace
} // namespace Quillo::Speech
