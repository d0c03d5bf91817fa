#pragma once

#include <optional>

#include "game/Shared/Interface/Popups/AdPopupBase.h"

namespace Shared {

/// Opens and closes the popups of a scene by their names. Scenes with popups of their own derive from it.
class PopupsManagerBase : public engine::Component {
public:
    /// Just before a popup opens.
    engine::Event<void(UIElement type, float fadeAlpha, bool isFallbackEnabled)> PopupOpening;
    /// When a popup begins to close.
    engine::Event<void(UIElement type, bool hasPressedCloseButton, bool isFallbackEnabled)> PopupClosed;
    /// A reward is due: an ad was watched, or paid for.
    engine::Event<void(UIElement type, bool isFallbackEnabled)> AdRewardObtained;

    UIState uiState{};  // written by the scene's UI manager; no popup opens while the interface is hidden

    /// Writes on the popups what they offer.
    void Init(int newBatteryEnergyCapacity);

    /// False when the popup is open already, or has nothing to offer. Only then a message may tell the
    /// player.
    bool TryOpenPopup(UIElement type, bool showMessageOnFailed = false);
    void ClosePopup(UIElement type, bool hasPressedCloseButton);
    void CloseAllPopups(bool hasPressedCloseButton);

    bool IsAvailableToOpen(UIElement type) const;
    bool IsPopupOpened(UIElement type) const;
    bool IsAnyPopupOpen() const;
    /// The uppermost one that is open and not on its way out; none when there is none. All popups of a scene
    /// lie side by side in the tree.
    const PopupBase* FindTopPopup() const;

    /// None, and an error in the log, when the scene has no such popup. T is its class.
    template <class T = PopupBase>
    T* FindPopup(UIElement type) const {
        return dynamic_cast<T*>(Find(type));
    }

    /// How much an ad popup gives; nothing when it has no reward. Energy never exceeds the room in the
    /// battery.
    std::optional<int> FindAdPopupReward(UIElement type) const;

    void UpdatePopupsScaleOnAspect(float aspect);

    FIELDS(PopupsManagerBase, engine::Component, popups, defaultRewardsData, balanceTestRewardsData)

protected:
    void OnCreated() override;

private:
    PopupBase* Find(UIElement type) const;
    std::vector<AdPopupBase*> AdPopups() const;
    const AdPopupData* FindOffer(UIElement type) const;
    void UpdateTitle(AdPopupBase& popup) const;
    void EnableFallbacks();

    std::vector<engine::Ref<PopupBase>> popups;
    engine::AssetRef<AdPopupDataHolder> defaultRewardsData;
    std::vector<engine::AssetRef<AdPopupDataHolder>> balanceTestRewardsData;

    int batteryEnergyCapacity = 0;
};

}  // namespace Shared
