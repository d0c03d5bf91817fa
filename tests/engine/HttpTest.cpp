/*
 * Checks the HTTP client against a test server whose replies come from one function. A few paths
 * pick a canned reply, and nearly everything else gets its own request back as text, so a test can
 * read what was really sent. Requests run in the background while the waiting helper sleeps and
 * runs posted work, since there is no frame loop here to do it. The tests then compare result,
 * status, text and headers of the response.
 */
#include "engine/net/Http.h"

#include <gmock/gmock.h>

#include "engine/files/Workers.h"
#include "tests/framework/WebServer.h"

namespace Http = engine::Http;
using Http::Result;
using testing::AllOf;
using testing::HasSubstr;
using tests::WebServer;

namespace {

/// Runs frames, as far as they matter here, until the answer has come.
const Http::Response& WaitFor(const Http::Request& request) {
    // Gives up after 5000 rounds of at least a millisecond each, so a request that hangs ends the
    // wait after five seconds or a little more instead of blocking the run.
    for (int i = 0; i < 5000 && request.GetResult() == Result::Running; ++i) {
        usleep(1000);
        engine::Workers::RunPosted();
    }
    return request.GetResponse();
}

// Answers with the request itself, or as its path says.
std::string Echo(const std::string& request) {
    // The space behind the path makes the match exact: "GET /missing " answers 404, while a path
    // such as "/missing2" would fall through to the echo.
    if (request.starts_with("GET /missing ")) {
        return WebServer::Answer("404 Not Found", "no such page");
    }
    if (request.starts_with("GET /file ")) {
        return WebServer::Answer("302 Found", "", "Location: file:///etc/hostname\r\n");
    }
    if (request.starts_with("GET /moved ")) {
        return WebServer::Answer("302 Found", "", "Location: /here\r\n");
    }
    if (request.starts_with("GET /circle ")) {
        return WebServer::Answer("302 Found", "", "Location: /circle\r\n");
    }
    if (request.starts_with("GET /endless ")) {
        // A body of 17 << 20 = 17,825,792 bytes, which the client is expected to break off.
        return WebServer::Answer("200 OK", std::string(17 << 20, ' '));
    }
    // The empty string leaves the caller without an answer; the server goes on counting it among
    // those that wait.
    return request.starts_with("GET /never ") ? "" : WebServer::Answer("200 OK", request, "X-Mood: fine\r\n");
}

}  // namespace

TEST(Http, GivesWhatCameOfARequest) {
    const WebServer server(Echo);
    const std::string address = server.Address();
    EXPECT_EQ(
        WaitFor(Http::Send({.address = address + "a?b=c", .headers = {{"X-Token", "7"}}})).text.substr(0, 18),
        "GET /a?b=c HTTP/1.");
    // Kept as a copy, because the request handle is a temporary that is gone at the end of this
    // statement.
    const Http::Response moved =
        WaitFor(Http::Send({.address = address + "moved", .headers = {{"X-Token", "7"}}}));
    // The echo shows the second request, so "/moved" was followed to "/here" and the caller's own
    // header went along.
    EXPECT_THAT(moved.text, AllOf(HasSubstr("GET /here "), HasSubstr("X-Token: 7")));
    EXPECT_THAT(moved.headers, HasSubstr("X-Mood: fine\r\n"));
    EXPECT_EQ(moved.status, 200);

    // An error status is a result of its own kind, but the status and the text of the page still
    // reach the caller.
    const Http::Response missing = WaitFor(Http::Send({.address = address + "missing"}));
    EXPECT_EQ(missing.result, Result::ProtocolError);
    EXPECT_EQ(missing.status, 404);
    EXPECT_EQ(missing.text, "no such page");
}

TEST(Http, SendsJsonAndForms) {
    const WebServer server(Echo);
    EXPECT_THAT(WaitFor(Http::Send({.address = server.Address(), .json = R"({"a":1})"})).text,
                AllOf(HasSubstr("POST / "), HasSubstr("Content-Type: application/json"),
                      HasSubstr("\r\n\r\n{\"a\":1}")));
    // The length is given because the zero byte in the middle would otherwise end the string after
    // two characters.
    const std::string zip("PK\0\x01", 4);
    const Http::Message form{.address = server.Address(),
                             .form = {{"name", "mine"}, {"file", zip, "save.zip", "application/zip"}}};
    EXPECT_THAT(WaitFor(Http::Send(form)).text,
                AllOf(HasSubstr("multipart/form-data"), HasSubstr("name=\"name\"\r\n\r\nmine\r\n"),
                      HasSubstr("filename=\"save.zip\"\r\nContent-Type: application/zip\r\n\r\n" + zip)));
}

TEST(Http, RefusesWhatIsNotTheWeb) {
    const WebServer server(Echo);
    // The third address is a web address whose answer redirects to a file, so the scheme has to be
    // checked after a redirect too.
    for (const std::string& address :
         {std::string(), std::string("file:///etc/hostname"), server.Address() + "file",
          std::string("nonsense://%%%"), std::string("http://127.0.0.1:1/")}) {
        const Http::Response response = WaitFor(Http::Send({.address = address}));
        EXPECT_EQ(response.result, Result::ConnectionError) << address;
        EXPECT_EQ(response.text, "") << address;
    }
}

TEST(Http, BreaksOffWhatLeadsNowhere) {
    const WebServer server(Echo);
    for (const char* path : {"circle", "endless"}) {
        const Http::Response response = WaitFor(Http::Send({.address = server.Address() + path}));
        EXPECT_EQ(response.result, Result::ConnectionError) << path;
        EXPECT_NE(response.error, "") << path;
    }
}

TEST(Http, ARequestMayBeDroppedWhileItRuns) {
    WebServer server(Echo);
    int calls = 0;
    auto owner = std::make_unique<engine::Tracked>();
    const auto count = [&](const Http::Response&) { ++calls; };
    Http::Request kept = Http::Send({.address = server.Address() + "never"});
    // Both of these handles are dropped at once. Their owner goes before posted work has run, so
    // neither may call back, and only the last request below is counted.
    Http::Send({.address = server.Address() + "never"}, {owner.get(), count});
    Http::Send({.address = server.Address()}, {owner.get(), count});
    owner.reset();
    const Http::Request last = Http::Send({.address = server.Address()}, {engine::FOREVER, count});
    WaitFor(last);
    EXPECT_EQ(calls, 1);

    // Polls for up to three seconds, since the server notices only some time later that a caller
    // has hung up.
    const auto waitUntilWaiting = [&](int callers) {
        for (int i = 0; i < 300 && server.Waiting() != callers; ++i) {
            usleep(10000);
        }
        return server.Waiting();
    };
    EXPECT_EQ(waitUntilWaiting(1), 1) << "whose owner is gone, hangs up";
    // Letting go of the handle is enough to end a request that has neither owner nor callback.
    kept = {};
    EXPECT_EQ(waitUntilWaiting(0), 0);
}

TEST(Http, EncodesForAnAddress) {
    // Works on UTF-8 bytes, so "é" becomes the two codes C3 and A9; "/" is encoded as well, while
    // "~" stays.
    EXPECT_EQ(Http::Encode("a b&c=é/~"), "a%20b%26c%3D%C3%A9%2F~");
}
