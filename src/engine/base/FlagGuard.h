#pragma once

namespace Engine {

// Sets a flag, and clears it where the block ends, however that comes about: also when a routine is stopped.
class [[nodiscard]] FlagGuard {
public:
    explicit FlagGuard(bool& flag) : flag(flag) { this->flag = true; }
    FlagGuard(const FlagGuard&) = delete;
    FlagGuard& operator=(const FlagGuard&) = delete;
    ~FlagGuard() { flag = false; }

private:
    bool& flag;
};

} // namespace Engine
