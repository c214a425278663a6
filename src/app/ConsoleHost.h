#pragma once

#include <string>

#include "engine/device/Platform.h"
#include "engine/scene/World.h"

namespace Quillo::ModuleRouting {

// A host on the terminal: each line that comes in is a launch record, each call of the module is a line that goes out.
//
//     world.System<Device>().platform = Make<ConsoleHost>(world);
class ConsoleHost : public Engine::Object, public Engine::PlatformStandIn {
public:
    explicit ConsoleHost(Engine::World& world, int input = 0, int output = 1);

    void CallHost(const Engine::HostCall& call) override;

    // False when no more records can come.
    bool IsOpen() const { return isOpen; }

private:
    void Listen(float);

    Engine::World& world;
    const int input;
    const int output;
    std::string received;
    bool isOpen = true;
};

} // namespace Quillo::ModuleRouting
