/*
 * Turns the score and the result code in the store into what the child sees and into which blocks
 * run next. The bar component only displays: one block empties it, and another slides it up to the
 * score and gives out medals on the way. A branching block and a gate leave the bar alone and
 * decide from the stored score. The blocks pass nothing to one another directly, so the speech
 * prompt has to have saved its outcome before they run.
 */
#include <cmath>

#include "animation/acting/Clips.h"
#include "animation/acting/SceneObjects.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/draw/Label.h"
#include "engine/draw/Slider.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Director.h"
#include "engine/scene/World.h"
#include "framework/core/Block.h"
#include "framework/core/BlockProcessing.h"
#include "texts/Intl.h"

// What activities do with the score and the result code that a speech prompt has left in the store.
namespace Quillo::Speech {

using namespace Engine;
using namespace Zorbel;
using Games::Hide;
using Games::Show;

// A bar that fills up to the score, with a medal at each step.
class SoapboxScoreBarView : public Component {
public:
    Ref<Slider> scoreSlider; // from 0 to 100
    Ref<Label> percentageText;
    Ref<Visual> starBurstBackground;
    Ref<SceneObject> connectionFailPopup;
    Ref<Label> connectionFailText;
    Ref<SceneObject> bronzeMedal, silverMedal, goldMedal;
    Ref<Director> bronzeAnim, silverAnim, goldAnim;

    // Without a text, that the service was not reached.
    void ShowConnectionError(const std::string& errorText) {
        connectionFailText->text = errorText.empty() ? Intl::Strings().SoapboxConnectionFailed : errorText;
        connectionFailPopup->SetActive(true);
    }
    void HideConnectionError() { Hide(connectionFailPopup); }

    void SetScore(float score) {
        scoreSlider->SetValue(score);
        // The text is read back from the slider, not from `score`, so that both show the same
        // number. By default halves go to the even neighbour: 72.5 gives 72%, 73.5 gives 74%.
        percentageText->text = fmt::format("{}%", std::lrint(scoreSlider->value));
    }
    // The connection popup is left as it is; HideConnectionError takes it away.
    void Reset() {
        SetScore(0);
        starBurstBackground->colour = {1, 1, 1, 0.12f};
        for (const auto& medal : {bronzeMedal, silverMedal, goldMedal}) Hide(medal);
    }
};

COMPONENT(SoapboxScoreBarView, Component,
          FIELDS(scoreSlider, percentageText, starBurstBackground, connectionFailPopup, connectionFailText, bronzeMedal,
                 silverMedal, goldMedal, bronzeAnim, silverAnim, goldAnim)
              OPERATIONS(ShowConnectionError, HideConnectionError))

class ResetSpeechScoreSliderBlock : public CommandBlock {
public:
    Ref<SoapboxScoreBarView> scoreBarView;

    void Run() override { scoreBarView->Reset(); }
};

COMPONENT(ResetSpeechScoreSliderBlock, CommandBlock, FIELDS(scoreBarView))

// A child whose words could not be scored sees a fair score all the same.
class ShowSpeechScoreBlock : public VisualController {
public:
    Ref<SoapboxScoreBarView> scoreBarView;
    float timeToSlide = 0;         // seconds
    float timeDelayAfterSlide = 0; // seconds
    StoreKeyProperty scoreKey;
    StoreKeyProperty connectionSuccess;
    Asset<AudioClip> congratulateAudio;
    // These must rise from bronze to gold, because AnimateTrophies stops at the first step that is
    // not reached.
    float pointsForBronze = 65, pointsForSilver = 75, pointsForGold = 80;
    Colour bronzeBurstColour = Colour::Bytes(239, 177, 53, 40);
    Colour silverBurstColour = Colour::Bytes(224, 224, 224, 80);
    Colour goldBurstColour = Colour::Bytes(248, 194, 57, 100);

    Routine Activate() override {
        const float score = store->First<float>(scoreKey);
        const int code = store->First<int>(connectionSuccess);
        // The popup is optional. Without one, a failure shows up in the height of the bar alone.
        if (scoreBarView->connectionFailPopup) ShowFailure(code);
        // A score of 0 with a positive code, such as HTTP status 503, slides to a drawn target
        // from 65 to 75, enough for bronze by default. A score of 0 with code 0 or -1 leaves the
        // bar empty. The drawn target is not saved, so other blocks still read 0.
        if (score > 0 || code > 0) {
            co_await SlideUpOverTime(score > 0 ? score : Random::Float(65, 75));
        } else {
            scoreBarView->SetScore(0);
        }
        co_await Seconds(timeDelayAfterSlide);
        // This tests the stored score, so a target that was merely drawn brings no applause.
        if (score > 5 && congratulateAudio)
            co_await Games::PlayForItsLength(*object->Get<AudioSource>(), congratulateAudio, true);
    }

private:
    void ShowFailure(int code) {
        // Positive codes take the other path and hide the popup, since the child then gets a drawn
        // score instead of an error.
        if (code < 0) {
            scoreBarView->ShowConnectionError(Fill("{0}: {1}", Intl::Strings().Error, code));
        } else {
            scoreBarView->HideConnectionError();
        }
    }

