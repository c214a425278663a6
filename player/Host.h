#pragma once

#include <ostream>
#include <string>

#include "engine/device/Platform.h"
#include "engine/scene/World.h"

namespace Player {

// Stands in for the host app. Each call of the module is a line of output.
class Host : public Engine::Object, public Engine::PlatformStandIn {
public:
    Host(Engine::World& world, std::string launchRecord, std::ostream& output);

    void CallHost(const Engine::HostCall& call) override;

    // Sends the launch record once the module is ready, and again when it has come back.
    Engine::Routine Play(int times);

    // How long the present record has been out, in seconds.
    double Waits() const { return world.clock.Now() - sent; }

    // Whether each record has started a game and come back.
    bool HasPlayed() const { return hasPlayed; }

private:
    Engine::World& world;
    const std::string launchRecord;
    std::ostream& output;
    bool isReady = false;
    bool hasGame = false;
    bool isBack = false;
    bool hasPlayed = false;
    double sent = 0;
    Engine::Connection gameStarted;
};

} // namespace Player
