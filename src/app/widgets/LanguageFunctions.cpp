#include "app/widgets/LanguageFunctions.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(LanguageFunctions, Component,
          FIELDS(soundsLanguage) OPERATIONS(PlayEnglish, PlayFrench, PlayItalian, PlayChinese, PlaySpanish, PlayGerman))

void LanguageFunctions::OnStart() { sources = soundsLanguage->GetAll<AudioSource>(); }

void LanguageFunctions::Play(std::size_t language) {
    if (language < sources.size()) sources[language]->Play();
}

} // namespace Quillo
