/*
 * Opens and closes popups by their type and passes their events on to the scene. A popup that
 * wants to go raises CloseRequested, which leads to ClosePopup, the same way that outside callers
 * take. The offers found by FindOffer supply both the titles and the prices of the fallback. Init
 * must run before the energy reward is asked for, because that depends on the battery's capacity.
 */
#include "game/Shared/Interface/Popups/PopupsManagerBase.h"

#include "framework/Base/AdServices.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/GlobalMessage.h"

namespace Shared {

using Utils::GlobalMessage;

void PopupsManagerBase::OnCreated() {
    for (const auto& popup : popups) {
        popup->CloseRequested.Subscribe(this, &PopupsManagerBase::ClosePopup);
    }
    for (AdPopupBase* popup : AdPopups()) {
        popup->AdRewardObtained.Subscribe(this, [this](UIElement type, bool isFallbackEnabled) {
            AdRewardObtained.Raise(type, isFallbackEnabled);
        });
    }
    // The state of the ads may change after Init, so the fallbacks are looked at again each time.
    Varnholt::AdServices::StateChanged().Subscribe(this, [this](auto) { EnableFallbacks(); });
}

void PopupsManagerBase::Init(int newBatteryEnergyCapacity) {
    batteryEnergyCapacity = newBatteryEnergyCapacity;
    for (AdPopupBase* popup : AdPopups()) {
        UpdateTitle(*popup);
    }
    EnableFallbacks();
}

// The first scene may begin before it is known whether there are ads.
void PopupsManagerBase::EnableFallbacks() {
    if (Varnholt::AdServices::RewardedAdsEnabled()) {
        return;
    }
    for (AdPopupBase* popup : AdPopups()) {
        const AdPopupData* offer = FindOffer(popup->Type());
        // A popup that is already sold is passed over: enabling it again would set its price back
        // to the offer's and undo the rises from earlier purchases.
        if (offer && offer->isFallbackEnabled && !popup->IsFallbackEnabled()) {
            popup->EnableFallback(*offer);
        }
    }
}

void PopupsManagerBase::UpdateTitle(AdPopupBase& popup) const {
    // Without an offer the title stays as it is.
    if (const std::optional<int> reward = FindAdPopupReward(popup.Type())) {
        popup.SetTitleText(fmt::format("Get {}", *reward));
    }
}

bool PopupsManagerBase::TryOpenPopup(UIElement type, bool showMessageOnFailed) {
    PopupBase* popup = Find(type);
    // A popup still shrinking counts as open, so it can't be opened again until it has gone.
    if (!popup || popup->IsOpen() || uiState == UIState::Hidden) {
        return false;
    }
    if (!popup->IsAvailableToOpen()) {
        if (showMessageOnFailed) {
            GlobalMessage::Show(Utils::GlobalMessageType::AdUnavailable);
        }
        return false;
    }
    if (GlobalMessage::IsShown()) {
        GlobalMessage::Hide();
    }
    if (type == UIElement::EnergyAdPopup) {  // the room in the battery has changed
        UpdateTitle(*FindPopup<AdPopupBase>(type));
    }
    PopupOpening.Raise(type, popup->FadeAlpha(), popup->IsFallbackEnabled());
    popup->Open();
    return true;
}

void PopupsManagerBase::ClosePopup(UIElement type, bool hasPressedCloseButton) {
    PopupBase* popup = Find(type);
    // A closing popup is still open for 0.35 seconds. Without the second check, CloseAllPopups
    // during that time would start the shrinking again and raise PopupClosed twice.
    if (popup && popup->IsOpen() && !popup->IsClosing()) {
        // Closed before the event is raised, so listeners that call FindTopPopup no longer get
        // this one.
        popup->Close();
        PopupClosed.Raise(type, hasPressedCloseButton, popup->IsFallbackEnabled());
    }
}

void PopupsManagerBase::CloseAllPopups(bool hasPressedCloseButton) {
    for (const auto& popup : popups) {
        ClosePopup(popup->Type(), hasPressedCloseButton);
    }
}

bool PopupsManagerBase::IsAvailableToOpen(UIElement type) const {
    const PopupBase* popup = Find(type);
    return popup && popup->IsAvailableToOpen();
}

bool PopupsManagerBase::IsPopupOpened(UIElement type) const {
    const PopupBase* popup = Find(type);
    return popup && popup->IsOpen();
}

bool PopupsManagerBase::IsAnyPopupOpen() const {
    // Counts popups on their way out too, unlike FindTopPopup.
    return std::ranges::any_of(popups, [](const auto& popup) { return popup->IsOpen(); });
}

const PopupBase* PopupsManagerBase::FindTopPopup() const {
    const PopupBase* top = nullptr;
    for (const auto& popup : popups) {
        const bool isStaying = popup->IsOpen() && !popup->IsClosing();
        // The later sibling lies on top. The indices can be compared only because all popups share
        // one parent.
        if (isStaying && (!top || popup->Owner().SiblingIndex() > top->Owner().SiblingIndex())) {
            top = popup.Get();
        }
    }
    return top;
}

PopupBase* PopupsManagerBase::Find(UIElement type) const {
    // The first match wins, so each type should occur once in the list.
    const auto found = std::ranges::find(popups, type, [](const auto& popup) { return popup->Type(); });
    if (found == popups.end()) {
        engine::LogError("{} popup was not found in popups dictionary!", engine::NameOf(type));
        return nullptr;
    }
    return found->Get();
}

std::vector<AdPopupBase*> PopupsManagerBase::AdPopups() const {
    std::vector<AdPopupBase*> found;
    for (const auto& popup : popups) {
        // Picks out the ad popups by class, so a new kind derived from AdPopupBase is included
        // without being registered. The pointers are borrowed from the list of popups.
        if (auto* adPopup = dynamic_cast<AdPopupBase*>(popup.Get())) {
            found.push_back(adPopup);
        }
    }
    return found;
}

const AdPopupData* PopupsManagerBase::FindOffer(UIElement type) const {
    const auto data =
        AbTesting::AbTestingManager::GetBalanceTestDataVariant(defaultRewardsData, balanceTestRewardsData);
    // Null both when there is no data and when the data has no entry for this popup.
    return data ? data->popups.Find(type) : nullptr;
}

std::optional<int> PopupsManagerBase::FindAdPopupReward(UIElement type) const {
    const AdPopupData* offer = FindOffer(type);
    if (!offer) {
        return std::nullopt;
    }
    if (type != UIElement::EnergyAdPopup) {
        return offer->rewardAmount;
    }
    const int energy = SavedData::SavedDataManager::Instance().HubData().energy.AccumulatedEnergy();
    // With a capacity of 100 and a reward of 30, an energy of 85 leaves 15, one of 60 gives the
    // full 30, and one of 110 gives 0 instead of -10. The reward must not be negative, as the
    // upper bound of clamp may not lie below the lower.
    return std::clamp(batteryEnergyCapacity - energy, 0, offer->rewardAmount);
}

void PopupsManagerBase::UpdatePopupsScaleOnAspect(float aspect) {
    // Closed popups are included, so that they grow to the right size when they open later.
    for (const auto& popup : popups) {
        popup->UpdateScaleOnAspect(aspect);
    }
}

}  // namespace Shared
