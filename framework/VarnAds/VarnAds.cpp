/*
 * Passes calls to the house-ad library by method name and turns the messages that come back into
 * events. OnMessage, on the component kept as instance, takes what comes in. Connect has to come
 * first, as it names the receivers, then Init, which sets isInitialized for good. Until then calls
 * for ads are dropped and testers' calls wait in line, while Set and GetConversionModel go
 * straight through.
 */
#include "framework/VarnAds/VarnAds.h"

#include <utility>

#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AdData.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Native/JsonText.h"

namespace Varnholt {

namespace {

bool isInitialized = false;
std::vector<engine::Callback<void()>> waiting;  // for Init

// Without a library the answer is empty, so callers that want one text must look at empty() before
// they take front().
VarnAdsLibrary::Answer Call(const std::string& method, const VarnAdsLibrary::Arguments& arguments = {}) {
    return VarnAdsLibrary::IsInBuild() ? VarnAdsLibrary::Instance().Call(method, arguments)
                                       : VarnAdsLibrary::Answer();
}

// The verb "load" and AdData::TYPE_VIDEO make "loadRewardedVideo". A type that the library doesn't
// have gives a null name, which must not be joined to the verb.
void CallForAd(const std::string& verb, const std::string& adType,
               const VarnAdsLibrary::Arguments& arguments = {}) {
    const char* name = VarnAdsNames::OfType(adType);
    if (isInitialized && name) {
        Call(verb + name, arguments);
    }
}

template <class Function>
void WhenInitialized(Function call) {
    // Without a library Init returns early and would never empty the line. The call therefore runs
    // at once, and a getter still gets its empty answer.
    if (isInitialized || !VarnAdsLibrary::IsInBuild()) {
        call();
    } else {
        waiting.push_back({engine::FOREVER, std::move(call)});
    }
}

}  // namespace

void VarnAds::OnCreated() {
    if (!instance) {
        instance = this;
        Owner().KeepAcrossScenes();
        VarnAdsLibrary::Told().Subscribe(this, &VarnAds::OnMessage);
    } else if (&instance->Owner() != &Owner()) {
        // A later component on another object goes together with that object. One on the same
        // object stays but isn't subscribed, so no message is handled twice.
        Owner().DestroyNow();
    }
}

void VarnAds::Connect() {
    VarnAdsLibrary& library = VarnAdsLibrary::Instance();
    VarnAdsNames::RegisterReceivers(library, instance->Owner().Name());
}

void VarnAds::Init() {
    if (isInitialized || !VarnAdsLibrary::IsInBuild()) {
        return;
    }
    Call("init");
    // The flag is set before the line is worked off, so a waiting call that asks for more is
    // served at once. The exchange empties the line first, so nothing can be added to the list
    // while the loop walks through it.
    isInitialized = true;
    for (const engine::Callback<void()>& each : std::exchange(waiting, {})) {
        engine::Guard(each);
    }
}

bool VarnAds::IsInitialized() {
    return isInitialized;
}

engine::Event<void(const VarnAdsEvent&)>& VarnAds::Happened() {
    static engine::Event<void(const VarnAdsEvent&)> event;
    return event;
}

engine::Event<void(const ConversionModel&)>& VarnAds::ConversionModelUpdated() {
    static engine::Event<void(const ConversionModel&)> event;
    return event;
}

// A message to a receiver that isn't here is nobody's.
void VarnAds::OnMessage(const VarnAdsMessage& message) {
    if (const auto event = VarnAdsEvent::FromMessage(message)) {
        Happened().Raise(*event);
    } else if (message.receiver == VarnAdsNames::LOG_RECEIVER) {
        SDKDebug::Log(SDKDebug::ServiceName::VarnAds, "VarnAds (native): " + message.text);
    } else if (message.receiver == VarnAdsNames::CONVERSION_MODEL_RECEIVER) {
        SDKDebug::Log(SDKDebug::ServiceName::VarnAds, "VarnAds: Conversion model updated");
        // The message is a mere signal: the model is fetched from the library, and when there is
        // none, no event is raised.
        if (const auto model = GetConversionModel()) {
            ConversionModelUpdated().Raise(*model);
        }
    }
}

void VarnAds::Set(const std::string& method, const VarnAdsLibrary::Argument& value) {
    Call(method, {value});
}

std::optional<ConversionModel> VarnAds::GetConversionModel() {
    const VarnAdsLibrary::Answer json = Call("getConversionModelJson");
    return json.empty() ? std::nullopt : JsonText::Read<ConversionModel>(json.front());
}

void VarnAds::Load(const std::string& adType) {
    CallForAd("load", adType);
}
void VarnAds::Show(const std::string& adType) {
    CallForAd("show", adType);
}
void VarnAds::ShowCached(const std::string& adType) {
    CallForAd("showCached", adType);
}

void VarnAds::ShowPanel(bool isAnimated) {
    const AdOffset offset = AdServices::GetPanelAdOffset();
    CallForAd("show", AdData::TYPE_PANEL, {isAnimated, offset.x, offset.y});
}
void VarnAds::HidePanel(bool isAnimated) {
    CallForAd("hide", AdData::TYPE_PANEL, {isAnimated});
}

void VarnAds::AddFilter(const std::string& filter) {
    // The lambda keeps its own copy of the text, as it may run long after the caller's string is
    // gone.
    WhenInitialized([filter] { Call("addFilter", {filter}); });
}
void VarnAds::RemoveFilter(const std::string& filter) {
    WhenInitialized([filter] { Call("removeFilter", {filter}); });
}
void VarnAds::GetFilters(engine::Callback<void(const std::vector<std::string>&)> answer) {
    WhenInitialized([answer = std::move(answer)] { answer(Call("getFilters")); });
}

void VarnAds::SetTargetAdCampaign(const std::string& id) {
    WhenInitialized([id] { Call("setTargetAdCampaign", {id}); });
}
void VarnAds::GetTargetAdCampaign(engine::Callback<void(const std::string&)> answer) {
    WhenInitialized([answer = std::move(answer)] {
        const VarnAdsLibrary::Answer id = Call("getTargetAdCampaign");
        answer(id.empty() ? "" : id.front());
    });
}

}  // namespace Varnholt
