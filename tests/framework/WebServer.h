#pragma once

#include <arpa/inet.h>
#include <fmt/format.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace tests {

/// A real web server on this computer, for one test. It hands each request, as it came, to a function that
/// gives the whole answer; an empty answer leaves the caller waiting.
class WebServer {
public:
    explicit WebServer(std::function<std::string(const std::string& request)> answer)
        : answer(std::move(answer)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(address);
        bind(listener, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        listen(listener, 16);
        // A test may fork as soon as this returns, and a thread that is still starting holds locks.
        thread = std::thread([this] {
            isServing = true;
            isServing.notify_one();
            Serve();
        });
        isServing.wait(false);
    }
    ~WebServer() {
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
        for (const int each : unanswered) {
            close(each);
        }
    }

    /// How many callers still wait for an answer that never comes.
    int Waiting() {
        const std::lock_guard lock(mutex);
        char byte = 0;
        return static_cast<int>(std::ranges::count_if(
            unanswered, [&](int caller) { return recv(caller, &byte, 1, MSG_PEEK | MSG_DONTWAIT) != 0; }));
    }

    std::string Address() const { return fmt::format("http://127.0.0.1:{}/", port); }

    static std::string Answer(const std::string& status, const std::string& body,
                              const std::string& headers = "") {
        return fmt::format("HTTP/1.1 {}\r\nContent-Length: {}\r\nConnection: close\r\n{}\r\n{}", status,
                           body.size(), headers, body);
    }

private:
    void Serve() {
        for (int caller; (caller = accept(listener, nullptr, nullptr)) >= 0;) {
            const std::string request = ReadRequest(caller);
            const std::string text = request.empty() ? "" : answer(request);
            if (request.empty()) {
                close(caller);
            } else if (text.empty()) {
                const std::lock_guard lock(mutex);
                unanswered.push_back(caller);
            } else {
                send(caller, text.data(), text.size(), MSG_NOSIGNAL);  // who hears enough hangs up
                close(caller);
            }
        }
    }

    /// Nothing when the caller has gone before its end.
    static std::string ReadRequest(int caller) {
        std::string request;
        size_t wanted = std::string::npos;
        char buffer[4096];
        for (ssize_t count; request.size() < wanted && (count = read(caller, buffer, sizeof(buffer))) > 0;) {
            request.append(buffer, static_cast<size_t>(count));
            if (const size_t end = request.find("\r\n\r\n"); end != std::string::npos) {
                const size_t length = request.find("Content-Length: ");
                wanted = end + 4 + (length < end ? std::stoul(request.substr(length + 16)) : 0);
            }
        }
        return request.size() < wanted ? "" : request;
    }

    std::function<std::string(const std::string& request)> answer;
    int listener = socket(AF_INET, SOCK_STREAM, 0);
    int port = 0;
    std::mutex mutex;
    std::vector<int> unanswered;
    std::atomic<bool> isServing = false;
    std::thread thread;
};

}  // namespace tests
