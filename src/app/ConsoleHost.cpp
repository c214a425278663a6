/*
 * Exchanges lines of text with a host through two file descriptors. Listen runs in the Host step,
 * collects the bytes that have come and hands complete lines to the Device; CallHost writes a call
 * out at once.
 */
#include "app/ConsoleHost.h"

#include <poll.h>
#include <unistd.h>

#include "engine/device/Device.h"

namespace Quillo::ModuleRouting {

using namespace Engine;

ConsoleHost::ConsoleHost(World& world, int input, int output) : world(world), input(input), output(output) {
    world.Every(Step::Host, this, &ConsoleHost::Listen);
}

void ConsoleHost::Listen(float) {
    // A timeout of 0 keeps the frame from waiting for input.
    pollfd waiting{.fd = input, .events = POLLIN, .revents = 0};
    while (isOpen && poll(&waiting, 1, 0) > 0) {
        char bytes[4096];
        const ssize_t count = read(input, bytes, sizeof bytes);
        // Zero is the end of the input and a negative count a failure; both stop the reading for
        // good.
        isOpen = count > 0;
        if (isOpen) received.append(bytes, static_cast<std::size_t>(count));
    }
    // After "ab\ncd", "ab" is delivered and "cd" waits for its newline.
    for (std::size_t end; (end = received.find('\n')) != received.npos; received.erase(0, end + 1)) {
        world.System<Device>().ReceiveMessage(received.substr(0, end));
    }
}

void ConsoleHost::CallHost(const HostCall& call) {
    std::string line = call.method;
    if (call.text) line += " " + *call.text;
    line += "\n";
    // One write may take just a part of the line.
    for (std::string_view rest = line; !rest.empty();) {
        const ssize_t written = write(output, rest.data(), rest.size());
        if (written <= 0) return;
        rest.remove_prefix(static_cast<std::size_t>(written));
    }
}

} // namespace Quillo::ModuleRouting
