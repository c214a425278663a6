#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Ref.h"
#include "engine/sound/AudioSource.h"

namespace Quillo::Handlers {

// The clicks of the interface and the music behind it. Both go on when scenes change.
class UiAudioPlayerHandler : public Engine::Object {
public:
    using AudioClip = Engine::Asset<Engine::AudioClip>;

    explicit UiAudioPlayerHandler(Engine::World& world);

    // For their volume, clip and loop.
    Engine::Ref<Engine::AudioSource> UIPlayer;
    Engine::Ref<Engine::AudioSource> backgroundPlayer;
    bool Muted = false; // for whoever asks; it silences nothing

    // Each sound replaces the one before.
    void OnClickPlayLockedButtonSound() { OnClickPlayAudioClip(lockedButtonClick); }
    void OnClickPlayButtonSound() { OnClickPlayAudioClip(selectionButtonClick); }
    void OnClickPlayInputFieldSound() { OnClickPlayAudioClip(inputFieldClick); }
    void OnClickPlayAudioClip(const AudioClip& clip);

    void OnStartPlayBackgroundMusic() { backgroundPlayer->Play(); }
    void StopBackgroundMusic() {
        if (backgroundPlayer) backgroundPlayer->Stop();
    }

private:
    const AudioClip lockedButtonClick = AudioClip::Named("sounds/interface/locked_button.ogg");
    const AudioClip selectionButtonClick = AudioClip::Named("sounds/interface/button.ogg");
    const AudioClip inputFieldClick = AudioClip::Named("sounds/interface/input_field.ogg");
};

} // namespace Quillo::Handlers
