#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <string>
#include <utility>
#include <vector>

namespace Engine::Log {

namespace {

// The sound device's thread writes here too; a listener may write while it hears.
struct Listeners {
    std::recursive_mutex mutex;
    std::vector<Listener*> all;
};

Listeners& Current() {
    static Listeners listeners;
    return listeners;
}

std::string_view Prefix(Level level) {
    switch (level) {
    case Level::Warning: return "Warning: ";
    case Level::Error: return "Error: ";
    default: return "";
    }
}

} // namespace

void Write(Level level, std::string_view line) {
    Listeners& listeners = Current();
    const std::lock_guard lock(listeners.mutex);
    // One write for a whole line, so that lines of several processes stay apart.
    const std::string text = fmt::format("{}{}\n", Prefix(level), line);
    std::fwrite(text.data(), 1, text.size(), stderr);
    for (std::size_t i = 0; i < listeners.all.size(); ++i) listeners.all[i]->hear(level, line);
}

void Write(Level level, fmt::string_view format, fmt::format_args arguments) {
    Write(level, fmt::vformat(format, arguments));
}

Listener::Listener(Hear hear) : hear(std::move(hear)) {
    Listeners& listeners = Current();
    const std::lock_guard lock(listeners.mutex);
    listeners.all.push_back(this);
}

Listener::~Listener() {
    Listeners& listeners = Current();
    const std::lock_guard lock(listeners.mutex);
    std::erase(listeners.all, this);
}

} // namespace Engine::Log
