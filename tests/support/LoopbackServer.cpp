#include "support/LoopbackServer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>
#include <utility>

LoopbackServer::LoopbackServer() : listener(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* const any = reinterpret_cast<sockaddr*>(&address);
    socklen_t size = sizeof address;
    if (bind(listener, any, size) != 0 || listen(listener, 8) != 0 || getsockname(listener, any, &size) != 0) {
        throw std::runtime_error("Cannot listen on the loopback address");
    }
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
}

LoopbackServer::~LoopbackServer() {
    Close();
    if (connection >= 0) close(connection);
}

void LoopbackServer::Close() {
    if (listener >= 0) close(std::exchange(listener, -1));
}

void LoopbackServer::Poll() {
    if (connection < 0) {
        connection = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
        if (connection < 0) return;
        received.clear();
    }
    char data[4096];
    for (ssize_t count; (count = read(connection, data, sizeof data)) > 0;) {
        received.append(data, static_cast<std::size_t>(count));
    }
    if (!HasWholeRequest()) return;
    if (answer) reply = answer(received);
    if (reply.empty()) return;
    if (write(connection, reply.data(), reply.size()) != static_cast<ssize_t>(reply.size())) {
        throw std::runtime_error("Cannot send the reply at once");
    }
    close(std::exchange(connection, -1));
}

bool LoopbackServer::HasWholeRequest() const {
    const std::size_t headers = received.find("\r\n\r\n");
    if (headers == received.npos) return false;
    const std::string length = "Content-Length: ";
    const std::size_t found = received.find(length);
    const std::size_t body = found < headers ? std::strtoul(&received[found + length.size()], nullptr, 10) : 0;
    return received.size() >= headers + 4 + body;
}
