#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"

namespace Engine {

// Changes how the sources sound that go through it. The game may set its values, by their names, while they play.
class AudioMixer : public Component {
public:
    OrderedMap<std::string, float> values;

    // How much higher everything sounds: 2 is an octave, 1 is as recorded. The sound is as long as before.
    static constexpr auto pitch = "PitchShifter";
    // Of how many samples the pieces are from which a higher or lower sound is made.
    static constexpr auto pieceLength = "FFTShifter";

    // Nothing when the mixer has no such value.
    const float* Find(const std::string& name) const { return values.Find(name); }
    void Set(const std::string& name, float value) { values[name] = value; }
};

} // namespace Engine
