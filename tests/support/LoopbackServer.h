#pragma once

#include <functional>
#include <string>

// A web server for one request at a time, on the loopback address and in the test's own thread: it only moves when
// it is polled.
class LoopbackServer {
public:
    LoopbackServer();
    ~LoopbackServer();
    LoopbackServer(const LoopbackServer&) = delete;
    LoopbackServer& operator=(const LoopbackServer&) = delete;

    std::string url;

    // Sent as it stands once a whole request has arrived; then the connection ends. Without it the
    // client waits.
    std::string reply;
    // Makes the reply to each whole request, in place of the above.
    std::function<std::string(const std::string& request)> answer;
    // The last request, as it arrived.
    std::string received;

    void Poll();
    // From now on connections are refused.
    void Close();

private:
    bool HasWholeRequest() const;

    int listener;
    int connection = -1;
};
