#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/assets/Asset.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Mixer.h"

// A sine wave of 440 Hz and half the greatest loudness.
float Wave(double second);
std::shared_ptr<Engine::Samples> Tone(double seconds, int rate = Engine::Mixer::rate, int channels = 1);

// A clip of this length. Its name shows in Stage::Playing().
Engine::Asset<Engine::AudioClip> ToneClip(double seconds, std::string name = "tone");
// The contents of a WAV file.
std::string WavOf(const Engine::Samples& samples);

float Loudness(std::span<const Engine::Mixer::Frame> heard);
