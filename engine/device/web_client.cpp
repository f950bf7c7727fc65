#include "engine/device/web_client.h"

#include "engine/base/main_thread.h"

#include <atomic>
#include <curl/curl.h>
#include <mutex>
#include <thread>

namespace {

constexpr long MostRedirects = 5;
constexpr int LongestPause = 1000; // milliseconds until the worker looks for aborted requests

WebAnswer Failure(WebResult result, std::string error) { return {.Result = result, .Error = std::move(error)}; }

// One request on its way. The worker touches only the atomic parts of its exchange and hands the whole thing back to
// the main thread, where it ends.
struct Transfer {
    explicit Transfer(WebExchange exchange) : Exchange(std::move(exchange)) {}
    ~Transfer() {
        curl_easy_cleanup(Handle);
        curl_slist_free_all(Headers);
    }
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    WebExchange Exchange;
    WebAnswer Answer;
    CURL* Handle = nullptr;
    curl_slist* Headers = nullptr;
    bool IsTooLarge = false;
};

size_t OnBody(char* data, size_t size, size_t count, void* user) {
    auto& transfer = *static_cast<Transfer*>(user);
    size_t bytes = size * count;
    transfer.IsTooLarge = transfer.Answer.Body.size() + bytes > transfer.Exchange.Request().MostBytes;
    if (transfer.IsTooLarge) return 0; // ends the transfer
    transfer.Answer.Body.append(data, bytes);
    return bytes;
}

size_t OnHeader(char* data, size_t size, size_t count, void* user) {
    auto& headers = static_cast<Transfer*>(user)->Answer.Headers;
    std::string_view line(data, size * count);
    while (!line.empty() && std::strchr("\r\n \t", line.back())) line.remove_suffix(1);
    if (line.starts_with("HTTP/")) headers.clear(); // after a redirection only the last answer counts
    size_t colon = line.find(':');
    if (colon == std::string_view::npos) return size * count;
    std::string_view value = line.substr(colon + 1);
    while (!value.empty() && std::strchr(" \t", value.front())) value.remove_prefix(1);
    headers.emplace_back(line.substr(0, colon), value);
    return size * count;
}

int OnProgress(void* user, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t) {
    WebExchange& exchange = static_cast<Transfer*>(user)->Exchange;
    if (total > 0) exchange.SetProgress(static_cast<float>(loaded) / static_cast<float>(total));
    return exchange.IsAborted();
}

// The protocol by which the address may be asked: https, or http for this machine itself. Null for all others.
const char* AllowedProtocol(const std::string& address) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), &curl_url_cleanup);
    if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return nullptr;
    auto part = [&](CURLUPart which) {
        char* text = nullptr;
        std::string copy = curl_url_get(url.get(), which, &text, 0) == CURLUE_OK ? text : "";
        curl_free(text);
        return copy;
    };
    std::string scheme = part(CURLUPART_SCHEME), host = part(CURLUPART_HOST);
    if (scheme == "https") return "https";
    bool isThisMachine = host == "127.0.0.1" || host == "localhost" || host == "[::1]";
    return scheme == "http" && isThisMachine ? "http" : nullptr;
}

bool HasLineBreak(const std::string& text) { return text.find_first_of("\r\n") != std::string::npos; }

// Empty when the request may be sent.
std::string WhatIsWrong(const WebRequest& request) {
    if (!AllowedProtocol(request.Address)) return "Insecure or malformed address";
    for (const auto& [name, value] : request.Headers)
        if (HasLineBreak(name) || HasLineBreak(value)) return "Line break in a header";
    return {};
}

void Prepare(Transfer& transfer) {
    const WebRequest& request = transfer.Exchange.Request();
    CURL* handle = transfer.Handle = curl_easy_init();
    if (!handle) throw std::bad_alloc();
    const char* protocol = AllowedProtocol(request.Address);
    bool isSecure = !std::strcmp(protocol, "https");
    long milliseconds = std::max(1L, std::lround(request.TimeOut * 1000));

    curl_easy_setopt(handle, CURLOPT_URL, request.Address.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, protocol);
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, protocol);
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, isSecure ? 1L : 0L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, MostRedirects);
    curl_easy_setopt(handle, CURLOPT_NOPROXY, "127.0.0.1,localhost,::1");
    curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, milliseconds);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT_MS, milliseconds);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &OnBody);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
    curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, &OnHeader);
    curl_easy_setopt(handle, CURLOPT_HEADERDATA, &transfer);
    curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, &OnProgress);
    curl_easy_setopt(handle, CURLOPT_XFERINFODATA, &transfer);
    if (request.Method == WebMethod::Post) {
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.Body.size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.Body.data());
    }
    for (const auto& [name, value] : request.Headers) {
        // An empty value would otherwise take the header out.
        std::string line = value.empty() ? name + ";" : fmt::format("{}: {}", name, value);
        transfer.Headers = curl_slist_append(transfer.Headers, line.c_str());
    }
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer.Headers);
}

