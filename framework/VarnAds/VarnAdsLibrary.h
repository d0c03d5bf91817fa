#pragma once

#include <string>
#include <variant>
#include <vector>

#include "framework/Base/OutsideLibrary.h"

namespace Varnholt {

/// What the library sends to one of the receivers that it was told of: "OnInterstitialLoadedCallback".
struct VarnAdsMessage {
    std::string receiver;
    std::string text;
};

/// The studio's own library for its house ads. It fetches, keeps and shows them; the game calls it by the
/// names of its methods, all of which VarnAds uses.
class VarnAdsLibrary : public OutsideLibrary<VarnAdsLibrary, VarnAdsMessage> {
public:
    static constexpr const char* NAME = "house-ad library";

    using Argument = std::variant<bool, int, std::string>;
    using Arguments = std::vector<Argument>;
    using Answer = std::vector<std::string>;  // one for a text, any number for a list, else none

    virtual ~VarnAdsLibrary() = default;

    virtual Answer Call(const std::string& method, const Arguments& arguments) = 0;
};

}  // namespace Varnholt
