#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Callback.h"

/// Requests over the network. They run on a thread of their own; what came of them shows on the main thread,
/// from one frame to the next. Only http and https are spoken, also where a server sends on to another
/// address, and https never leads to http. There is no time-out: who has waited long enough drops the
/// request. One that nobody holds and nobody is called back for ends soon.
///
///     request = Http::Send({.address = "https://example.org/news"});
///     ...
///     if (request.GetResult() == Http::Result::Success) Show(request.GetResponse().text);
namespace engine::Http {

/// A field of a form; with a file name it is sent as a file.
struct FormPart {
    std::string name;
    std::string content;
    std::string fileName{};
    std::string contentType{};
};

/// What is sent: a question, or something to take in when there is JSON or a form.
struct Message {
    std::string address;
    std::vector<std::pair<std::string, std::string>> headers{};
    std::string json{};
    std::vector<FormPart> form{};
    bool isSentOn = true;  // whether a server may send it on to another address; else that is an error
};

enum class Result { Running, Success, ConnectionError, ProtocolError };

struct Response {
    Result result = Result::ConnectionError;
    int status = 0;         // 400 and above is a protocol error
    std::string text{};     // also what came with an error status
    std::string headers{};  // as they came, one a line
    std::string error{};    // why there was no connection
};

/// A request that was sent, to be asked once a frame.
class Request {
public:
    Result GetResult() const { return GetResponse().result; }
    const Response& GetResponse() const;

private:
    friend struct Courier;
    std::shared_ptr<const Response> response;
};

/// May be called from any thread. Nothing is sent to an empty address, which is a connection error at once.
/// The callback, if any, comes on the main thread.
Request Send(const Message& message, Callback<void(const Response&)> whenDone = {});

/// Whether nobody on the way can read or change what is sent there: by https, or to this computer itself.
bool IsPrivate(const std::string& address);

/// Text as it may stand in the query of an address.
std::string Encode(std::string_view text);

}  // namespace engine::Http
