/*
 * Plays a reward for a word: the sticker fills in to a sound, the word is spoken, and the stars
 * fly together. Animate runs these parts in turn and clears up behind them; Reward does so for
 * each unit and raises the counter after each. The sounds go through one audio player, so waiting
 * on it tells when they are over. The stars fly in routines of their own, whose handles tell when
 * the last has landed.
 */
#include "animation/rewards/StickerActor.h"

#include <algorithm>
#include <charconv>

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(StarActor, GameActor, FIELDS(middleTarget, endTarget, speed))
COMPONENT(StickerActor, GameActor,
          FIELDS(stickerContainer, stickerInnerBorder, stickerOuterBorder, sticker, stickerSound, sparkleSound,
                 popSound, stars, starTextCounter, audioPlayer, unitAssets, copyStickerColor))

// When one part fails, the others follow all the same, and the reward ends.
Routine StickerActor::Animate(Unit unit, bool useColor) {
    Show(stickerContainer);
    co_await Try([&] { return ShowSticker(unit, useColor || copyStickerColor); });
    co_await Try([&] { return LetStarsFly(); });
    Hide(stickerContainer);
    SetFillAmounts(0);
}

Routine StickerActor::ShowSticker(Unit unit, bool useColor) {
    const Ref<AtomicUnitPackage> package = unitAssets->GetPackage(unit);
    const bool hasPicture = package && package->sticker;
    if (!hasPicture) Log::Warning("{} has no picture of \"{}\"", Describe(), unit.UnitValue());
    // A missing picture switches off only the image; the sound, and the word if there is a
    // package, are still played.
    sticker->SetEnabled(hasPicture);
    if (package) {
        sticker->sprite = package->sticker;
        if (useColor) sticker->colour = package->color;
    }
    // Not awaited, so the sticker fills while its sound plays.
    StartRoutine(FillIn());
    co_await audioPlayer->PlayNowAndWait(stickerSound);
    co_await Seconds(0.5);
    if (package) co_await audioPlayer->PlayNowAndWait(package->Clip());
}

Routine StickerActor::FillIn() {
    constexpr int frames = 20;
    for (int frame = 1; frame <= frames; ++frame) {
        SetFillAmounts(static_cast<float>(frame) / frames);
        co_await NextFrame();
    }
}

Routine StickerActor::LetStarsFly() {
    std::vector<RoutineHandle> flights;
    for (const auto& star : stars) {
        if (star) flights.push_back(StartRoutine(star->Animate()));
    }
    audioPlayer->PlayNow(sparkleSound, false);
    Log::Info("Done");
    // With no stars the list is empty, none_of is true at once, and only the sound is waited for.
    co_await Until([&] { return std::ranges::none_of(flights, &RoutineHandle::IsRunning); });
    co_await audioPlayer->Wait();
    // Only after the flights and the sound, since Reset hides the stars.
    for (const auto& star : stars) {
        if (star) star->Reset();
    }
}

void StickerActor::SetFillAmounts(float amount) {
    for (const auto& image : {stickerInnerBorder, stickerOuterBorder, sticker}) {
        if (image) image->fill = amount;
    }
}

Routine StickerActor::IncrementStarTextCounter() {
    co_await audioPlayer->PlayNowAndWait(popSound);
    std::string& text = starTextCounter->text;
    int count = 0;
    const char* const end = text.data() + text.size();
    // Only a text that is a number to its very end counts: "12" becomes 13, "12a" becomes 1, and
    // so does an empty text.
    if (std::from_chars(text.data(), end, count).ptr != end) count = 0;
    text = std::to_string(count + 1);
}

Routine StickerActor::Reward(Units units) {
    for (const Unit& unit : units) {
        co_await Animate(unit, false);
        co_await IncrementStarTextCounter();
    }
}

void StickerActor::Pause() {
    Log::Info("Paused");
    GameActor::Pause();
}

void StickerActor::Resume() {
    Log::Info("Resumed");
    GameActor::Resume();
}

Routine StarActor::Animate() {
    object->SetActive(true);
    initialPosition = object->transform.LocalPosition();
    co_await FlyTo(middleTarget, speed);
    co_await FlyTo(endTarget, speed * 1.5f);
}

Routine StarActor::FlyTo(Ref<SceneObject> target, float unitsASecond) {
    // At the default speed of 4 the two flights ask for 4.05 and 6.05.
    return MoveTowards(object, target, unitsASecond + 0.05f, {.within = 1});
}

void StarActor::Reset() {
    object->transform.SetLocalPosition(initialPosition);
    object->SetActive(false);
}

} // namespace Quillo::Games
