/*
 * Carries HTTP requests with libcurl on one background thread and brings their answers to the main
 * thread. Send wraps a message in a Transfer and queues it under a mutex; the loop in Carry starts
 * what is queued, drives the transfers, finishes or drops them, and rests. A finished answer
 * reaches the shared Response only through a task posted to the main thread, so a Request is read
 * there without a lock. While the loop runs, the multi handle and the running transfers are its
 * own; other threads just fill the queue and wake it.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <atomic>
#include <mutex>
#include <thread>
#include <unordered_map>

#include "engine/files/Workers.h"

namespace engine::Http {

namespace {

constexpr size_t LONGEST_ANSWER = 16 << 20;

// Whoever sends more is cut off; compressed answers grow only here.
size_t Append(const char* data, size_t size, size_t count, std::string* text) {
    // Body and headers are counted apart, each up to 16777216 bytes. Returning less than was
    // offered makes libcurl end the transfer, which Finish reports as a ConnectionError.
    if (text->size() + size * count > LONGEST_ANSWER) {
        return 0;
    }
    text->append(data, size * count);
    return size * count;
}

/// A request on its way, with everything that the library looks at meanwhile.
class Transfer {
public:
    // libcurl keeps the addresses of both response texts, so a Transfer must not move while its
    // handle lives. Without sending on, a 302 is the final answer and has to count as an error,
    // hence the limit of 300; with it, a 304 is still a success.
    Transfer(const Message& message, Callback<void(const Response&)> whenDone)
        : firstErrorStatus(message.isSentOn ? 400 : 300), whenDone(std::move(whenDone)) {
        Set(CURLOPT_URL, message.address.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_REDIR_PROTOCOLS_STR, message.address.starts_with("http:") ? "http,https" : "https");
        Set(CURLOPT_FOLLOWLOCATION, message.isSentOn ? 1L : 0L);
        Set(CURLOPT_MAXREDIRS, 10L);
        Set(CURLOPT_ACCEPT_ENCODING, "");
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L);
        Set(CURLOPT_WRITEFUNCTION, Append);
        Set(CURLOPT_WRITEDATA, &response.text);
        Set(CURLOPT_HEADERFUNCTION, Append);
        Set(CURLOPT_HEADERDATA, &response.headers);
        SetBody(message);
        for (const auto& [name, value] : message.headers) {
            AddHeader(name + ": " + value);
        }
        Set(CURLOPT_HTTPHEADER, headers);
    }
    Transfer(const Transfer&) = delete;
    ~Transfer() {
        // The handle goes first, since it still refers to the form and the header list. Either may
        // be null, which libcurl accepts.
        curl_easy_cleanup(handle);
        curl_mime_free(form);
        curl_slist_free_all(headers);
    }

    CURL* Handle() const { return handle; }
    std::shared_ptr<const Response> Shown() const { return shown; }

    /// Whether nobody will ever hear of its answer.
    bool IsDropped() const { return shown.use_count() == 1 && !whenDone; }

    void Finish(CURLcode code) {
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        response.status = static_cast<int>(status);
        // A failure leaves the result at its default, ConnectionError, even if a status came: an
        // answer cut off after a 200 shows both.
        if (code != CURLE_OK) {
            response.error = curl_easy_strerror(code);
        } else {
            response.result = status < firstErrorStatus ? Result::Success : Result::ProtocolError;
        }
        const auto finished = std::make_shared<Response>(std::move(response));
        // The task holds its own share of shown, since the Courier erases this Transfer right
        // after Finish.
        Workers::PostToMainThread({FOREVER, [finished, shown = shown, whenDone = std::move(whenDone)] {
                                       *shown = std::move(*finished);
                                       whenDone(*shown);
                                   }});
    }

private:
    template <class Value>
    void Set(CURLoption option, Value value) {
        curl_easy_setopt(handle, option, value);
    }

    void SetBody(const Message& message) {
        if (!message.json.empty()) {
            AddHeader("Content-Type: application/json");
            // The size has to be set before the copy is made; without it libcurl would measure the
            // text up to its first zero byte.
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(message.json.size()));
            Set(CURLOPT_COPYPOSTFIELDS, message.json.c_str());
        } else if (!message.form.empty()) {
            form = curl_mime_init(handle);
            for (const FormPart& part : message.form) {
                curl_mimepart* added = curl_mime_addpart(form);
                curl_mime_name(added, part.name.c_str());
                curl_mime_data(added, part.content.data(), part.content.size());
                curl_mime_filename(added, part.fileName.empty() ? nullptr : part.fileName.c_str());
                curl_mime_type(added, part.contentType.empty() ? nullptr : part.contentType.c_str());
            }
            Set(CURLOPT_MIMEPOST, form);
        }
    }

    void AddHeader(const std::string& line) { headers = curl_slist_append(headers, line.c_str()); }

    const long firstErrorStatus;
    CURL* handle = curl_easy_init();
    curl_slist* headers = nullptr;
    curl_mime* form = nullptr;
    Response response;
    // This share counts as one and each Request adds another, which is how IsDropped can tell.
    // Running is given because a plain Response begins as a ConnectionError.
    std::shared_ptr<Response> shown = std::make_shared<Response>(Response{.result = Result::Running});
    Callback<void(const Response&)> whenDone;
};

}  // namespace

/// The thread that carries all requests.
struct Courier {
    static Courier& Instance() {
        static Courier courier;
        return courier;
    }

    Courier() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
        // Servers that never answer must not take up all files that the process may open.
        constexpr long MOST_CONNECTIONS = 64;
        curl_multi_setopt(multi, CURLMOPT_MAX_TOTAL_CONNECTIONS, MOST_CONNECTIONS);
        thread = std::thread([this] { Carry(); });
    }

    // Nobody may be inside the library any more when the process ends. What is under way is dropped.
    ~Courier() {
        isEnding = true;
        curl_multi_wakeup(multi);
        thread.join();
        // Waits for the join, as Carry uses running without a lock, and comes before multi goes,
        // as the handles are still attached to it.
        running.clear();
        curl_multi_cleanup(multi);
    }

    Request Send(std::unique_ptr<Transfer> transfer) {
        Request request;
        // Taken before the thread can see the transfer; with a single share and no callback it
        // would be dropped in the first round.
        request.response = transfer->Shown();
        {
            const std::lock_guard lock(mutex);
            starting.push_back(std::move(transfer));
        }
        curl_multi_wakeup(multi);
        return request;
    }

    void Carry() {
        while (!isEnding) {
            StartNew();
            int count = 0;
            curl_multi_perform(multi, &count);
            while (const CURLMsg* message = curl_multi_info_read(multi, &count)) {
                Finish(message->easy_handle, message->data.result);
            }
            std::erase_if(running, [this](const auto& each) {
                return each.second->IsDropped() && curl_multi_remove_handle(multi, each.first) == CURLM_OK;
            });
            constexpr int LONGEST_REST = 1000;  // in thousandths of a second
            // Rests even while no transfer is under way. A wake-up that came just before ends the
            // rest at once, so a new request does not wait for the full second.
            curl_multi_poll(multi, nullptr, 0, LONGEST_REST, nullptr);
        }
    }

    void StartNew() {
        const std::lock_guard lock(mutex);
        for (std::unique_ptr<Transfer>& transfer : starting) {
            CURL* handle = transfer->Handle();
            curl_multi_add_handle(multi, handle);
            running[handle] = std::move(transfer);
        }
        starting.clear();
    }

    void Finish(CURL* handle, CURLcode code) {
        const auto found = running.find(handle);
        found->second->Finish(code);
        curl_multi_remove_handle(multi, handle);
        running.erase(found);
    }

    CURLM* multi = nullptr;
    std::mutex mutex;
    std::vector<std::unique_ptr<Transfer>> starting;
    std::unordered_map<CURL*, std::unique_ptr<Transfer>> running;
    std::atomic<bool> isEnding = false;
    std::thread thread;
};

const Response& Request::GetResponse() const {
    static const Response NONE;
    return response ? *response : NONE;
}

Request Send(const Message& message, Callback<void(const Response&)> whenDone) {
    if (message.address.empty()) {
        Workers::PostToMainThread({FOREVER, [whenDone] { whenDone(Response{}); }});
        return {};
    }
    // Instance() is evaluated before the argument, so curl_global_init has run before the first
    // Transfer asks for a handle.
    return Courier::Instance().Send(std::make_unique<Transfer>(message, std::move(whenDone)));
}

bool IsPrivate(const std::string& address) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
    const auto part = [&](CURLUPart which) {
        char* text = nullptr;
        curl_url_get(url.get(), which, &text, 0);
        const std::unique_ptr<char, decltype(&curl_free)> owner(text, curl_free);
        return std::string(text ? text : "");
    };
    // The parsed parts are compared, not the text, so a host that merely starts with localhost
    // does not match. An address without a scheme fails here.
    if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) {
        return false;
    }
    const std::string scheme = part(CURLUPART_SCHEME);
    const std::string host = part(CURLUPART_HOST);
    return scheme == "https" ||
           (scheme == "http" && (host == "127.0.0.1" || host == "localhost" || host == "[::1]"));
}

std::string Encode(std::string_view text) {
    std::string encoded;
    // Goes byte by byte, so "é" in UTF-8 becomes %C3%A9, and a space %20. The unsigned type
    // matters: isalnum must not be given a negative value.
    for (const unsigned char each : text) {
        const bool isPlain =
            std::isalnum(each) || std::string_view("-._~").find(static_cast<char>(each)) != std::string::npos;
        encoded += isPlain ? std::string(1, static_cast<char>(each)) : fmt::format("%{:02X}", each);
    }
    return encoded;
}

}  // namespace engine::Http
