/*
 * Translates between the ad types of AdData and the names that the library uses. One table serves
 * both directions: RegisterReceivers builds the receiver names from it and hands them to the
 * library, and FromMessage finds the event again by building the same names. A receiver that isn't
 * in the table can't become an event.
 */
#include "framework/VarnAds/VarnAdsEvent.h"

#include <algorithm>

#include "framework/Base/Ads/AdData.h"

namespace Varnholt {

namespace {

using enum VarnAdsEventKind;

struct Type {
    const char* adType;
    const char* name;          // in the library's methods and receivers
    const char* registration;  // the method that takes the receivers, in this order
    std::vector<VarnAdsEventKind> events;
};

const std::vector<Type>& Types() {
    // The order is that of the arguments in the registration methods, not of the enum. It differs
    // from the interstitial's, where Clicked comes before Closed, so the lists can't be merged.
    static const std::vector VIDEO_EVENTS = {Loaded,  Opened, Closed, Completed,
                                             Clicked, NoFill, Error,  Cached};
    static const std::vector<Type> types = {
        {AdData::TYPE_INTERSTITIAL,
         "Interstitial",
         "setStaticEvents",
         {Loaded, Opened, Clicked, Closed, NoFill, Error, Cached}},
        {AdData::TYPE_INTERSTITIAL_VIDEO, "InterstitialVideo", "setVideoInterstitialEvents", VIDEO_EVENTS},
        {AdData::TYPE_VIDEO, "RewardedVideo", "setVideoEvents", VIDEO_EVENTS},
        {AdData::TYPE_PLAYABLE, "Playable", "setPlayableEvents", VIDEO_EVENTS},
        {AdData::TYPE_PANEL, "Panel", "setPanelEvents", {Loaded, Show, Click, NoFill, Error}},
    };
    return types;
}

// "RewardedVideo" and Closed give "OnRewardedVideoClosedCallback".
std::string ReceiverOf(const Type& type, VarnAdsEventKind event) {
    return fmt::format("On{}{}Callback", type.name, engine::NameOf(event));
}

}  // namespace

std::optional<VarnAdsEvent> VarnAdsEvent::FromMessage(const VarnAdsMessage& message) {
    for (const Type& type : Types()) {
        for (const VarnAdsEventKind event : type.events) {
            // Whole names are compared, so "OnInterstitialVideoLoadedCallback" isn't taken for an
            // interstitial's.
            if (ReceiverOf(type, event) == message.receiver) {
                return VarnAdsEvent{event, type.adType, message.text};
            }
        }
    }
    return std::nullopt;
}

const char* VarnAdsNames::OfType(const std::string& adType) {
    const auto type = std::ranges::find(Types(), adType, &Type::adType);
    return type != Types().end() ? type->name : nullptr;
}

void VarnAdsNames::RegisterReceivers(VarnAdsLibrary& library, const std::string& object) {
    for (const Type& type : Types()) {
        // The object comes first, then a receiver for each event: a panel, with five events, makes
        // six arguments.
        VarnAdsLibrary::Arguments arguments = {object};
        for (const VarnAdsEventKind event : type.events) {
            arguments.emplace_back(ReceiverOf(type, event));
        }
        library.Call(type.registration, arguments);
    }
    // The names are wrapped in std::string so that the variant surely holds a text; under its
    // older conversion rules a bare char pointer became a bool.
    library.Call("setProductionAppIdRequest", {object, std::string("RequestProductionAppId")});
    library.Call("setConversionModelUpdate", {object, std::string(CONVERSION_MODEL_RECEIVER)});
    library.Call("setLoggedMessageEvent", {object, std::string(LOG_RECEIVER)});
}

}  // namespace Varnholt
