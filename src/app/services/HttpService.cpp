/*
 * Sends web requests and sorts their answers into responses and exceptions. CreateRequestFrom
 * builds the engine's request, Send waits for it and returns whatever came back, and
 * CheckForErrors decides what that means. Below status 400 only a failed transport is an error;
 * from 400 on, the body is read as JSON and matched by its message first, then by its code.
 */
#include "app/services/HttpService.h"

#include "app/services/BackEndFailures.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/device/Network.h"

namespace Quillo::Network {

using namespace Constants;
using namespace Exceptions;
using Engine::Fill;
using Engine::NameOf;
using Engine::WebRequest;

RECORD(ErrorResponse, FIELDS(message, code, name))

namespace {

void CheckMessage(const std::string& message) {
    if (message == Errors::ApiNoAuthId || message == Errors::ApiUnauthorized) throw InvalidTokenException();
}

// A code without a failure of its own, such as "20021", simply returns, and CheckForErrors then
// throws QuilloApiException.
void CheckCode(const std::string& code) {
    if (code == ErrorCodes::User::Invalid) throw InvalidUserException();
    if (code == ErrorCodes::User::AlreadyExists) throw UserDataExistsException();
    if (code == ErrorCodes::Lesson::Invalid) throw InvalidLessonException();
    if (code == ErrorCodes::User::PhoneNumberAlreadyUsed) throw PhoneNumberAlreadyUsedException();
    if (code == ErrorCodes::User::InvalidPhoneNumber) throw InvalidPhoneNumberException();
}

// The result can be absent even when parsing succeeds, so it must be checked before use.
std::optional<ErrorResponse> ReadError(const HttpResponse& response) {
    try {
        return Engine::FromJson<std::optional<ErrorResponse>>(response.responseText);
    } catch (const Engine::JsonError& error) {
        // The numbers choose the arguments, so the status comes first: the text "oops" with status
        // 502 reads "(502) oops".
        throw std::runtime_error(Fill("Could not deserialize HttpResponse: ({1}) {0}. Error {2}", response.responseText,
                                      response.responseCode, error.what()));
    }
}

} // namespace

const char* HttpRequest::GetContentType(ContentTypes type) {
    switch (type) {
    case ContentTypes::JSON: return "application/json";
    case ContentTypes::WAV: return "audio/wav";
    case ContentTypes::Form: return "application/x-www-form-urlencoded";
    case ContentTypes::MP4: return "video/mp4";
    case ContentTypes::Mov: return "video/quicktime";
    }
    // Reached by a value that has no case above, which throws instead of giving a null header.
    throw std::runtime_error(Fill("No support added for Content Type: {0}", static_cast<int>(type)));
}

void HttpRequest::AcceptContentType(ContentTypes type) {
    // Throws before anything changes, so a request can have this called once and an earlier value
    // isn't overwritten.
    if (headers.Find("Accept")) throw std::invalid_argument("The header \"Accept\" is set already");
    headers["Accept"] = GetContentType(type);
}

// Absent fields become "", so the three members can be read without a check, but an absent field
// looks the same as an empty one.
HttpService::QuilloApiException::QuilloApiException(const ErrorResponse& errorResponse)
    : runtime_error(Fill("Quillo Api Exception. Code: {0}, ErrorName: {1}, Message: {2}",
                         errorResponse.code.value_or(""), errorResponse.name.value_or(""),
                         errorResponse.message.value_or(""))),
      Message(errorResponse.message.value_or("")),
      ErrorCode(errorResponse.code.value_or("")),
      ErrorName(errorResponse.name.value_or("")) {}

// Doesn't throw for a bad status or a failed transport; both are passed on in the response for
// CheckForErrors.
Engine::Answer<HttpResponse> HttpService::Send(WebRequest description) {
    // This routine and the network share one object: the status and the answer are read from it
    // below, once isDone is set.
    const auto request = std::make_shared<WebRequest>(std::move(description));
    Engine::Log::Info("Sending to ENDPOINT: {}", request->url);
    world.System<Engine::Network>().Send(request);
    {
        // Also said when nobody waits any more.
        const struct Report {
            ~Report() { Engine::Log::Info("Sent"); }
        } report;
        co_await Engine::Until([&] { return request->isDone; });
    }
    co_return {request->status, std::move(request->answer), request->transportFailed, std::move(request->error)};
}

WebRequest HttpService::CreateRequestFrom(const HttpRequest& request) {
    // The method sent is the enumerator's own name, so renaming an enumerator changes the request.
    WebRequest made{.url = request.endpoint, .method = std::string(NameOf(request.httpMethod)), .body = request.body};
    for (const auto& [name, value] : request.headers) {
        if (name != "host") made.headers.emplace_back(name, value);
    }
    return made;
}

bool HttpService::IsNetworkAvailable() const { return world.System<Engine::Network>().transport->IsNetworkReachable(); }

HttpResponse HttpService::CheckForErrors(HttpResponse response) const {
    const auto& [responseCode, responseText, isError, error] = response;
    if (responseCode < 400) {
        if (!isError) return response;
        Engine::Log::Info("{}", error);
        // The transport's own reason goes before the question whether there is a network, so an
        // unknown host is reported as such even while offline.
        if (error == Errors::NoHost) throw NoNetworkException(NoNetworkException::HostNotFound);
        if (error == Errors::NoConnection) throw NoNetworkException(NoNetworkException::NoConnection);
        if (!IsNetworkAvailable()) throw NoNetworkException(NoNetworkException::Other);
        throw std::runtime_error(Fill("API Error: ({0}) {1} - {2}", responseCode, error, responseText));
    }

    // Without a body there is nothing to parse, so the transport's error text and the status are
    // all that can be told.
    if (responseText.empty()) {
        throw std::runtime_error(Fill("API Error: No response text: ({1}) {0}", error, responseCode));
    }
    const auto refusal = ReadError(response);
    if (!refusal) throw std::runtime_error(Fill("API Error: no json: ({1}) {0}", error, responseCode));
    // Goes before the code: "Unauthorized" with the code "20001" gives InvalidTokenException, not
    // InvalidUserException.
    if (refusal->message) CheckMessage(*refusal->message);
    if (refusal->code) {
        CheckCode(*refusal->code);
        throw QuilloApiException(*refusal);
    }
    // Left for a refusal without a code whose message, if it has one, isn't known either. The
    // whole body goes into the text.
    throw std::runtime_error(
        Fill("API Error [{0}] - ({1}): {2}", refusal->name.value_or(""), responseCode, responseText));
}

} // namespace Quillo::Network