    // Eases in and out: a quarter of the way through the time, a target of 80 stands at 80 *
    // 0.0625 * 2.5 = 12.5, and halfway at 40. With a `timeToSlide` of 0 the loop is skipped, so
    // nothing is divided by it and the bar jumps to the target.
    Routine SlideUpOverTime(float target) {
        int medals = 0;
        for (float elapsed = 0; elapsed < timeToSlide; elapsed += world.clock.FrameSeconds()) {
            const float part = elapsed / timeToSlide;
            scoreBarView->SetScore(target * part * part * (3 - 2 * part));
            AnimateTrophies(scoreBarView->scoreSlider->value, medals);
            co_await NextFrame();
        }
        // The loop ends before `part` gets to 1, so the exact target, and a medal that needs it,
        // are settled here.
        scoreBarView->SetScore(target);
        AnimateTrophies(target, medals);
    }

    // `shown` counts the medals that the child has got already.
    void AnimateTrophies(float current, int& shown) {
        const SoapboxScoreBarView& bar = *scoreBarView;
        // The rows refer to the bar's own objects and stand in the order in which medals are won;
        // `shown` is an index into them.
        const struct {
            float points;
            const Ref<SceneObject>& medal;
            const Ref<Director>& animation;
            Colour burst;
        } steps[] = {{pointsForBronze, bar.bronzeMedal, bar.bronzeAnim, bronzeBurstColour},
                     {pointsForSilver, bar.silverMedal, bar.silverAnim, silverBurstColour},
                     {pointsForGold, bar.goldMedal, bar.goldAnim, goldBurstColour}};
        // One call can pass several steps: from no medals, 78 gives bronze and silver by default,
        // and the burst keeps the silver colour. Since `shown` is kept between calls, a medal's
        // animation is not started again on the next frame.
        for (; shown < 3 && current >= steps[shown].points; ++shown) {
            Show(steps[shown].medal);
            steps[shown].animation->Play();
            bar.starBurstBackground->colour = steps[shown].burst;
        }
    }
};

COMPONENT(ShowSpeechScoreBlock, CommandBlock,
          FIELDS(scoreBarView, timeToSlide, timeDelayAfterSlide, scoreKey, connectionSuccess, congratulateAudio,
                 pointsForBronze, pointsForSilver, pointsForGold, bronzeBurstColour, silverBurstColour,
                 goldBurstColour))

// Its own walk goes on without waiting for the one that it chooses.
class BranchOnSpeechScoreBlock : public CommandBlock {
public:
    int scoreToleranceLevel = 0; // more is a success
    Ref<SceneObject> activateOnSuccessBlock;
    Ref<SceneObject> activateOnFailBlock;
    Ref<SceneObject> connectionFailPopup;
    StoreKeyProperty scoreKey;
    StoreKeyProperty connectionSuccess;

    void Run() override {
        Show(connectionFailPopup, !IsConnected());
        // The score must be above the level: with level 70, exactly 70 takes the failure block. A
        // failed scoring has stored 0, which fails at level 0 too.
        ProcessBlock(store->First<float>(scoreKey) > scoreToleranceLevel ? activateOnSuccessBlock
                                                                         : activateOnFailBlock);
    }
    void ProcessBlock(Ref<SceneObject> block) { StartRoutine(BlockProcessing::Process(std::move(block))); }

private:
    // A scene may keep it as yes or no; a speech prompt leaves a result code, of which 0 is good.
    bool IsConnected() const {
        // A yes or no wins over a code. With neither in the store, or with a code other than 0,
        // this counts as not connected, so -1 for nothing heard shows the popup too.
        const auto flags = store->FindAll<bool>(connectionSuccess);
        if (!flags.empty()) return flags.front();
        const auto codes = store->FindAll<int>(connectionSuccess);
        return !codes.empty() && codes.front() == 0;
    }
};

COMPONENT(BranchOnSpeechScoreBlock, CommandBlock,
          FIELDS(scoreToleranceLevel, activateOnSuccessBlock, activateOnFailBlock, connectionFailPopup, scoreKey,
                 connectionSuccess) OPERATIONS(ProcessBlock))

ENUMERATION(ButtonGates, LessThan, EqualTo, GreaterThan, LessThanOrEqualTo, GreaterThanOrEqualTo)

class IfSpeechScoreGate : public GateBlock {
public:
    StoreKeyProperty scoreKey;
    ButtonGates gate = ButtonGates::LessThan;
    int isGatedTo = 0;

    bool IsOpen() override {
        const float score = store->First<float>(scoreKey);
        switch (gate) {
        case ButtonGates::LessThan: return score < isGatedTo;
        case ButtonGates::GreaterThan: return score > isGatedTo;
        case ButtonGates::LessThanOrEqualTo: return score <= isGatedTo;
        case ButtonGates::GreaterThanOrEqualTo: return score >= isGatedTo;
        case ButtonGates::EqualTo: break;
        }
        // Equality drops the fraction first, so 79.9 equals 79, while the other comparisons use
        // the score with its fraction.
        return static_cast<int>(score) == isGatedTo;
    }
};

COMPONENT(IfSpeechScoreGate, GateBlock, FIELDS(scoreKey, gate, isGatedTo))

} // namespace Quillo::Speech
