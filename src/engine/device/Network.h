#pragma once

#include <memory>

#include "engine/base/Http.h"
#include "engine/scene/World.h"

namespace Engine {

// The world's way to the network. What came of the requests shows once a frame, before anything else goes on.
class Network : public Object {
public:
    explicit Network(World& world) { world.Every(Step::Results, this, &Network::Poll); }

    // Tests put their own here.
    std::unique_ptr<HttpTransport> transport = MakeHttpTransport();

private:
    void Poll(float) { transport->Poll(); }
};

} // namespace Engine
