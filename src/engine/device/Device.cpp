#include "engine/device/Device.h"

#include <sys/sysinfo.h>
#include <sys/utsname.h>

#include <cstdint>

#include "engine/base/Disk.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

// The first component that has the operation with exactly one string parameter gets the text, and
// the search ends. An object of that name without such an operation doesn't end it. The call takes
// a pointer to the text, hence the copy of its own.
void Deliver(const World& world, const std::string& object, const std::string& name, std::string text) {
    for (const Ref<Component>& component : world.FindAll<Component>()) {
        if (component->object->name != object) continue;
        for (const Operation& operation : ClassTable::Of(*component).operations) {
            const auto& parameters = operation.parameters;
            if (operation.name != name || parameters.size() != 1 || *parameters[0].type != typeid(text)) continue;
            void* const arguments[] = {&text};
            operation.call(component.Get(), arguments);
            return;
        }
    }
    Log::Error("The host has sent a message to \"{}.{}\", which is not there", object, name);
}

} // namespace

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
    // Widened to 64 bits before multiplying, so that large memories don't overflow; the shift then
    // turns bytes into megabytes.
    memorySize = static_cast<int>(static_cast<std::uint64_t>(memory.totalram) * memory.mem_unit >> 20);
}

bool Device::ReceiveMessage(std::string object, std::string operation, std::string text) {
    // Held until the message is posted, so that once StopReceiving has returned, no further
    // message gets into the world.
    const std::lock_guard lock(mutex);
    if (!isReceiving) return false;
    world.Post([this, object = std::move(object), operation = std::move(operation), text = std::move(text)] {
        Deliver(world, object, operation, text);
    });
    return true;
}

void Device::StopReceiving() {
    const std::lock_guard lock(mutex);
    isReceiving = false;
}

} // namespace Engine
