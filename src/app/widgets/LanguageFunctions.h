#pragma once

#include <vector>

#include "engine/sound/AudioSource.h"

namespace Quillo {

// Lets people hear a language before they choose it.
class LanguageFunctions : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> soundsLanguage; // has an audio source for each language, in the order below

    void PlayEnglish() { Play(0); }
    void PlayFrench() { Play(1); }
    void PlayItalian() { Play(2); }
    void PlayChinese() { Play(3); }
    void PlaySpanish() { Play(4); }
    void PlayGerman() { Play(5); }

protected:
    void OnStart() override;

private:
    void Play(std::size_t language);

    std::vector<Engine::Ref<Engine::AudioSource>> sources;
};

} // namespace Quillo
