/*
 * Carries HTTP requests with libcurl on a thread of its own and hands back the results in Poll.
 * Send wraps a request in a Transfer and queues it in `waiting`; Carry gives it to the multi
 * handle and, when it ends, leaves an Outcome in `outcomes`; Poll copies that into the WebRequest.
 * One mutex guards both queues. The results are written only in Poll, so the thread that polls can
 * read them without a lock. What is sent must not change on the way, since the carrying thread and
 * libcurl read it in place.
 */
#include "engine/base/Http.h"

#include <curl/curl.h>
#include <fmt/core.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <cerrno>
#include <mutex>
#include <string_view>
#include <thread>
#include <unordered_map>

namespace Engine {

namespace {

// Makes a deleter of a C clean-up function, without storing a pointer to it.
template <auto Free>
struct Freed {
    template <class T>
    void operator()(T* resource) const {
        Free(resource);
    }
};
using Multi = std::unique_ptr<CURLM, Freed<curl_multi_cleanup>>;
using Easy = std::unique_ptr<CURL, Freed<curl_easy_cleanup>>;
using Lines = std::unique_ptr<curl_slist, Freed<curl_slist_free_all>>;
using Form = std::unique_ptr<curl_mime, Freed<curl_mime_free>>;

// What came of a request, on its way to the main thread.
struct Outcome {
    // Keeps the request alive until its result is reported, even if the sender has let go of it.
    std::shared_ptr<WebRequest> request;
    int status = 0;
    std::string answer;
    std::string error;
    bool transportFailed = false;

    void Report() {
        request->status = status;
        request->answer = std::move(answer);
        request->error = std::move(error);
        request->transportFailed = transportFailed;
        // Set last, so that the results are in place once a request counts as done.
        request->isDone = true;
    }
};

// libcurl keeps pointers to this object and its error buffer, so it must not move while in use; it
// is held by std::unique_ptr for its whole life.
class Transfer {
public:
    explicit Transfer(std::shared_ptr<WebRequest> request) : request(std::move(request)), easy(curl_easy_init()) {
        // The parameter of the same name has been moved from, hence `this->`.
        const WebRequest& sent = *this->request;
        Set(CURLOPT_URL, sent.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        // Without this libcurl may use signals for timeouts, which doesn't go with several
        // threads.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L); // no wait for a name look-up that is no longer of use
        // From seconds to milliseconds: 30 becomes 30000.
        Set(CURLOPT_TIMEOUT_MS, static_cast<long>(sent.longest * 1000));
        Set(CURLOPT_CONNECTTIMEOUT, 15L); // a server that is there answers sooner, and a child may be waiting
        Set(CURLOPT_ERRORBUFFER, detail);
        Set(CURLOPT_WRITEFUNCTION, Take<&Transfer::TakeBody>);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_HEADERFUNCTION, Take<&Transfer::TakeHeader>);
        Set(CURLOPT_HEADERDATA, this);
        SetBody();
        SetHeaders();
        // The body options imply POST. This replaces only the word that is sent, so a PUT with a
        // body goes out as PUT.
        Set(CURLOPT_CUSTOMREQUEST, sent.method.c_str());
    }

    CURL* Handle() const { return easy.get(); }

    Outcome Finish(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(Handle(), CURLINFO_RESPONSE_CODE, &status);
        // Moves the answer out, so Finish can be called only once.
        Outcome outcome{.request = request, .status = static_cast<int>(status), .answer = std::move(answer)};
        if (result != CURLE_OK) {
            outcome.error = Describe(result);
        } else if (!headersEnded) {
            outcome.error = "The answer ends within its headers";
        } else if (status >= 400) {
            outcome.error = statusLine;
        }
        // A 404 is no failed transport: it has its status line as the error, and its answer is
        // kept.
        outcome.transportFailed = result != CURLE_OK || !headersEnded;
        return outcome;
    }

private:
    template <class Value>
    void Set(CURLoption option, Value value) {
        // The function is variadic and converts nothing, so the value must have the very type that
        // the option expects: hence 1L and the casts.
        curl_easy_setopt(Handle(), option, value);
    }

