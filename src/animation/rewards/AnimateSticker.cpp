/*
 * Fills in a sticker, plays its word and lets stars out, then leaves it to the scene to report
 * them. StickerController starts Reward, which hands over to IncrementStarCount when there are
 * stars and ends the reward itself when there are none. Both ways meet in
 * IncrementStarTextCounter, which shows the number of rewards, hides the sticker, empties the
 * fills and raises OnFinished. The subclass changes how the word is heard.
 */
#include "animation/rewards/AnimateSticker.h"

#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(AnimateSticker, Component,
          FIELDS(OnFinished, stickerContainer, stickerInnerBorder, stickerOuterBorder, stickerObject, stickerSound,
                 sparkleSound, popSound, stars, starTextCounter, wordSource)
              OPERATIONS(SetSticker, SetStickerColor, SetAudioSource, StickerController, IncrementStarCount,
                         IncrementStarTextCounter, ActivateStars, ResetFillAmounts))
COMPONENT(AnimateStickerPrefab, AnimateSticker, FIELDS(CuratedSource))

void AnimateSticker::StickerController() {
    stickerContainer->SetActive(true);
    StartRoutine(Reward());
}

Routine AnimateSticker::Reward() {
    stickerSound->Play();
    constexpr int frames = 20;
    for (int frame = 1; frame <= frames; ++frame) {
        // Steps of 0.05, one a frame, from 0.05 to 1.
        SetFillAmounts(static_cast<float>(frame) / frames);
        co_await NextFrame();
    }
    co_await Seconds(0.5);
    co_await PlayItemAudio();
    ActivateStars(true);
    sparkleSound->Play();
    // With stars, the last arrival raises starCount instead; going on here would count the reward
    // twice.
    if (totalStars > 0) co_return;
    co_await Until([this] { return IsSilent(sparkleSound); });
    ++starCount;
    IncrementStarTextCounter();
}

Routine AnimateSticker::PlayItemAudio() {
    wordSource->Play();
    co_await Seconds(LengthOf(wordSource->clip));
}

void AnimateSticker::IncrementStarCount() {
    ++count;
    Log::Info("Star Count: {}", starCount);
    // With three stars the third report gets past this, and count starts at 0 again for the next
    // reward.
    if (count != totalStars) return;
    count = 0;
    ++starCount;
    IncrementStarTextCounter();
}

void AnimateSticker::IncrementStarTextCounter() {
    popSound->Play();
    starTextCounter->text = std::to_string(starCount);
    ActivateStars(false);
    stickerContainer->SetActive(false);
    ResetFillAmounts();
    OnFinished.Raise(this);
}

void AnimateSticker::ActivateStars(bool shown) {
    if (stars) Show(stars->Children(), shown);
}

void AnimateSticker::SetFillAmounts(float amount) {
    for (const auto& image : {stickerInnerBorder, stickerOuterBorder, stickerObject}) image->fill = amount;
}

Routine AnimateStickerPrefab::PlayItemAudio() {
    CuratedSource->Resume();
    co_await CuratedSource->Wait();
}

} // namespace Quillo::Games
