/*
 * Hands a daily reward to the player: its wrapping leaps forward, the content appears, and an
 * effect follows. ShowGraphic chooses between an ordinary reward and the grand prize of the last
 * day, while HideGraphic puts away whatever either has shown. The stored reward must be set before
 * showing, and hiding clears it. Leave only sends the wrapping off and keeps the reward.
 */
#include "game/HubArea/UI/Unlocked/UnlockedDailyRewardHandler.h"

#include "game/HubArea/Trade/DailyRewardsHandler.h"
#include "game/Sound/HearMovement.h"
#include "game/Utils/EntryOf.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using engine::Ease;

namespace {

// Days count from 0, so with a total of 7 this would be 6.
constexpr int GRAND_PRIZE_DAY = DailyRewardsHandler::TOTAL_DAILY_REWARD_DAYS - 1;
constexpr int ROOM_TRACK = 1;  // above the scene of whoever gives the present

void PlayWith(const Shared::ItemGraphic& item, std::string_view movement) {
    // A picture that is not a skeleton fails the cast and simply stays still.
    if (auto* capsule = dynamic_cast<engine::SkeletonGraphic*>(item.VisibleGraphic())) {
        capsule->Play(movement);
    }
}

}  // namespace

void UnlockedDailyRewardHandler::ShowGraphic() {
    constexpr float SPAWN_FX_DELAY = 1.1f;
    UnlockedObjectHandlerBase::ShowGraphic();
    LeapToPlayer();
    reward->dayIndex == GRAND_PRIZE_DAY ? ShowGrandPrize() : ShowReward();
    // A call left from an earlier showing would start the effect too soon.
    spawnFX.Kill();
    spawnFX = engine::Tween::Call(this, SPAWN_FX_DELAY, [this] {
        dailyRewardSpawnFX->Owner().SetActive(true);
        dailyRewardSpawnFX->Play();
    });
    spawnFX.SetRealTime();
}

void UnlockedDailyRewardHandler::HideGraphic() {
    // All graphics are put away, whichever were used, so this need not know whether it was the
    // grand prize. Tweens are stopped first, or they would go on moving hidden graphics into the
    // next showing.
    for (const auto& graphic : rewardGraphics) {
        graphic->KillTweens();
        graphic->GetRect().KillTweens();
        graphic->Owner().SetActive(false);
    }
    for (const auto& piece : otherPieces) {
        piece->Owner().SetActive(false);
    }
    for (const auto& guest : guests) {
        guest->Owner().SetActive(false);
    }
    wrapping->GetRect().KillTweens();
    wrapping->Owner().SetActive(false);
    amountLabel->Owner().SetActive(false);
    dailyRewardSpawnFX->Owner().SetActive(false);
    // If the reward is hidden within 1.1 seconds, the waiting call would otherwise switch the
    // effect on again.
    spawnFX.Kill();
    reward.reset();
    UnlockedObjectHandlerBase::HideGraphic();
}

void UnlockedDailyRewardHandler::LeapToPlayer() {
    constexpr float LEAP_TIME = 0.34f;
    constexpr engine::Vec2 BEFORE_PLAYER{0, -540};
    constexpr float LARGE = 1.5f;
    engine::RectTransform& rect = wrapping->GetRect();
    // This graphic stands in for the wrapping of the reward. The skeleton data comes before the
    // skin, because a skin belongs to its data.
    wrapping->SetData(reward->wrapping->Data());
    wrapping->GetSkeleton().SetSkin(reward->wrapping->GetSkeleton().GetSkin());
    wrapping->Owner().SetActive(true);
    if (const engine::TrackEntryPtr scene = wrapping->Play(reward->giving)) {
        Sound::HearMovement<Sound::GiftBoxSound>(scene, this, soundsPack);
    }
    rect.KillTweens();
    // It starts exactly where the original is and as large, so the leap seems to be made by the
    // original itself.
    rect.SetPosition(reward->wrapping->GetTransform().Position());
    rect.SetScale(reward->wrapping->GetTransform().LocalScale());
    rect.TweenAnchored(BEFORE_PLAYER, LEAP_TIME).SetEase(Ease::OutQuad);
    rect.TweenScale(LARGE, LEAP_TIME).SetEase(Ease::OutBack);
}

// Up and out of the picture, from where the claw brings it.
void UnlockedDailyRewardHandler::Leave() {
    constexpr float LEAP_TIME = 0.25f;
    constexpr engine::Vec2 ABOVE_SCREEN{0, 900};
    amountLabel->Owner().SetActive(false);
    // A leap that is still running would pull against this one. The wrapping stays active above
    // the screen until HideGraphic switches it off.
    wrapping->GetRect().KillTweens();
    wrapping->GetRect().TweenAnchored(ABOVE_SCREEN, LEAP_TIME).SetEase(Ease::InQuad);
}

void UnlockedDailyRewardHandler::ShowReward() {
    constexpr int SMALLEST_TOLD_AMOUNT = 5;
    Shared::ItemGraphic& graphic = *rewardGraphics.front();
    graphic.GetRect().SetSize(reward->iconSize);
    graphic.SetGraphic(reward->picture);
    graphic.Owner().SetActive(true);
    PlayWith(graphic, "Given");
    if (reward->isFriend) {
        wrapping->Play("MakesRoom", false, ROOM_TRACK);
    }
    // The shorter list sets the limit: three further pieces with only two graphics show two, and
    // unused graphics stay off.
    for (size_t i = 0; i < std::min(otherPieces.size(), reward->otherPieces.size()); ++i) {
        otherPieces[i]->SetGraphic(reward->otherPieces[i]);
        otherPieces[i]->Owner().SetActive(true);
    }
    Wobble(graphic.GetRect());
    // An amount of 4 stays untold, 5 is the first to be shown.
    amountLabel->Owner().SetActive(reward->amount >= SMALLEST_TOLD_AMOUNT);
    amountLabel->SetText(std::to_string(reward->amount));
}

void UnlockedDailyRewardHandler::ShowGrandPrize() {
    // Pet and cloth come from what was noted when the prize was taken, not from the stored reward,
    // so those notes must be there before this runs.
    const Utils::TempDataManager& taken = Utils::TempDataManager::Instance();
    const auto& [pet, petArea] = taken.unlockedPombitFromDailyRewards;
    const auto& [capsule, cloth] = taken.unlockedClothFromDailyRewards;
    for (const auto& prize : rewardGraphics) {
        prize->GetRect().SetSize(reward->iconSize);
    }
    Utils::EntryOf(rewardGraphics, 0, "rewardGraphics")->SetGraphic(itemPictures->Of(pet, petArea));
    Utils::EntryOf(rewardGraphics, 1, "rewardGraphics")->SetGraphic(itemPictures->Of(capsule, cloth));
    amountLabel->Owner().SetActive(false);
    // The pictures have to be set by now, since PlayWith moves whichever graphic is visible at
    // that moment.
    for (const auto& prize : rewardGraphics) {
        prize->Owner().SetActive(true);
        PlayWith(*prize, "GrandPrize");
    }
    for (const auto& guest : guests) {
        guest->Owner().SetActive(true);
        guest->Play("Dances");
    }
}

}  // namespace HubArea
