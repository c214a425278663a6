#include "animation/acting/AudioSourceAnimator.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(AudioSourceAnimator, Component, FIELDS(source) OPERATIONS(Play, Pause, Stop, PlayFromBeginning, SetClip))

void AudioSourceAnimator::Play() {
    Engine::Log::Info("play");
    source->Play();
}

void AudioSourceAnimator::Pause() {
    Engine::Log::Info("pause");
    source->Pause();
}

void AudioSourceAnimator::PlayFromBeginning() {
    Engine::Log::Info("Play from beginning");
    source->Stop();
    source->Play();
}

void AudioSourceAnimator::SetClip(Engine::Asset<Engine::AudioClip> clip) {
    source->Stop();
    Engine::Log::Info("set clip");
    source->clip = std::move(clip);
}

} // namespace Quillo::Games
