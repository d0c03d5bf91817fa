#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "framework/Native/DeepLink.h"

namespace Varnholt {

/// A place in the game that links lead to.
struct DeepLinkRoute {
    std::string scheme;
    std::string authority;
    std::string route;
    engine::Callback<void(const DeepLink&)> open;
};

/// A component that links are led to. The DeepLinkingManager beside it names it.
class DeepLinkController {
public:
    virtual ~DeepLinkController() = default;

    virtual std::vector<DeepLinkRoute> Routes() = 0;
};

}  // namespace Varnholt
