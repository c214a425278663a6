#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/draw/Pixels.h"
#include "engine/scene/Object.h"

namespace Engine {

class World;

// Where moving pictures come in: the cameras of the device.
class ICameraInput {
public:
    virtual ~ICameraInput() = default;

    struct Picture {
        Pixels pixels;
        float turn = 0; // by how many degrees clockwise it stands upright: the cameras of phones lie on their side
    };
    // Gives the newest picture, unless that was taken already. The camera is on until this is dropped.
    using Camera = std::function<std::optional<Picture>()>;

    // The second one faces the child, if there are several.
    virtual std::vector<std::string> Devices() = 0;
    virtual Camera Open(const std::string& device) = 0;
};

class Cameras : public Object {
public:
    explicit Cameras(World&) {}

    std::shared_ptr<ICameraInput> input; // at first there is none
    // The cameras of the computer.
    void UseDevices();
};

} // namespace Engine
