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

    void Send(const std::shared_ptr<WebRequest>& request) {
        underway.push_back(request);
        transport->Send(request);
    }
    // Whether an answer may still come.
    bool IsBusy() const { return !underway.empty(); }

private:
    void Poll(float) {
        transport->Poll();
        std::erase_if(underway, [](const auto& request) { return request->isDone; });
    }

    std::vector<std::shared_ptr<WebRequest>> underway;
};

} // namespace Engine
