#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioMixer.h"

namespace Engine {

class Voice;

// Plays one clip at a time, while its object is active, and short ones on top of it.
//
// Its position moves at the beginning of a frame: it stays at 0 for the rest of the frame in which it was told to
// play, and is above 0 in the next, unless the clip has ended by then.
class AudioSource : public Component {
public:
    ~AudioSource() override;

    Asset<AudioClip> clip; // another one, or none, ends what plays
    float volume = 1;
    bool loop = false;
    bool playWhenShown = false;
    Ref<AudioMixer> mixer; // none: sounds as recorded

    // From the beginning; a paused clip goes on.
    void Play();
    void Pause();
    void UnPause();
    void Stop();
    // Once, whatever else it plays. Pause and Stop mean these clips, too; all other members don't.
    void PlayOnTop(Asset<AudioClip> sound) { PlayOnTopAt(1, std::move(sound)); }
    // The same, so many times as loud.
    void PlayOnTopAt(float loudness, Asset<AudioClip> sound);

    bool IsPlaying() const { return state == State::Playing && HasItsClip(); }
    bool IsPaused() const { return state == State::Paused && HasItsClip(); }

    // In seconds; exactly 0 when the source neither plays nor is paused. Setting it does nothing then.
    float Position() const;
    void SetPosition(float seconds);
    int PositionInSamples() const;

    // How loud the parts of the sound are that was heard just now, from the lowest to the highest pitch: 1 for a tone
    // as loud as can be. Of the clip itself, whatever the volume.
    std::array<float, 1024> Spectrum() const;

protected:
    void OnEnabled() override;

private:
    friend class Sound;
    enum class State { Stopped, Playing, Paused };
    struct Extra {
        Asset<AudioClip> clip;
        std::shared_ptr<Voice> voice;
        float loudness;
        double position = 0;
    };

    void LeaveLists() final { Stop(); }

    bool CanPlay(const Asset<AudioClip>& sound) const;
    // The one that it was told to play.
    bool HasItsClip() const { return clip && clip == playedClip; }
    // False when there is nothing left to play.
    bool Move(double seconds);
    bool MoveClip(double seconds);
    void Tune();
    void Tune(Voice& voice, float loudness = 1) const;

    void StopClip();
    void StartVoice();
    void StopVoice();

    State state = State::Stopped;
    double position = 0;
    Asset<AudioClip> playedClip;
    std::shared_ptr<Voice> voice;
    std::vector<Extra> onTop;
};

} // namespace Engine
