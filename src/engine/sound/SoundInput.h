#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine {

// Where sound comes in: the microphones of the device.
class ISoundInput {
public:
    virtual ~ISoundInput() = default;

    // In samples a second. Both are 0 when the device takes any.
    struct Rates {
        int lowest = 0, highest = 0;
    };
    struct Format {
        int rate = 16000;
        int channels = 1;
    };
    // Gets interleaved values between -1 and 1, a stretch at a time.
    using Listener = std::function<void(std::span<const float> values)>;

    virtual std::vector<std::string> Devices() = 0;
    virtual Rates RatesOf(const std::string& device) = 0;
    // Listens until the result is dropped. The listener is called from a thread of the device, perhaps before this
    // returns. Throws when the device can't be opened.
    virtual std::shared_ptr<void> Open(const std::string& device, Format format, Listener listener) = 0;
};

// Those of the computer or phone.
std::shared_ptr<ISoundInput> MakeSoundInput();

} // namespace Engine
