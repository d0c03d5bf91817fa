#include "game/HubArea/UI/Unlocked/UnlockedDailyRewardHandler.h"

#include "engine/tweens/Swings.h"
#include "game/HubArea/Trade/DailyRewardsHandler.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/EntryOf.h"
#include "game/Utils/MathHelper.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using engine::Ease;

namespace {

constexpr int GRAND_PRIZE_DAY = DailyRewardsHandler::TOTAL_DAILY_REWARD_DAYS - 1;

}  // namespace

void UnlockedDailyRewardHandler::ShowGraphic() {
    constexpr float SPAWN_FX_DELAY = 1.1f;
    UnlockedObjectHandlerBase::ShowGraphic();
    Unwrap();
    reward->dayIndex == GRAND_PRIZE_DAY ? ShowGrandPrize() : ShowReward();
    spawnFX.Kill();
    spawnFX = engine::Tween::Call(this, SPAWN_FX_DELAY, [this] {
        dailyRewardSpawnFX->Owner().SetActive(true);
        dailyRewardSpawnFX->Play();
    });
    spawnFX.SetRealTime();
}

void UnlockedDailyRewardHandler::HideGraphic() {
    for (const auto& graphic : rewardGraphics) {
        graphic->KillTweens();
        graphic->GetRect().KillTweens();
        graphic->Owner().SetActive(false);
    }
    wrapping->GetRect().KillTweens();
    wrapping->Owner().SetActive(false);
    amountLabel->Owner().SetActive(false);
    dailyRewardSpawnFX->Owner().SetActive(false);
    spawnFX.Kill();
    packing.Kill();
    reward.reset();
    UnlockedObjectHandlerBase::HideGraphic();
}

// It leaps out of its window towards the player, and is gone when the reward grows out of it.
void UnlockedDailyRewardHandler::Unwrap() {
    constexpr float LEAP_TIME = 0.34f;
    constexpr engine::Vec2 BEFORE_PLAYER{0, -330};
    constexpr float LARGE = 2.4f;
    constexpr float OPEN_TIME = 0.7f;
    constexpr float GOING_TIME = 0.2f;
    engine::RectTransform& rect = wrapping->GetRect();
    wrapping->SetData(reward->wrapping->Data());
    wrapping->GetSkeleton().SetSkin(reward->wrapping->GetSkeleton().GetSkin());
    wrapping->Owner().SetActive(true);
    wrapping->Play("Taken");
    rect.KillTweens();
    rect.SetPosition(reward->wrapping->GetTransform().Position());
    rect.SetScale(reward->wrapping->GetTransform().LocalScale());
    rect.TweenAnchored(BEFORE_PLAYER, LEAP_TIME).SetEase(Ease::OutQuad);
    rect.TweenScale(LARGE, LEAP_TIME).SetEase(Ease::OutBack).OnComplete(this, [&rect] {
        rect.TweenScale(0, GOING_TIME).SetDelay(OPEN_TIME).SetEase(Ease::InBack);
    });
}

void UnlockedDailyRewardHandler::ShowReward() {
    constexpr int SMALLEST_TOLD_AMOUNT = 5;
    Shared::ItemGraphic& graphic = *rewardGraphics.front();
    graphic.GetRect().SetSize(reward->iconSize);
    graphic.SetGraphic(reward->picture);
    graphic.Owner().SetActive(true);
    graphic.GetRect().SetAnchoredPosition({0, 0});
    Wobble(graphic.GetRect());
    amountLabel->Owner().SetActive(reward->amount >= SMALLEST_TOLD_AMOUNT);
    amountLabel->SetText(std::to_string(reward->amount));
    grandPrizeBox->Owner().SetActive(false);
    if (reward->comesInBox) {
        constexpr float TIME_TO_ADMIRE = 3.3f;
        constexpr engine::Vec2 ABOVE_BOX{0, 44};
        constexpr float SMALL = 0.66f;
        ShowBox("", SMALL);
        grandPrizeBox->Play("StandsOpen", true);
        graphic.GetRect().SetAnchoredPosition(ABOVE_BOX);
        packing.Kill();
        packing = engine::Tween::Call(this, TIME_TO_ADMIRE, [this] { PackReward(); });
    }
}

