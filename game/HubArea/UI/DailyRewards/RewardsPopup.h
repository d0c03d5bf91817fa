#pragma once

#include "engine/interface/CanvasGroup.h"
#include "game/HubArea/Trade/DailyRewardsHandler.h"
#include "game/HubArea/UI/DailyRewards/RewardButton.h"
#include "game/HubArea/UI/ItemPictures.h"
#include "game/Shared/Interface/Popups/PopupBase.h"
#include "game/Sound/Data/UISounds.h"

namespace HubArea {

/// The rewards of a week: what was collected, what can be taken today, and how near the next one is. When the
/// player takes one, the popup fades and waits, unseen but open, until somebody has shown him what he got.
class RewardsPopup : public Shared::PopupBase {
public:
    /// A reward was taken. Whoever shows it closes the popup afterwards.
    engine::Event<void(const RewardButtonData& reward)> DailyRewardUnlocked;

    /// The handler must outlive the popup.
    void Init(DailyRewardsHandler& newRewardsHandler);

    void Open() override;
    void Close() override;

    FIELDS(RewardsPopup, Shared::PopupBase, canvasGroup, claimButton, caller, rewardButtons, itemPictures,
           soundsPack)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void InitializeRewardButtons();
    Shared::ItemGraphicData PictureOf(const DailyRewardDataBase& reward) const;
    std::vector<Shared::ItemGraphicData> OtherPiecesOf(const DailyRewardDataBase& reward) const;
    void UpdateRewardButtonsState(ButtonAnimationType animation);
    void ChooseCaller();
    void ScaleInRewardButtons();
    void LetTomorrowSayGoodNight();

    void ClaimReward();
    void SelectReward(RewardButton& button);

    engine::Ref<engine::CanvasGroup> canvasGroup;
    engine::Ref<Shared::BaseUIButton> claimButton;
    engine::Ref<engine::SkeletonGraphic> caller;           // beside it: who brings the present of today
    std::vector<engine::Ref<RewardButton>> rewardButtons;  // one for each day
    engine::AssetRef<ItemPictures> itemPictures;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;

    DailyRewardsHandler* rewardsHandler = nullptr;
    bool isNewRewardObtainable = false;
    bool isShowingEndlessRewards = false;
};

}  // namespace HubArea