    // Anything but the size that came ends the transfer.
    template <void (Transfer::*take)(std::string_view)>
    static std::size_t Take(char* data, std::size_t, std::size_t size, Transfer* self) {
        // Headers and body count together. With a `largest` of 1000, 600 bytes of headers and 500
        // of body end the transfer, and the part that went too far isn't stored.
        self->received += size;
        if (self->received > self->request->largest) return 0;
        (self->*take)({data, size});
        return size;
    }

    void TakeBody(std::string_view part) { answer += part; }

    // Keeps the status line, which comes first; an answer may have several when the server says "continue".
    void TakeHeader(std::string_view header) {
        // On a blank line find_last_not_of gives npos, and npos + 1 is 0, so the line comes out
        // empty.
        const std::string_view line = header.substr(0, header.find_last_not_of("\r\n") + 1);
        if (line.starts_with("HTTP/")) {
            statusLine = line;
            headersEnded = false;
        } else if (line.empty()) {
            headersEnded = true;
        }
    }

    void SetBody() {
        if (!request->form.empty()) {
            form.reset(curl_mime_init(Handle()));
            for (const WebRequest::Field& field : request->form) {
                curl_mimepart* part = curl_mime_addpart(form.get());
                curl_mime_name(part, field.name.c_str());
                curl_mime_data(part, field.contents.data(), field.contents.size());
                if (!field.fileName.empty()) curl_mime_filename(part, field.fileName.c_str());
                if (!field.contentType.empty()) curl_mime_type(part, field.contentType.c_str());
            }
            Set(CURLOPT_MIMEPOST, form.get());
        } else if (!request->body.empty() || request->method == "POST") {
            // An empty POST comes here as well and states a length of 0. The explicit size lets a
            // body contain zero bytes; libcurl doesn't copy it, so the request must keep it.
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request->body.size()));
            Set(CURLOPT_POSTFIELDS, request->body.c_str());
        }
    }

    void SetHeaders() {
        const auto Add = [this](const std::string& line) {
            // Appending returns the head of the same list, so ownership is released first;
            // otherwise reset would free the list it is given.
            lines.reset(curl_slist_append(lines.release(), line.c_str()));
        };
        // Without these the library names a type of its own and waits for leave to send a large body.
        if (request->form.empty()) Add("Content-Type:");
        Add("Expect:");
        for (const auto& [name, value] : request->headers) {
            // libcurl takes "Name;" as a header without a value, whereas "Name:" would remove the
            // header.
            Add(value.empty() ? name + ";" : fmt::format("{}: {}", name, value));
        }
        Set(CURLOPT_HTTPHEADER, lines.get());
    }

    std::string Describe(CURLcode result) const {
        if (result == CURLE_COULDNT_RESOLVE_HOST) return hostNotFound;
        // Comes before libcurl's own text, which would only speak of a failed write when Take
        // stops the transfer.
        if (received > request->largest) return fmt::format("The answer has more than {} bytes", request->largest);
        long reason = 0;
        curl_easy_getinfo(Handle(), CURLINFO_OS_ERRNO, &reason);
        // The system's error tells a missing network from a server that refuses, which gets
        // libcurl's text below.
        if (result == CURLE_COULDNT_CONNECT && (reason == ENETUNREACH || reason == ENETDOWN)) return noConnection;
        return detail[0] ? detail : curl_easy_strerror(result);
    }

    std::shared_ptr<WebRequest> request;
    // Declared before `easy` and so destroyed after it, since the handle points to this list. The
    // same goes for `detail`.
    Lines lines;
    std::string statusLine;
    bool headersEnded = false;
    std::string answer;
    std::size_t received = 0;
    char detail[CURL_ERROR_SIZE] = "";
    Easy easy;
    Form form;
};