void UnlockedDailyRewardHandler::PackReward() {
    constexpr float JUMP_TIME = 0.32f;
    constexpr engine::Vec2 INSIDE{0, -44};
    engine::RectTransform& rect = rewardGraphics.front()->GetRect();
    rect.KillTweens();
    rect.TweenAnchored(INSIDE, JUMP_TIME).SetEase(Ease::InBack);
    rect.TweenScale(0, JUMP_TIME).SetEase(Ease::InQuad).OnComplete(this, [this] {
        grandPrizeBox->Play("GetBox");
    });
}

void UnlockedDailyRewardHandler::ShowBox(const std::string& look, float size) {
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    grandPrizeBox->Owner().SetActive(true);
    grandPrizeBox->GetRect().SetScale(size);
    grandPrizeBox->color.a = 1;
    grandPrizeBox->GetSkeleton().SetSkin(engine::NameOf(area) + look);
    grandPrizeBox->GetSkeleton().Reset();
    grandPrizeBox->Animations().Clear(0);
}

// ---- The grand prize

void UnlockedDailyRewardHandler::ShowGrandPrize() {
    constexpr float OPENING_DELAY = 0.8f;
    constexpr engine::Vec2 WAY{100, 70};
    constexpr engine::Vec2 PRIZE_SIZE{140, 140};
    const Utils::TempDataManager& taken = Utils::TempDataManager::Instance();
    amountLabel->Owner().SetActive(false);
    ShowBox("Gold", 1);
    grandPrizeBox->Animations().Queue(0, grandPrizeBox->Data()->FindAnimation("Open"), false, OPENING_DELAY);

    const auto& [pet, petArea] = taken.unlockedPombitFromDailyRewards;
    const auto& [capsule, cloth] = taken.unlockedClothFromDailyRewards;
    Shared::ItemGraphic& petPrize = *Utils::EntryOf(rewardGraphics, 0, "rewardGraphics");
    Shared::ItemGraphic& clothPrize = *Utils::EntryOf(rewardGraphics, 1, "rewardGraphics");
    petPrize.SetGraphic(itemPictures->Of(pet, petArea));
    clothPrize.SetGraphic(itemPictures->Of(capsule, cloth));
    for (const auto& prize : rewardGraphics) {
        prize->GetRect().SetSize(PRIZE_SIZE);
    }
    const engine::Vec2 box = grandPrizeBox->GetRect().AnchoredPosition();
    LetJumpOut(petPrize, box + engine::Vec2(-WAY.x, WAY.y));
    LetJumpOut(clothPrize, box + WAY);
}

// While they jump, the box fades.
void UnlockedDailyRewardHandler::LetJumpOut(Shared::ItemGraphic& prize, engine::Vec2 to) {
    constexpr float DELAY = 2;
    constexpr float JUMP_TIME = 0.5f;
    constexpr float JUMP_HEIGHT = 150;
    constexpr float GROWING_TIME = 0.35f;
    constexpr engine::Vec3 LANDING_PUNCH{0.08f, -0.08f, 0};
    constexpr float LANDING_TIME = 0.79f;
    constexpr engine::Swing LANDING_SWING{5, 0.5f};
    engine::RectTransform& rect = prize.GetRect();
    const engine::Vec2 from = grandPrizeBox->GetRect().AnchoredPosition();
    prize.KillTweens();
    rect.KillTweens();
    rect.SetScale(0);
    rect.SetAnchoredPosition(from);
    prize.Owner().SetActive(true);
    const auto move = [this, &rect, from, to](float share) {
        const float way = engine::Evaluate(Ease::OutBack, share);
        rect.SetAnchoredPosition(
            engine::Vec2(Utils::Parabola(engine::Vec3(from, 0), engine::Vec3(to, 0), JUMP_HEIGHT, way)));
        grandPrizeBox->color.a = 1 - share;
    };
    engine::Tween::Value(&prize, 0, 1, JUMP_TIME, {this, move}).SetDelay(DELAY).SetEase(Ease::Linear);
    rect.TweenScale(1, GROWING_TIME).SetDelay(DELAY).SetEase(Ease::OutBack).OnComplete(this, [&rect] {
        engine::PunchScale(rect, LANDING_PUNCH, LANDING_TIME, LANDING_SWING);
    });
}

}  // namespace HubArea
