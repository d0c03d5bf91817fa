#pragma once

#include <optional>

#include "engine/objects/Component.h"
#include "framework/VarnAds/ConversionModel.h"
#include "framework/VarnAds/VarnAdsEvent.h"

namespace Varnholt {

/// The door to the studio's house-ad library. Sits on the object that the library addresses its messages to,
/// that of the framework's root. Without a library nothing happens here, and all answers are empty.
class VarnAds : public engine::Component {
public:
    /// Tells the library where to send its messages. Throws when there is none, or no component yet.
    static void Connect();
    /// Once; from now on ads can be asked for.
    static void Init();
    static bool IsInitialized();

    static engine::Event<void(const VarnAdsEvent&)>& Happened();
    static engine::Event<void(const ConversionModel&)>& ConversionModelUpdated();

    /// For settings, by the library's method.
    static void Set(const std::string& method, const VarnAdsLibrary::Argument& value);
    static std::optional<ConversionModel> GetConversionModel();

    // Ads, by their type in AdData. Before Init these do nothing.

    static void Load(const std::string& adType);
    static void Show(const std::string& adType);
    /// One that the library keeps from before.
    static void ShowCached(const std::string& adType);
    /// Where the core of the ads wants panels.
    static void ShowPanel(bool isAnimated);
    static void HidePanel(bool isAnimated);

    // What testers choose among the ads. Before Init these wait for it.

    static void AddFilter(const std::string& filter);
    static void RemoveFilter(const std::string& filter);
    static void GetFilters(engine::Callback<void(const std::vector<std::string>&)> answer);
    static void SetTargetAdCampaign(const std::string& id);
    static void GetTargetAdCampaign(engine::Callback<void(const std::string&)> answer);

    FIELDS(VarnAds, engine::Component)

protected:
    void OnCreated() override;

private:
    void OnMessage(const VarnAdsMessage& message);

    static inline engine::Ref<VarnAds> instance;
};

}  // namespace Varnholt
