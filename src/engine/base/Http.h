#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

// A request over the network and, once it is done, what came of it.
struct WebRequest {
    // A text, or with a file name a file.
    struct Field {
        std::string name;
        std::string contents;
        std::string fileName;
        std::string contentType;
    };

    std::string url;
    std::string method = "GET";
    std::vector<std::pair<std::string, std::string>> headers;
    std::string body;
    std::vector<Field> form;                // sent in place of the body
    double longest = 60;                    // seconds, from the name look-up to the last byte
    std::size_t largest = 16 * 1024 * 1024; // bytes of the answer, with its headers

    bool isDone = false;
    int status = 0;               // 0 without an answer
    std::string answer;           // the body of the answer
    std::string error;            // empty if all went well
    bool transportFailed = false; // no complete answer came; a refusal by the server is an answer
};

// Carries requests. Sending returns at once. The request changes only while the transport is polled, and must not be
// changed by others before it is done.
class HttpTransport {
public:
    virtual ~HttpTransport() = default;

    virtual void Send(std::shared_ptr<WebRequest> request) = 0;
    virtual void Poll() = 0;
    // Through a carrier or a local network.
    virtual bool IsNetworkReachable() const = 0;
};

// The errors of a transport that callers tell apart.
inline constexpr const char* hostNotFound = "Cannot resolve destination host";
inline constexpr const char* noConnection = "No Internet Connection";

std::unique_ptr<HttpTransport> MakeHttpTransport();

} // namespace Engine
