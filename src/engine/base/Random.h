#pragma once

#include <cstdint>
#include <initializer_list>
#include <vector>

// The one generator that all draws of the process come from.
namespace Engine::Random {

// From low up to, but not including, high. Of an empty range there is nothing to draw: the result is low.
int Between(int low, int high);

// Both ends can come up, too.
float Float(float low, float high);

void Seed(std::uint32_t seed);

// Decides the draws for as long as it lives, so that a test knows what happens. `Float` gives whole numbers then.
// A draw beyond the last result, or one that the result does not fit, ends the process with a message.
class Script {
public:
    explicit Script(std::vector<int> results);
    Script(std::initializer_list<int> results) : Script(std::vector<int>(results)) {}
    ~Script();
    Script(const Script&) = delete;
    Script& operator=(const Script&) = delete;

    std::size_t Left() const { return results.size() - drawn; }

private:
    friend int Between(int low, int high);
    friend float Float(float low, float high);

    int Draw(int low, int high);

    std::vector<int> results;
    std::size_t drawn = 0;
    Script* outer;
};

} // namespace Engine::Random
