#pragma once

#include <optional>

#include "engine/effects/ParticleSystem.h"
#include "engine/interface/Text.h"
#include "game/HubArea/UI/DailyRewards/RewardButtonData.h"
#include "game/HubArea/UI/ItemPictures.h"
#include "game/HubArea/UI/Unlocked/UnlockedObjectHandlerBase.h"
#include "game/Sound/Data/GiftBoxSound.h"

namespace HubArea {

/// Shows how a daily reward that was just taken leaves its wrapping. Who lives in there plays a scene with
/// it, puts it back and leaves, and it is there again when the claw brings them. The pictures of the reward
/// follow bones of the wrapping, so its movement tells all of that. Around the grand prize dance all who have
/// brought something in that week.
class UnlockedDailyRewardHandler : public UnlockedObjectHandlerBase {
public:
    /// Once for each time that it is shown.
    void SetUnlockedDailyRewardData(const RewardButtonData& data) { reward = data; }

    bool IsEnabled() override { return reward.has_value(); }
    std::string TitleText() const override { return reward->title; }
    void ShowGraphic() override;
    void HideGraphic() override;
    /// When the popup is about to close.
    void Leave();

    FIELDS(UnlockedDailyRewardHandler, UnlockedObjectHandlerBase, wrapping, rewardGraphics, otherPieces,
           guests, amountLabel, dailyRewardSpawnFX, itemPictures, soundsPack)

private:
    void LeapToPlayer();
    void ShowReward();
    void ShowGrandPrize();

    engine::Ref<engine::SkeletonGraphic> wrapping;
    std::vector<engine::Ref<Shared::ItemGraphic>>
        rewardGraphics;                                         // the first one shows all but the grand prize
    std::vector<engine::Ref<Shared::ItemGraphic>> otherPieces;  // of food, around the first one
    std::vector<engine::Ref<engine::SkeletonGraphic>> guests;   // dance around the grand prize
    engine::Ref<engine::Text> amountLabel;
    engine::Ref<engine::ParticleSystem> dailyRewardSpawnFX;
    engine::AssetRef<ItemPictures> itemPictures;
    engine::AssetRef<Sound::GiftBoxSoundsPackData> soundsPack;  // named by the movements of the wrappings

    std::optional<RewardButtonData> reward;
    engine::Tween spawnFX;  // until it begins
};

}  // namespace HubArea
