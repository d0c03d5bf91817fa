/*
 * Takes an address apart into scheme, authority, route and parameters, so that the game can ask
 * where it leads and what it carries. The constructor does all the parsing; LeadsTo and Get only
 * read the outcome. An address without "://" leaves everything empty.
 */
#include "framework/Native/DeepLink.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Strings.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Native/UrlText.h"

namespace Varnholt {

using engine::ToLower;

namespace {

std::string_view WithoutSlashes(std::string_view path) {
    const size_t begin = std::min(path.find_first_not_of('/'), path.size());
    // "/Game/" gives "Game". For slashes alone the length wraps to a huge number, but begin is at
    // the end, so the result is empty.
    return path.substr(begin, path.find_last_not_of('/') + 1 - begin);
}

}  // namespace

DeepLink::DeepLink(std::string_view url) {
    constexpr std::string_view BEFORE_AUTHORITY = "://";
    const size_t schemeEnd = url.find(BEFORE_AUTHORITY);
    if (schemeEnd == std::string_view::npos) {
        return;
    }
    std::string_view rest = url.substr(schemeEnd + BEFORE_AUTHORITY.size());
    // A fragment is dropped first, so a "?" or "/" within it can't be mistaken for part of the
    // address.
    rest = rest.substr(0, rest.find('#'));
    // In "deeplink/Game?level=3" the authority ends at 8 and the path at 13, which leaves
    // "?level=3" for ReadParameters.
    const size_t authorityEnd = std::min(rest.find_first_of("/?"), rest.size());
    const size_t pathEnd = std::min(rest.find('?'), rest.size());
    scheme = ToLower(url.substr(0, schemeEnd));
    authority = ToLower(rest.substr(0, authorityEnd));
    route = WithoutSlashes(rest.substr(authorityEnd, pathEnd - authorityEnd));
    ReadParameters(rest.substr(pathEnd));
}

void DeepLink::ReadParameters(std::string_view query) {
    while (!query.empty()) {
        query.remove_prefix(1);  // the "?" or "&" before each
        const std::string_view parameter = query.substr(0, query.find_first_of("?&"));
        query.remove_prefix(parameter.size());
        const size_t nameEnd = std::min(parameter.find('='), parameter.size());
        const std::string name(parameter.substr(0, nameEnd));
        // The first of several equal names wins, and a parameter without a value is left out, so
        // Get gives its default.
        if (nameEnd + 1 < parameter.size() && !parameters.Contains(name)) {
            // Decoded only after the split, so a "&" that decoding brings out stays in the value.
            parameters.Set(name, DecodeUrlText(parameter.substr(nameEnd + 1)));
        }
    }
}

bool DeepLink::LeadsTo(std::string_view otherScheme, std::string_view otherAuthority,
                       std::string_view otherRoute) const {
    // An address that wasn't understood has an empty scheme and matches nothing. Unlike the other
    // two, the route is compared with its capitals.
    return !scheme.empty() && scheme == ToLower(otherScheme) && authority == ToLower(otherAuthority) &&
           route == WithoutSlashes(otherRoute);
}

void DeepLink::Convert(const std::string& text, bool& value) {
    const std::string lower = ToLower(text);
    if (lower != "true" && lower != "false") {
        // Get catches this, reports it and returns its default; "1" and "yes" end here too.
        throw std::invalid_argument("\"" + text + "\" is neither true nor false");
    }
    value = lower == "true";
}

void DeepLink::Report(const std::string& name, std::string_view type, const std::string& error) {
    SDKDebug::Log(
        SDKDebug::ServiceName::DeepLinking,
        fmt::format(
            "[DeepLinking] Error! Provided parameter {} cannot be converted to {}. \nFull message: {}", name,
            type, error));
}

}  // namespace Varnholt
