/*
 * Runs the HTTP transport against a loopback server that is polled from the same thread, so a
 * request advances by polling the two in turn. Where an answer matters, a test puts the raw reply
 * into the server before sending. Afterwards it looks at the request, which carries both the
 * question and the result, or at the bytes the server received.
 */
#include "engine/base/Http.h"

#include <gmock/gmock.h>

#include <chrono>

#include "support/LoopbackServer.h"

namespace {

using namespace Engine;
using testing::AllOf;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

class Http : public testing::Test {
protected:
    // Ten seconds bound the wait, so a request that never finishes fails the expectation instead
    // of hanging the test. The caller gets the same object that the transport has filled.
    std::shared_ptr<WebRequest> Send(WebRequest description) {
        const auto request = std::make_shared<WebRequest>(std::move(description));
        transport->Send(request);
        const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!request->isDone && std::chrono::steady_clock::now() < latest) {
            transport->Poll();
            server.Poll();
        }
        EXPECT_TRUE(request->isDone);
        return request;
    }

    LoopbackServer server;
    // Declared after the server and therefore destroyed before it.
    const std::unique_ptr<HttpTransport> transport = MakeHttpTransport();
};

TEST_F(Http, CarriesMethodHeadersAndBody) {
    server.reply = "HTTP/1.1 201 Created\r\nContent-Length: 3\r\n\r\nyes";
    // The length is given because the body holds a zero byte, at which a plain C string would end.
    const std::string body("{\"a\":\0}", 7);
    const auto request = Send({.url = server.url + "scores?of=3",
                               .method = "PUT",
                               .headers = {{"Content-Type", "application/json"}, {"X-Empty", ""}},
                               .body = body});
    EXPECT_EQ(request->status, 201);
    EXPECT_EQ(request->answer, "yes");
    EXPECT_EQ(request->error, "");
    EXPECT_FALSE(request->transportFailed);
    EXPECT_THAT(server.received, AllOf(StartsWith("PUT /scores?of=3 HTTP/1.1\r\n"), EndsWith("\r\n\r\n" + body),
                                       HasSubstr("\r\nContent-Type: application/json\r\n"), HasSubstr("\r\nX-Empty:"),
                                       Not(HasSubstr("Expect"))));
}

TEST_F(Http, CarriesAFormWithTextsAndFiles) {
    server.reply = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
    // Six bytes with a zero among them, so the file must be carried by its length.
    const std::string sound("RIFF\0\1", 6);
    Send({.url = server.url,
          .method = "POST",
          .headers = {{"Authorization", "Bearer x"}},
          .form = {{.name = "expected_answer", .contents = "red ball"},
                   {.name = "file", .contents = sound, .fileName = "audiofile.wav", .contentType = "audio/wav"}}});
    EXPECT_THAT(
        server.received,
        AllOf(StartsWith("POST / HTTP/1.1\r\n"), HasSubstr("\r\nAuthorization: Bearer x\r\n"),
              HasSubstr("\r\nContent-Type: multipart/form-data; boundary="),
              HasSubstr("name=\"expected_answer\"\r\n\r\nred ball\r\n"),
              HasSubstr("name=\"file\"; filename=\"audiofile.wav\"\r\nContent-Type: audio/wav\r\n\r\n" + sound)));
}

TEST_F(Http, ARefusalByTheServerIsAnAnswer) {
    server.reply = "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nnone";
    const auto request = Send({.url = server.url});
    EXPECT_EQ(request->status, 404);
    EXPECT_EQ(request->answer, "none");
    // A refusal fills the error from the status line although the transport did its work, so only
    // transportFailed tells it from a broken connection.
    EXPECT_EQ(request->error, "HTTP/1.1 404 Not Found");
    EXPECT_FALSE(request->transportFailed);
}

TEST_F(Http, WhatGetsNoCompleteAnswerHasFailed) {
    // The status stays 200 if its line came before the answer broke off, and is 0 if no status
    // line came. A body of exactly 1000 bytes is already refused here, together with its headers,
    // under a limit of 1000.
    const struct {
        std::string reply;
        int status;
        const char* error;
    } broken[] = {{"HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf", 200, "remaining"},
                  {"HTTP/1.1 200 OK\r\nContent-Type: tex", 200, "within its headers"},
                  {"HTTP/1.1 200 OK\r\n", 200, "within its headers"},
                  {"HTTP/1.1 200 OK\r\n\r\n" + std::string(1000, 'x'), 200, "more than 1000 bytes"},
                  {"HTTP/1.1 200 OK\r\nX: " + std::string(1000, 'x') + "\r\n\r\n", 200, "more than 1000 bytes"},
                  {"hello there, this is no server\r\n", 0, "HTTP/0.9"},
                  {"", 0, "timed out"}};
    for (const auto& [reply, status, error] : broken) {
        server.reply = reply;
        // The empty reply can only end by the short limit of 0.1; the others get a long one, so
        // that their errors are not timeouts.
        const auto request = Send({.url = server.url, .longest = reply.empty() ? 0.1 : 60, .largest = 1000});
        EXPECT_TRUE(request->transportFailed) << reply;
        EXPECT_EQ(request->status, status) << reply;
        EXPECT_THAT(request->error, HasSubstr(error)) << reply;
    }

    server.Close();
    // Some fragments lack their first letter and so match whether the message writes it large or
    // small. The long host name has 64 letters in one label, one more than DNS permits.
    const struct {
        std::string url;
        const char* error;
    } unreachable[] = {{server.url, "onnect"},
                       {"http://" + std::string(64, 'x') + ".invalid/", hostNotFound}, // no name server is asked for it
                       {"http://255.255.255.255/", noConnection},
                       {"file:///etc/hostname", "rotocol"},
                       {"", "URL"}};
    for (const auto& [url, error] : unreachable) {
        const auto request = Send({.url = url});
        EXPECT_TRUE(request->transportFailed) << url;
        EXPECT_EQ(request->status, 0) << url;
        EXPECT_THAT(request->error, HasSubstr(error)) << url;
    }
}

TEST_F(Http, ATransportMayGoInTheMiddleOfARequest) {
    const auto request = std::make_shared<WebRequest>(WebRequest{.url = server.url, .method = "POST", .body = "x"});
    {
        const auto leaving = MakeHttpTransport();
        leaving->Send(request);
        // The loop ends right after the server's poll that received something, so the transport
        // goes with its request sent and no answer taken in.
        while (server.received.empty()) {
            leaving->Poll();
            server.Poll();
        }
    }
    EXPECT_FALSE(request->isDone);
}

} // namespace
