#pragma once

#include <cstddef>
#include <map>
#include <memory>
#include <string>

#include "engine/assets/Asset.h"
#include "engine/scene/Object.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/SoundInput.h"

namespace Engine {

class World;

// Records what is heard into clips. Who wants the sound itself as it comes opens the input.
class Microphone : public Object {
public:
    explicit Microphone(World& world);

    // At first a `SpokenInput`, to which only the program speaks.
    std::shared_ptr<ISoundInput> input;
    // The microphones of the computer or phone, if there are any.
    void UseDevices();

    // Gives a clip that is filled while it may already be played; when looping, again and again. Returns as soon as
    // there is something to play, or after a second.
    Asset<AudioClip> Start(const std::string& device, bool isLooping, int seconds, int rate);
    // The next sample of the clip to be written; 0 when there is no recording.
    std::size_t Position(const std::string& device) const;
    // What is heard while it is held is left out.
    void Hold(const std::string& device, bool isHeld);
    void End(const std::string& device);

private:
    struct Recording;
    std::map<std::string, std::shared_ptr<Recording>> recordings; // by device
};

} // namespace Engine
