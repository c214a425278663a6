#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/LivePicture.h"
#include "engine/scene/Object.h"

namespace Engine {

class PictureStream;
class World;

// What a camera of the device sees, while it is on. It has its real size some frames after the start.
class CameraPicture : public Object, public LivePicture {
public:
    // A computer without a camera has two that show a ball in motion, as a phone has one on either side.
    static std::vector<std::string> Devices();

    CameraPicture(World& world, std::string device);
    ~CameraPicture() override;

    void Play();
    // Keeps what was seen last.
    void Stop();
    bool IsPlaying() const { return isPlaying; }

private:
    void Update(float);

    World& world;
    const std::string device;
    bool isPlaying = false;
    double begun = 0;
    std::unique_ptr<PictureStream> stream; // of a real camera
};

} // namespace Engine
