#pragma once

#include "animation/acting/GameActor.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/scene/SceneEvent.h"
#include "engine/sound/AudioSource.h"

namespace Quillo::Games {

// A reward that the scene itself directs: a sticker fills in, its word is heard, and stars are let out. The scene
// reports each star that has arrived; the last one ends the reward. Without stars it ends by itself.
class AnimateSticker : public Component {
public:
    Engine::SceneEvent<Ref<AnimateSticker>> OnFinished;

    Ref<SceneObject> stickerContainer; // shown during the reward
    Ref<Engine::Image> stickerInnerBorder;
    Ref<Engine::Image> stickerOuterBorder;
    Ref<Engine::Image> stickerObject;
    Ref<Engine::AudioSource> stickerSound;
    Ref<Engine::AudioSource> sparkleSound;
    Ref<Engine::AudioSource> popSound;
    Ref<SceneObject> stars; // holds them; may be left out
    Ref<Engine::Label> starTextCounter;
    Ref<Engine::AudioSource> wordSource;

    void SetSticker(Engine::Asset<Engine::Sprite> sprite) { stickerObject->sprite = std::move(sprite); }
    void SetStickerColor(Engine::Colour colour) { stickerObject->colour = colour; }
    void SetAudioSource(Ref<Engine::AudioSource> source) { wordSource = source; }

    void StickerController();
    void IncrementStarCount();
    void IncrementStarTextCounter(); // ends the reward

    void ActivateStars(bool shown);
    void ResetFillAmounts() { SetFillAmounts(0); }

protected:
    void OnStart() override { totalStars = stars ? stars->ChildCount() : 0; }

private:
    Routine Reward();
    virtual Routine PlayItemAudio();
    void SetFillAmounts(float amount);

    std::size_t totalStars = 0;
    std::size_t count = 0; // arrived in this reward
    int starCount = 0;     // rewards that are over
};

// The voice of the game says the word.
class AnimateStickerPrefab : public AnimateSticker {
public:
    Ref<CuratedAudioSource> CuratedSource;

private:
    Routine PlayItemAudio() override;
};

} // namespace Quillo::Games
