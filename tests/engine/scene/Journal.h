#pragma once

#include <string>

#include "engine/scene/World.h"

// What happened in a test, in order: "wake start frame".
struct Journal : Engine::Object {
    void Add(const std::string& entry) { text += (text.empty() ? "" : " ") + entry; }
    std::string Take() { return std::exchange(text, ""); }

    std::string text;
};
