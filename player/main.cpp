#include <cstdio>
#include <exception>

#include "player/Run.h"

int main(int count, char** arguments) try {
    Player::Run run(Player::ReadOptions({arguments + 1, arguments + count}));
    return run.Play() ? 0 : 3;
} catch (const Player::Misuse& misuse) {
    std::fprintf(stderr, "%s\n", misuse.what());
    return 2;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
