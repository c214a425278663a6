#pragma once

#include <functional>
#include <string_view>

#include <fmt/core.h>

// What the system tells its developers: lines on standard error, which tests and hosts can listen to as well.
//
//     Log::Warning("No picture for {}", name);
namespace Engine::Log {

enum class Level { Info, Warning, Error };

void Write(Level level, std::string_view line);
void Write(Level level, fmt::string_view format, fmt::format_args arguments);

template <class... Arguments>
void Info(fmt::format_string<Arguments...> format, Arguments&&... arguments) {
    Write(Level::Info, format, fmt::make_format_args(arguments...));
}

template <class... Arguments>
void Warning(fmt::format_string<Arguments...> format, Arguments&&... arguments) {
    Write(Level::Warning, format, fmt::make_format_args(arguments...));
}

template <class... Arguments>
void Error(fmt::format_string<Arguments...> format, Arguments&&... arguments) {
    Write(Level::Error, format, fmt::make_format_args(arguments...));
}

// Hears every line of the process for as long as it lives.
class Listener {
public:
    using Hear = std::function<void(Level level, std::string_view line)>;

    explicit Listener(Hear hear);
    ~Listener();
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;

private:
    friend void Write(Level level, std::string_view line);

    Hear hear;
};

} // namespace Engine::Log