// Fills in the result once the transfer has ended. Addresses are left out of the texts: they may hold ids.
void Conclude(Transfer& transfer, CURLcode code) {
    WebAnswer& answer = transfer.Answer;
    long status = 0;
    curl_easy_getinfo(transfer.Handle, CURLINFO_RESPONSE_CODE, &status);
    answer.Status = static_cast<int>(status);
    if (transfer.IsTooLarge) {
        answer.Result = WebResult::DataProcessingError;
        answer.Error = "Answer too large";
        answer.Body.clear();
    } else if (code == CURLE_BAD_CONTENT_ENCODING) {
        answer.Result = WebResult::DataProcessingError;
        answer.Error = curl_easy_strerror(code);
    } else if (code != CURLE_OK) {
        answer.Result = WebResult::ConnectionError;
        answer.Error = code == CURLE_OPERATION_TIMEDOUT ? "Request timeout" : curl_easy_strerror(code);
    } else if (status >= 400) {
        answer.Result = WebResult::ProtocolError;
        answer.Error = fmt::format("HTTP status {}", status);
    } else {
        answer.Result = WebResult::Success;
    }
}

} // namespace

class WebClient::Worker {
public:
    Worker() {
        static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
        _multi = started == CURLE_OK ? curl_multi_init() : nullptr;
        if (!_multi) throw std::runtime_error("the web client cannot start");
        _thread = std::thread([this] { Run(); });
    }
    ~Worker() {
        _isClosing = true;
        curl_multi_wakeup(_multi);
        _thread.join();
        for (auto& transfer : _running) curl_multi_remove_handle(_multi, transfer->Handle);
        _running.clear();
        curl_multi_cleanup(_multi);
    }
    Worker(const Worker&) = delete;
    Worker& operator=(const Worker&) = delete;

    void Add(std::shared_ptr<Transfer> transfer) {
        {
            std::lock_guard lock(_guard);
            _new.push_back(std::move(transfer));
        }
        curl_multi_wakeup(_multi);
    }

private:
    void Run() {
        while (!_isClosing) {
            TakeNew();
            int running = 0;
            curl_multi_perform(_multi, &running);
            int left = 0;
            while (CURLMsg* message = curl_multi_info_read(_multi, &left))
                if (message->msg == CURLMSG_DONE) HandBack(message->easy_handle, message->data.result);
            curl_multi_poll(_multi, nullptr, 0, LongestPause, nullptr);
        }
    }
    void TakeNew() {
        std::lock_guard lock(_guard);
        for (auto& transfer : _new) {
            curl_multi_add_handle(_multi, transfer->Handle);
            _running.push_back(std::move(transfer));
        }
        _new.clear();
    }
    void HandBack(CURL* handle, CURLcode code) {
        curl_multi_remove_handle(_multi, handle);
        auto found = std::find_if(_running.begin(), _running.end(), [&](auto& one) { return one->Handle == handle; });
        std::shared_ptr<Transfer> transfer = std::move(*found);
        _running.erase(found);
        Conclude(*transfer, code);
        MainThread::Call([transfer = std::move(transfer)] { transfer->Exchange.Finish(std::move(transfer->Answer)); });
    }

    CURLM* _multi;
    std::thread _thread;
    std::atomic<bool> _isClosing = false;
    std::mutex _guard;
    std::vector<std::shared_ptr<Transfer>> _new;
    std::vector<std::shared_ptr<Transfer>> _running; // the worker's own
};

WebClient::WebClient() : _worker(std::make_unique<Worker>()) {}
WebClient::~WebClient() = default;

WebExchange WebClient::Send(WebRequest request) {
    WebExchange exchange(std::move(request));
    if (std::string wrong = WhatIsWrong(exchange.Request()); !wrong.empty()) {
        MainThread::Call([exchange, wrong]() mutable { exchange.Finish(Failure(WebResult::ConnectionError, wrong)); });
        return exchange;
    }
    auto transfer = std::make_shared<Transfer>(exchange);
    Prepare(*transfer);
    _worker->Add(std::move(transfer));
    return exchange;
}