// Its own thread carries the requests, so that neither a large answer nor a slow name look-up holds up a frame.
class CurlTransport : public HttpTransport {
public:
    ~CurlTransport() override {
        thread.request_stop();
        // Ends the poll at once instead of after up to a second. The join follows when `thread` is
        // destroyed, before the other members.
        curl_multi_wakeup(multi.get());
    }

    void Send(std::shared_ptr<WebRequest> request) override {
        auto transfer = std::make_unique<Transfer>(std::move(request));
        {
            const std::lock_guard lock(mutex);
            waiting.push_back(std::move(transfer));
        }
        // Starts with the first request. `thread` is looked at outside the lock, so Send belongs
        // on one thread.
        if (!thread.joinable()) thread = std::jthread([this](const std::stop_token& stop) { Carry(stop); });
        curl_multi_wakeup(multi.get());
    }

    void Poll() override {
        std::vector<Outcome> arrived;
        {
            const std::lock_guard lock(mutex);
            // Takes the whole list, so that the reports run without the lock.
            arrived.swap(outcomes);
        }
        for (Outcome& outcome : arrived) outcome.Report();
    }

    bool IsNetworkReachable() const override {
        ifaddrs* all = nullptr;
        if (getifaddrs(&all) != 0) return false;
        const std::unique_ptr<ifaddrs, Freed<freeifaddrs>> owner(all);
        for (const ifaddrs* one = all; one; one = one->ifa_next) {
            // AF_PACKET entries describe the device itself and exist without any network address,
            // so they don't count.
            const bool hasAddress = one->ifa_addr && one->ifa_addr->sa_family != AF_PACKET;
            if (hasAddress && one->ifa_flags & IFF_RUNNING && !(one->ifa_flags & IFF_LOOPBACK)) return true;
        }
        return false;
    }

private:
    void Carry(const std::stop_token& stop) {
        std::unordered_map<CURL*, std::unique_ptr<Transfer>> transfers;
        while (!stop.stop_requested()) {
            for (auto& transfer : TakeWaiting()) {
                curl_multi_add_handle(multi.get(), transfer->Handle());
                // std::move is only a cast here, so Handle() still works, whichever argument is
                // evaluated first.
                transfers.emplace(transfer->Handle(), std::move(transfer));
            }
            int count;
            curl_multi_perform(multi.get(), &count);
            while (const CURLMsg* message = curl_multi_info_read(multi.get(), &count)) {
                if (message->msg != CURLMSG_DONE) continue;
                const auto transfer = transfers.extract(message->easy_handle);
                // The result is read before the handle is removed, because libcurl drops the
                // message with it. `transfer` keeps the handle alive until the end of the round.
                Outcome outcome = transfer.mapped()->Finish(message->data.result);
                curl_multi_remove_handle(multi.get(), transfer.key());
                const std::lock_guard lock(mutex);
                outcomes.push_back(std::move(outcome));
            }
            curl_multi_poll(multi.get(), nullptr, 0, 1000, nullptr); // until something happens, or is to be sent
        }
        // Handles must leave `multi` before their transfers are destroyed. These requests get no
        // outcome, and `isDone` stays as it was.
        for (const auto& [handle, transfer] : transfers) curl_multi_remove_handle(multi.get(), handle);
    }

    std::vector<std::unique_ptr<Transfer>> TakeWaiting() {
        const std::lock_guard lock(mutex);
        return std::exchange(waiting, {});
    }

    Multi multi{curl_multi_init()};
    std::mutex mutex;
    std::vector<std::unique_ptr<Transfer>> waiting;
    std::vector<Outcome> outcomes;
    std::jthread thread; // last, since it uses the others
};

} // namespace

std::unique_ptr<HttpTransport> MakeHttpTransport() { return std::make_unique<CurlTransport>(); }

} // namespace Engine
