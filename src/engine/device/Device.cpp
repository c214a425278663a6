#include "engine/device/Device.h"

#include <sys/sysinfo.h>
#include <sys/utsname.h>

#include <cstdint>

#include "engine/base/Disk.h"
#include "engine/scene/World.h"

namespace Engine {

Device::Device(World& world) : world(world) {
    const auto standIn = std::make_shared<PlatformStandIn>();
    standIn->galleryFolder = Disk::Join(Disk::dataFolder, "gallery");
    platform = standIn;

    utsname system{};
    uname(&system);
    platformName = system.sysname;
    model = system.machine;
    name = system.nodename;

    struct sysinfo memory{};
    sysinfo(&memory);
    memorySize = static_cast<int>(static_cast<std::uint64_t>(memory.totalram) * memory.mem_unit >> 20);
}

void Device::ReceiveMessage(std::string text) {
    world.Post([this, text = std::move(text)] { messageReceived.Raise(text); });
}

} // namespace Engine
