#include <fcntl.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <exception>

#include "player/Run.h"

namespace {

// Whoever started the player may not care for what it says. A closed stream must neither end it, nor be taken by the
// next file that it opens.
void SecureStreams() {
    std::signal(SIGPIPE, SIG_IGN);
    int opened = 0;
    while (opened >= 0 && opened <= STDERR_FILENO) opened = open("/dev/null", O_RDWR);
    close(opened);
}

} // namespace

int main(int count, char** arguments) try {
    SecureStreams();
    Player::Run run(Player::ReadOptions({arguments + 1, arguments + count}));
    return run.Play() ? 0 : 3;
} catch (const Player::Misuse& misuse) {
    std::fprintf(stderr, "%s\n", misuse.what());
    return 2;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
