#pragma once

#include <string>
#include <variant>
#include <vector>

#include "framework/Base/OutsideLibrary.h"

namespace Varnholt {

/// What the library sends to one of the receivers that it was told of: "OnRewardedVideoClosedCallback". Load
/// is answered by Loaded, NoFill or Error. A showing tells Opened, Completed when a video was watched, and
/// Closed at its end, or Error with a text; one with "TIMEOUT_ERROR" in it leaves the ad on the screen. An
/// interstitial that was opened counts as watched.
struct VarnAdsMessage {
    std::string receiver;
    std::string text;
};

/// The studio's own library for its house ads. It fetches, keeps and shows them; the game calls it by the
/// names of its methods. TYPE is Interstitial, InterstitialVideo, RewardedVideo or Playable:
///
///     setStaticEvents, setVideoInterstitialEvents, setVideoEvents, setPlayableEvents, setPanelEvents,
///     setProductionAppIdRequest, setConversionModelUpdate, setLoggedMessageEvent
///                                        first of all: the object to address, and the names of its receivers
///     init                               before any ad is asked for
///     loadTYPE, showTYPE, showCachedTYPE, loadPanel
///     showPanel                          whether it slides in, and its place (x, y)
///     hidePanel                          whether it slides out
///     addFilter, removeFilter, setTargetAdCampaign        a text
///     getFilters, getTargetAdCampaign, getConversionModelJson        answer with texts
///
/// All others are settings with one value; VarnAdsSettings.cpp lists them.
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
