#pragma once

#include "units/voice/CuratedAudioSource.h"

namespace Quillo {

// The voice of the game for those who don't know its scene. The game names the one that speaks when it starts.
class GameAudioSource : public Engine::Object {
public:
    void RegisterAudioSource(CuratedAudioSource& source) { audioPlayer = &source; }

    // Ends when the clip has been heard.
    Engine::Routine PlayNowAndWait(PackagedClipPtr clip) { co_await audioPlayer->PlayNowAndWait(std::move(clip)); }
    Engine::Routine PlayNowAndWait(Recording clip) { co_await audioPlayer->PlayNowAndWait(std::move(clip)); }
    Engine::Routine Ask(PackagedClipPtr question, float silence) {
        co_await audioPlayer->Ask(std::move(question), silence);
    }
    void AskLater(const PackagedClipPtr& question, float silence) { audioPlayer->AskLater(question, silence); }
    void PlayNow(const PackagedClipPtr& clip, bool isLooping) { audioPlayer->PlayNow(clip, isLooping); }
    void PlayNow(Recording clip) { audioPlayer->PlayNow(std::move(clip), false); }

private:
    Engine::Ref<CuratedAudioSource> audioPlayer;
};

} // namespace Quillo
