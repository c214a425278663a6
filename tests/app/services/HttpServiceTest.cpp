#include "app/services/HttpService.h"

#include <gmock/gmock.h>

#include <chrono>

#include "app/services/BackEndFailures.h"
#include "engine/base/Log.h"
#include "engine/device/Network.h"
#include "support/Gather.h"
#include "support/LoopbackServer.h"

namespace Quillo::Network {
namespace {

using namespace Exceptions;
using Engine::WebRequest;
using testing::ElementsAre;
using testing::Pair;
using testing::StartsWith;

class HttpServiceTest : public testing::Test {
protected:
    void Frame() {
        server.Poll();
        world.Frame(0.05f);
    }

    template <class Condition>
    void PlayUntil(Condition condition) {
        const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!condition() && std::chrono::steady_clock::now() < latest) Frame();
        EXPECT_TRUE(condition());
    }

    LoopbackServer server;
    Engine::World world;
    const std::shared_ptr<HttpService> service = Engine::Make<HttpService>(world);

    std::vector<HttpResponse> responses;
    std::vector<std::string> log;
    const Engine::Log::Listener listener{[this](auto, std::string_view line) { log.emplace_back(line); }};
};

TEST_F(HttpServiceTest, ARefusalByTheServerIsAResponse) {
    server.reply = "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nnone";
    world.StartRoutine(Gather(service->Send({.url = server.url}), &responses));
    PlayUntil([&] { return !responses.empty(); });
    EXPECT_EQ(responses[0].responseCode, 404);
    EXPECT_EQ(responses[0].responseText, "none");
    EXPECT_FALSE(responses[0].isError);
    EXPECT_THAT(log, ElementsAre("Sending to ENDPOINT: " + server.url, "Sent"));
}

TEST_F(HttpServiceTest, WhoGivesUpHearsNothingMoreAndTheRequestGoesOn) {
    auto sending = service->Send({.url = server.url, .method = "POST", .body = "score"});
    world.StartRoutine(Gather(std::move(sending), &responses)).Stop();
    EXPECT_EQ(log.back(), "Sent");
    PlayUntil([&] { return server.received.ends_with("score"); });
    server.reply = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_TRUE(responses.empty());
}

TEST_F(HttpServiceTest, RequestsAreMadeFromTheirDescription) {
    HttpRequest request;
    request.endpoint = "https://back.end/scores";
    request.httpMethod = HttpMethods::PUT;
    request.headers = {{"host", "other"}, {"Host", "back.end"}};
    request.SetContentType(ContentTypes::Form);
    request.SetContentType(ContentTypes::JSON);
    request.Sign("token");
    request.SetBody(std::vector{1, 2});
    request.SetBody(std::optional<int>());
    const WebRequest made = HttpService::CreateRequestFrom(request);
    EXPECT_EQ(made.url, "https://back.end/scores");
    EXPECT_EQ(made.method, "PUT");
    EXPECT_EQ(made.body, "[1,2]");
    EXPECT_THAT(made.headers, ElementsAre(Pair("Host", "back.end"), Pair("Content-Type", "application/json"),
                                          Pair("Authorization", "Bearer token")));
    request.AcceptContentType(ContentTypes::WAV);
    EXPECT_THROW(request.AcceptContentType(ContentTypes::WAV), std::invalid_argument);
}

struct Offline : Engine::HttpTransport {
    void Send(std::shared_ptr<WebRequest>) override {}
    void Poll() override {}
    bool IsNetworkReachable() const override { return false; }
};

TEST_F(HttpServiceTest, FailuresAreToldApart) {
    world.System<Engine::Network>().transport = std::make_unique<Offline>();
    const struct {
        int status;
        const char* text;
        const char* transportError;
        const char* failure;
    } cases[] = {
        {200, "fine", nullptr, "none"},
        {0, "", "Cannot resolve destination host", "NoNetworkException 10001"},
        {0, "", "No Internet Connection", "NoNetworkException 10002"},
        {200, "", "broken", "NoNetworkException 10003"},
        {500, "", "down", "API Error: No response text: (500) down"},
        {400, "null", "bad", "API Error: no json: (400) bad"},
        {400, "<html>", nullptr, "Could not deserialize HttpResponse: (400) <html>. Error "},
        {401, R"({"message":"Unauthorized","code":"20051"})", nullptr, "InvalidTokenException"},
        {401, R"({"message":"Expired","code":"20051"})", nullptr, "InvalidLessonException"},
        {401, R"({"name":"E","code":"99"})", nullptr, "Quillo Api Exception. Code: 99, ErrorName: E, Message: "},
        {401, R"({"name":"E"})", nullptr, R"(API Error [E] - (401): {"name":"E"})"},
    };
    for (const auto& [status, text, transportError, expected] : cases) {
        std::string failure = "none";
        try {
            service->CheckForErrors({status, text, transportError != nullptr, transportError ? transportError : ""});
        } catch (const std::exception& error) {
            failure = error.what();
        }
        EXPECT_THAT(failure, StartsWith(expected));
    }
}

} // namespace
} // namespace Quillo::Network
