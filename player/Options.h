#pragma once

#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include <glm/vec2.hpp>

#include "engine/base/Enumeration.h"

namespace Player {

// How the built-in player meets a question. In the end it always gives the right answer, unless it leaves the game.
ENUMERATION(Answers, right, wrong, wait, pause, skip, reset, quit, clumsy)

// What the program was told to do.
struct Options {
    bool headless = false;
    std::vector<Answers> answers; // one for each question; the last one repeats
    int repeat = 1;
    std::string assets = "content";
    std::string data; // empty: a folder of the user's own
    std::optional<std::uint32_t> seed;
    std::string picture; // empty: none
    double at = 1;       // seconds after the start
    std::string scene;   // empty: a whole lesson
    glm::ivec2 size{1280, 800};
    std::string record; // a file, "-" for standard input; empty: the sample lesson
};

// A mistake of whoever started the program. Its text says what to do.
class Misuse : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

Options ReadOptions(const std::vector<std::string>& arguments);

} // namespace Player
