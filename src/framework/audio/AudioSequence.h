#pragma once

#include <string>
#include <variant>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/sound/AudioClip.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

// A clip and the ids of the words that it says, in the order in which they are heard.
struct ZorbelAudioClip {
    std::vector<std::string> ids;
    Engine::Asset<Engine::AudioClip> audioClip;
};

// Clips that lie in the store, such as those of the words that the lesson has chosen.
class AudioClips : public Engine::Object, public std::vector<ZorbelAudioClip> {};

template <>
inline constexpr std::string_view missing<AudioClips> =
    "Resource Id: {} could not be fetched from store as IAudioClipsAudioAssetResource";

struct Silence {
    float duration = 0; // seconds
};

// What is heard one after the other.
using AudioSequence = std::vector<std::variant<ZorbelAudioClip, Silence>>;

} // namespace Quillo::Zorbel
