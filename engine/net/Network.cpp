/*
 * Tells whether a network interface other than loopback is running with an IPv4 or IPv6 address,
 * unless SetReachable has put a fixed answer in its place; an empty optional brings the real check
 * back.
 */
#include "engine/net/Network.h"

#include <ifaddrs.h>
#include <net/if.h>

#include <memory>

namespace engine::Network {

namespace {

std::optional<bool> answer;

bool HasConnection() {
    ifaddrs* first = nullptr;
    getifaddrs(&first);
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(first, freeifaddrs);
    // If getifaddrs fails, the list stays empty and the result is false.
    for (const ifaddrs* each = first; each; each = each->ifa_next) {
        const bool isInternet =
            each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        if (isInternet && (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK)) {
            return true;
        }
    }
    return false;
}

}  // namespace

bool IsReachable() {
    return answer ? *answer : HasConnection();
}

void SetReachable(std::optional<bool> isReachable) {
    answer = isReachable;
}

}  // namespace engine::Network
