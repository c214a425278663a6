#include "engine/base/Http.h"

#include <curl/curl.h>
#include <fmt/core.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <cerrno>
#include <string_view>
#include <unordered_map>

namespace Engine {

namespace {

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

std::size_t Append(char* data, std::size_t, std::size_t size, std::string* text) {
    text->append(data, size);
    return size;
}

// Keeps the status line, which comes first; an answer may have several when the server says "continue".
std::size_t NoteStatusLine(char* data, std::size_t, std::size_t size, std::string* line) {
    const std::string_view header(data, size);
    if (header.starts_with("HTTP/")) *line = header.substr(0, header.find_last_not_of("\r\n") + 1);
    return size;
}

class Transfer {
public:
    explicit Transfer(std::shared_ptr<WebRequest> request) : request(std::move(request)), easy(curl_easy_init()) {
        const WebRequest& sent = *this->request;
        Set(CURLOPT_URL, sent.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_ERRORBUFFER, detail);
        Set(CURLOPT_WRITEFUNCTION, Append);
        Set(CURLOPT_WRITEDATA, &this->request->answer);
        Set(CURLOPT_HEADERFUNCTION, NoteStatusLine);
        Set(CURLOPT_HEADERDATA, &statusLine);
        SetBody();
        SetHeaders();
        Set(CURLOPT_CUSTOMREQUEST, sent.method.c_str());
    }

    CURL* Handle() const { return easy.get(); }

    void Finish(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(Handle(), CURLINFO_RESPONSE_CODE, &status);
        request->status = static_cast<int>(status);
        request->transportFailed = result != CURLE_OK;
        if (request->transportFailed) {
            request->error = Describe(result);
        } else if (status >= 400) {
            request->error = statusLine;
        }
        request->isDone = true;
    }

private:
    template <class Value>
    void Set(CURLoption option, Value value) {
        curl_easy_setopt(Handle(), option, value);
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
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request->body.size()));
            Set(CURLOPT_POSTFIELDS, request->body.c_str());
        }
    }

    void SetHeaders() {
        const auto Add = [this](const std::string& line) {
            lines.reset(curl_slist_append(lines.release(), line.c_str()));
        };
        // Without these the library names a type of its own and waits for leave to send a large body.
        if (request->form.empty()) Add("Content-Type:");
        Add("Expect:");
        for (const auto& [name, value] : request->headers) {
            Add(value.empty() ? name + ";" : fmt::format("{}: {}", name, value));
        }
        Set(CURLOPT_HTTPHEADER, lines.get());
    }

    std::string Describe(CURLcode result) const {
        if (result == CURLE_COULDNT_RESOLVE_HOST) return hostNotFound;
        long reason = 0;
        curl_easy_getinfo(Handle(), CURLINFO_OS_ERRNO, &reason);
        if (result == CURLE_COULDNT_CONNECT && (reason == ENETUNREACH || reason == ENETDOWN)) return noConnection;
        return detail[0] ? detail : curl_easy_strerror(result);
    }

    std::shared_ptr<WebRequest> request;
    Lines lines;
    std::string statusLine;
    char detail[CURL_ERROR_SIZE] = "";
    Easy easy;
    Form form;
};

class CurlTransport : public HttpTransport {
public:
    ~CurlTransport() override {
        for (const auto& [handle, transfer] : transfers) curl_multi_remove_handle(multi.get(), handle);
    }

    void Send(std::shared_ptr<WebRequest> request) override {
        auto transfer = std::make_unique<Transfer>(std::move(request));
        CURL* handle = transfer->Handle();
        curl_multi_add_handle(multi.get(), handle);
        transfers.emplace(handle, std::move(transfer));
    }

    void Poll() override {
        if (transfers.empty()) return;
        int count;
        curl_multi_perform(multi.get(), &count);
        while (const CURLMsg* message = curl_multi_info_read(multi.get(), &count)) {
            if (message->msg != CURLMSG_DONE) continue;
            const auto transfer = transfers.extract(message->easy_handle);
            transfer.mapped()->Finish(message->data.result);
            curl_multi_remove_handle(multi.get(), transfer.key());
        }
    }

    bool IsNetworkReachable() const override {
        ifaddrs* all = nullptr;
        if (getifaddrs(&all) != 0) return false;
        const std::unique_ptr<ifaddrs, Freed<freeifaddrs>> owner(all);
        for (const ifaddrs* one = all; one; one = one->ifa_next) {
            const bool hasAddress = one->ifa_addr && one->ifa_addr->sa_family != AF_PACKET;
            if (hasAddress && one->ifa_flags & IFF_RUNNING && !(one->ifa_flags & IFF_LOOPBACK)) return true;
        }
        return false;
    }

private:
    Multi multi{curl_multi_init()};
    std::unordered_map<CURL*, std::unique_ptr<Transfer>> transfers;
};

} // namespace

std::unique_ptr<HttpTransport> MakeHttpTransport() { return std::make_unique<CurlTransport>(); }

} // namespace Engine
