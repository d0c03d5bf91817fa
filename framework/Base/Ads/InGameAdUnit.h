#pragma once

#include "engine/objects/Component.h"
#include "framework/Base/Ads/InGameAdUnitConfig.h"

namespace Varnholt {

class AdService;

/// A surface in the game, such as a billboard, on which an ad network may draw. While it is there it asks the
/// core of the ads for one.
class InGameAdUnit : public engine::Component {
public:
    enum class State { Disabled, Enabled, ShowingAd };

    engine::Event<void(InGameAdUnit&)> InteractEvent;  // a tap
    engine::Event<void(InGameAdUnit&, bool isHandled)> HandleClickStateChangedEvent;
    engine::Event<void(InGameAdUnit&)> OnAdDisplayed;

    /// False when it shows one already, or there is none.
    bool Show();
    /// The network that draws here says so.
    void SetShowing(AdService& service);
    void Reset();

    void Interact();
    void InvokeAdDisplayed() { OnAdDisplayed.Raise(*this); }

    State CurrentState() const { return internalState; }
    AdService* ActiveService() const { return activeService.Get(); }
    const InGameAdUnitConfig& Config() const { return *config; }

    /// Whether taps on it are taken at all; otherwise they reach what lies behind.
    bool HandleClick() const { return handleClick; }
    void SetHandleClick(bool isHandled);

    FIELDS(InGameAdUnit, engine::Component, config, placeholder, interactableUnit,
           deactivatePlaceholderRendererOnAwake, handleClick)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    engine::AssetRef<InGameAdUnitConfig> config;
    engine::Ref<engine::Object> placeholder;  // marks for designers where the ad will be
    bool interactableUnit = true;             // whether a tap is told
    bool deactivatePlaceholderRendererOnAwake = true;
    bool handleClick = true;

    State internalState = State::Disabled;
    engine::Ref<AdService> activeService;
};

}  // namespace Varnholt
