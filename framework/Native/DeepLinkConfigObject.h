#pragma once

#include "engine/content/DataAsset.h"

namespace Varnholt {

struct DeepLinkData {
    bool isEnabled = false;
    std::string scheme;
    std::string authority;
    std::string route;

    FIELDS(DeepLinkData, engine::NoBase, isEnabled, scheme, authority, route)
};

struct PlatformDeepLinkData {
    bool isEnabled = false;
    std::string platform;  // as PlatformUtils names it
    std::vector<DeepLinkData> deepLinks;

    FIELDS(PlatformDeepLinkData, engine::NoBase, isEnabled, platform, deepLinks)
};

/// The links that may open the game. All others are ignored.
class DeepLinkConfigObject : public engine::DataAsset {
public:
    std::vector<PlatformDeepLinkData> platformDeepLinkData;

    FIELDS(DeepLinkConfigObject, engine::DataAsset, platformDeepLinkData)
};

}  // namespace Varnholt
