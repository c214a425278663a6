#pragma once

#include <optional>
#include <stdexcept>
#include <string>

#include "engine/base/Enumeration.h"
#include "engine/base/Http.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Records.h"
#include "engine/scene/Answer.h"
#include "engine/scene/World.h"

namespace Quillo::Network {

ENUMERATION(HttpMethods, POST, GET, PUT)
ENUMERATION(ContentTypes, JSON, WAV, Form, MP4, Mov)

// Describes a request to the back end.
class HttpRequest {
public:
    static const char* GetContentType(ContentTypes type);

    void SetContentType(ContentTypes type) { headers["Content-Type"] = GetContentType(type); }
    // May be said once.
    void AcceptContentType(ContentTypes type);
    void Sign(const std::string& jwt) { headers["Authorization"] = "Bearer " + jwt; }

    // An absent one keeps the earlier body.
    template <class Record>
    void SetBody(const Record& record) {
        if (std::string text = Engine::ToJson(record); text != "null") body = std::move(text);
    }

    std::string endpoint;
    HttpMethods httpMethod = HttpMethods::POST;
    Engine::OrderedMap<std::string, std::string> headers;
    std::string body;
};

struct HttpResponse {
    int responseCode = 0;
    std::string responseText;
    bool isError = false; // no complete answer came; a refusal by the server is an answer
    std::string error;
};

// What the back end says of a failure.
struct ErrorResponse {
    std::optional<std::string> message;
    std::optional<std::string> code;
    std::optional<std::string> name;
};

// Sends requests and tells failures apart.
class HttpService : public Engine::Object {
public:
    class QuilloApiException : public std::runtime_error {
    public:
        explicit QuilloApiException(const ErrorResponse& errorResponse);

        std::string Message;
        std::string ErrorCode;
        std::string ErrorName;
    };

    explicit HttpService(Engine::World& world) : world(world) {}

    // Whatever becomes of the request is a response. A request that nobody waits for any more goes on.
    Engine::Answer<HttpResponse> Send(Engine::WebRequest description);

    static Engine::WebRequest CreateRequestFrom(const HttpRequest& request);

    bool IsNetworkAvailable() const;

    // Returns a response that is in order; of another it raises what went wrong.
    HttpResponse CheckForErrors(HttpResponse response) const;

private:
    Engine::World& world;
};

} // namespace Quillo::Network
