#pragma once

#include <memory>

#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"

namespace Engine {

class Voice;

// Plays one clip at a time, while its object is active.
//
// Its position moves at the beginning of a frame: it stays at 0 for the rest of the frame in which it was told to
// play, and is above 0 in the next, unless the clip has ended by then.
class AudioSource : public Component {
public:
    ~AudioSource() override;

    Asset<AudioClip> clip; // another one, or none, ends what plays
    float volume = 1;
    bool loop = false;

    // From the beginning; a paused clip goes on.
    void Play();
    void Pause();
    void UnPause();
    void Stop();

    bool IsPlaying() const { return state == State::Playing && HasItsClip(); }
    bool IsPaused() const { return state == State::Paused && HasItsClip(); }

    // In seconds; exactly 0 when the source neither plays nor is paused. Setting it does nothing then.
    float Position() const;
    void SetPosition(float seconds);

private:
    friend class Sound;
    enum class State { Stopped, Playing, Paused };

    void LeaveLists() final { Stop(); }

    // The one that it was told to play.
    bool HasItsClip() const { return clip && clip == playedClip; }
    // False when there is nothing left to play.
    bool Move(double seconds);
    void Tune();

    void StartVoice();
    void StopVoice();

    State state = State::Stopped;
    double position = 0;
    Asset<AudioClip> playedClip;
    std::shared_ptr<Voice> voice;
};

} // namespace Engine
