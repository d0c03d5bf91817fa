/*
 * Keeps requests to the snapshot service in one list of open requests and polls them. Send and
 * Download both go through Start, which sends the message and adds it to the list. Update takes
 * out what has an answer or has waited too long, and hands each one to Finish. Finish tells the
 * caller or, for a download that the server sends on, starts a new request with the same callback.
 */
#include "framework/Base/Snapshots/SnapshotRequests.h"

#include <sstream>
#include <vector>

#include "engine/base/Guard.h"
#include "engine/base/Strings.h"
#include "engine/base/Time.h"
#include "engine/net/Network.h"

namespace Varnholt::SnapshotRequests {

namespace Http = engine::Http;

namespace {

constexpr double PATIENCE = 60;  // seconds

struct Open {
    std::string address;
    Http::Request request;
    WhenDone whenDone;
    int detoursLeft = 0;
    double start = engine::Time::SinceStart();
};

std::vector<Open>& All() {
    static std::vector<Open> all;
    return all;
}

// A refused address is still sent, only emptied, so the failure reaches the caller through Update
// like other answers and not from within this call.
void Start(Http::Message message, WhenDone whenDone, int detoursLeft) {
    if (!engine::Network::IsReachable() || !Http::IsPrivate(message.address)) {
        message.address.clear();  // gives a connection error
    }
    // FindNextAddress follows the server's directions instead, so each new address passes the
    // check above again.
    message.isSentOn = false;  // it would go anywhere
    All().push_back({message.address, Http::Send(message), std::move(whenDone), detoursLeft});
}

// Where a server sends on to, which may be another place on itself.
std::string FindNextAddress(const Open& open) {
    const Http::Response& response = open.request.GetResponse();
    const std::string next = FindHeader(response, "location");
    // An empty result makes Finish hand over the response as it is. Send starts with no detours,
    // so its callers get a 3xx answer itself.
    if (response.status < 300 || response.status >= 400 || next.empty() || open.detoursLeft == 0) {
        return "";
    }
    const size_t host = open.address.find("://") + 3;
    return next.starts_with("/") ? open.address.substr(0, open.address.find('/', host)) + next : next;
}

void Finish(const Open& open) {
    // What still runs here was taken out by Update for its age.
    if (open.request.GetResult() == Http::Result::Running) {
        open.whenDone({.error = "no answer"});
    } else if (const std::string next = FindNextAddress(open); !next.empty()) {
        // The new entry gets its own start time, so the patience counts for each detour and not
        // for the whole download.
        Start({.address = next}, open.whenDone, open.detoursLeft - 1);
    } else {
        open.whenDone(open.request.GetResponse());
    }
}

}  // namespace

void Send(Http::Message message, WhenDone whenDone) {
    Start(std::move(message), std::move(whenDone), 0);
}

void Download(const std::string& address, WhenDone whenDone) {
    constexpr int MOST_DETOURS = 5;
    Start({.address = address}, std::move(whenDone), MOST_DETOURS);
}

void Update() {
    std::vector<Open> finished;  // whoever is told may send the next one
    // The callbacks run only after this pass, because a Start from one of them would add to the
    // list while it is being erased from.
    std::erase_if(All(), [&](const Open& each) {
        const bool isFinished = each.request.GetResult() != Http::Result::Running ||
                                engine::Time::SinceStart() - each.start > PATIENCE;
        if (isFinished) {
            finished.push_back(each);
        }
        return isFinished;
    });
    for (const Open& each : finished) {
        engine::Guard([&] { Finish(each); });
    }
}

std::string FindHeader(const Http::Response& response, std::string_view name) {
    std::string value;
    std::istringstream lines(response.headers);
    for (std::string line; std::getline(lines, line);) {
        const size_t colon = line.find(':');
        if (colon != std::string::npos && engine::ToLower(line.substr(0, colon)) == name) {
            value = engine::Trim(line.substr(colon + 1));
        }
    }
    return value;
}

}  // namespace Varnholt::SnapshotRequests
