#pragma once

#include "animation/acting/GameActor.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "units/words/AssetManagers.h"

namespace Quillo::Games {

// A star of the reward. It appears, and flies to the child's other stars by way of a place in the middle.
// An AnimateStar flies straight there.
class StarActor : public GameActor {
public:
    Ref<SceneObject> middleTarget;
    Ref<SceneObject> endTarget;
    float speed = 4; // units a second, on the first half of the way

    Routine Animate();
    // Hidden, back where it began.
    void Reset();

private:
    Routine FlyTo(Ref<SceneObject> target, float unitsASecond);

    glm::vec3 initialPosition{0};
};

// The reward for a right answer: a sticker with the word, then stars, then one more on the child's counter.
class StickerActor : public GameActor {
public:
    Ref<SceneObject> stickerContainer; // shown during the reward, with all that follows
    Ref<Engine::Image> stickerInnerBorder;
    Ref<Engine::Image> stickerOuterBorder;
    Ref<Engine::Image> sticker;
    Recording stickerSound;
    Recording sparkleSound;
    Recording popSound;
    std::vector<Ref<StarActor>> stars;
    Ref<Engine::Label> starTextCounter;
    Ref<CuratedAudioSource> audioPlayer;
    Ref<AtomicUnitAssetManager> unitAssets;
    bool copyStickerColor = false; // always tint the sticker

    // Ends when the reward is over. `useColor` tints the sticker with the colour of the word.
    Routine Animate(Unit unit, bool useColor);
    // Phrases have no sticker.
    Routine Animate(Phrase) { co_return; }
    Routine IncrementStarTextCounter();
    // Both, for each of the words.
    Routine Reward(Units units);

    void Pause() override;
    void Resume() override;

protected:
    std::vector<Ref<CuratedAudioSource>> Voices() const override { return {audioPlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {stars.begin(), stars.end()}; }

private:
    Routine ShowSticker(Unit unit, bool useColor);
    Routine FillIn();
    Routine LetStarsFly();
    void SetFillAmounts(float amount);
};

} // namespace Quillo::Games
