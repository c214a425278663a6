#include <vector>

#include "engine/scene/ClassTable.h"
#include "engine/sound/AudioSource.h"

namespace Quillo {

using namespace Engine;

// Lets people hear a language before they choose it.
class LanguageFunctions : public Component {
public:
    Ref<SceneObject> soundsLanguage; // has an audio source for each language, in the order below

    void PlayEnglish() { Play(0); }
    void PlayFrench() { Play(1); }
    void PlayItalian() { Play(2); }
    void PlayChinese() { Play(3); }
    void PlaySpanish() { Play(4); }
    void PlayGerman() { Play(5); }

protected:
    void OnStart() override { sources = soundsLanguage->GetAll<AudioSource>(); }

private:
    void Play(std::size_t language) {
        if (language < sources.size()) sources[language]->Play();
    }

    std::vector<Ref<AudioSource>> sources;
};

COMPONENT(LanguageFunctions, Component,
          FIELDS(soundsLanguage) OPERATIONS(PlayEnglish, PlayFrench, PlayItalian, PlayChinese, PlaySpanish, PlayGerman))

} // namespace Quillo
