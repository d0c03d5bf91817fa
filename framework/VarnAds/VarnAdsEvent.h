#pragma once

#include <optional>
#include <string>

#include "engine/base/Enums.h"
#include "framework/VarnAds/VarnAdsLibrary.h"

namespace Varnholt {

/// What can happen to a house ad. The library's receivers are named after it.
enum class VarnAdsEventKind {
    Loaded,
    Opened,
    Clicked,
    Closed,
    Completed,  // watched to its end
    NoFill,
    Error,
    Cached,
    Show,   // of a panel
    Click,  // on a panel
};
ENUM_NAMES(VarnAdsEventKind, Loaded, Opened, Clicked, Closed, Completed, NoFill, Error, Cached, Show, Click)

struct VarnAdsEvent {
    VarnAdsEventKind kind{};
    std::string adType;  // as in AdData
    std::string text;    // of an error

    /// None when no ad's receiver has this name.
    static std::optional<VarnAdsEvent> FromMessage(const VarnAdsMessage& message);
};

namespace VarnAdsNames {

/// How the library's methods call this type of ad: "RewardedVideo". Null for one that it doesn't have.
const char* OfType(const std::string& adType);

/// Tells the library which receivers there are, and the object that it is to address.
void RegisterReceivers(VarnAdsLibrary& library, const std::string& object);

inline constexpr const char* CONVERSION_MODEL_RECEIVER = "OnConversionModelUpdateCallback";
inline constexpr const char* LOG_RECEIVER = "OnLoggedNativeMessageCallback";

}  // namespace VarnAdsNames

}  // namespace Varnholt
