#pragma once

#include <optional>

#include "engine/effects/ParticleSystem.h"
#include "engine/interface/Text.h"
#include "game/HubArea/UI/DailyRewards/RewardButtonData.h"
#include "game/HubArea/UI/ItemPictures.h"
#include "game/HubArea/UI/Unlocked/UnlockedObjectHandlerBase.h"

namespace HubArea {

/// Shows how a daily reward that was just taken leaves its wrapping, and how it goes into the box that the
/// claw is about to bring. The grand prize is a golden box from which two capsules jump.
class UnlockedDailyRewardHandler : public UnlockedObjectHandlerBase {
public:
    /// Once for each time that it is shown.
    void SetUnlockedDailyRewardData(const RewardButtonData& data) { reward = data; }

    bool IsEnabled() override { return reward.has_value(); }
    std::string TitleText() const override { return reward->title; }
    void ShowGraphic() override;
    void HideGraphic() override;
    void HideAmount() { amountLabel->Owner().SetActive(false); }

    FIELDS(UnlockedDailyRewardHandler, UnlockedObjectHandlerBase, wrapping, rewardGraphics, amountLabel,
           grandPrizeBox, dailyRewardSpawnFX, itemPictures)

private:
    void Unwrap();
    void ShowReward();
    void ShowBox(const std::string& look, float size);
    void PackReward();
    void ShowGrandPrize();
    void LetJumpOut(Shared::ItemGraphic& prize, engine::Vec2 to);

    engine::Ref<engine::SkeletonGraphic> wrapping;  // seen before all else
    std::vector<engine::Ref<Shared::ItemGraphic>>
        rewardGraphics;  // the first one shows all but the grand prize
    engine::Ref<engine::Text> amountLabel;
    engine::Ref<engine::SkeletonGraphic> grandPrizeBox;
    engine::Ref<engine::ParticleSystem> dailyRewardSpawnFX;
    engine::AssetRef<ItemPictures> itemPictures;

    std::optional<RewardButtonData> reward;
    engine::Tween spawnFX;  // until it begins
    engine::Tween packing;  // likewise
};

}  // namespace HubArea
