/*
 * Keeps the newest prizes in a row of slots and animates the face that eats them. Await loops the
 * waiting face until Swallow replaces it; UpdateItemSlotsDisplay fills the slots, drops each one
 * in and schedules Swallow. The resting places are read once in OnCreated, before anything moves,
 * so that later drops and hops end at fixed positions even when they interrupt one another.
 */
#include "game/ClawMinigame/Interface/InventoryButton.h"

#include "game/Sound/Sounds.h"

namespace ClawMinigame {

using engine::Ease;

void InventoryButton::OnCreated() {
    BaseUIButton::OnCreated();
    home = GetRect().AnchoredPosition().y;
    face->Play("Rests", true);
    for (const auto& each : itemSlots) {
        targetSlotPositions.push_back(each->GetRect().LocalPosition());
    }
}

void InventoryButton::Await() {
    face->Play("Waits", true);
}

void InventoryButton::UpdateItemSlotsDisplay(const std::vector<Shared::ItemGraphicData>& prizes) {
    constexpr int BITES_TO_A_BURP = 3;
    // OutBounce first touches its end at 1/2.75 of its time. For the first slot's drop of 0.85 s
    // that is about 0.31 s, so the face swallows on impact and not after the last bounce.
    constexpr float UNTIL_LANDED = 0.3f;
    // Copied before the loop, which overwrites the slots it would otherwise read from. One prize N
    // over A and B gives N, A, B.
    std::vector<Shared::ItemGraphicData> before;
    for (const auto& each : itemSlots) {
        if (each->Owner().IsSwitchedOn()) {
            before.push_back(each->Data());
        }
    }
    for (size_t i = 0; i < itemSlots.size(); ++i) {
        // Ends the loop where there is nothing to put in: with no prizes at all, where before[i -
        // 1] would have no valid index, or past the last old prize.
        if (i >= prizes.size() && (i == 0 || i > before.size())) {
            break;
        }
        itemSlots[i]->SetGraphic(i < prizes.size() ? prizes[i] : before[i - 1]);
        DropIn(i);
    }
    const bool isCapsule =
        std::ranges::any_of(prizes, [](const auto& each) { return each.skeleton != nullptr; });
    // The short circuit leaves smallBites alone for a capsule, which burps in any case. Calls
    // without one burp on the third, the sixth and so on.
    const bool isBurping = isCapsule || ++smallBites % BITES_TO_A_BURP == 0;
    engine::Tween::Call(this, UNTIL_LANDED, [this, isBurping] { Swallow(isBurping); });
}

void InventoryButton::DropIn(size_t slot) {
    constexpr float HEIGHT = 200;
    constexpr float TIME = 0.85f;
    constexpr float GROWING_TIME = TIME * 2 / 3;
    constexpr float DELAY_BETWEEN = 0.05f;
    const float delay = DELAY_BETWEEN * static_cast<float>(slot);
    engine::RectTransform& rect = itemSlots[slot]->GetRect();
    const engine::Vec3 target = targetSlotPositions[slot];
    rect.KillTweens();
    rect.SetLocalPosition(target + engine::Vec3(0, HEIGHT, 0));
    rect.SetScale(0);
    rect.Owner().SetActive(true);
    rect.TweenLocalPosition(1, target.y, TIME).SetEase(Ease::OutBounce).SetDelay(delay);
    rect.TweenScale(1, GROWING_TIME).SetEase(Ease::OutBack).SetDelay(delay);
}

void InventoryButton::Swallow(bool isBurping) {
    constexpr float HOP_DELAY = 0.1f;
    constexpr float HOP_TIME = 0.18f;
    constexpr float HOP_HEIGHT = 60;
    constexpr float UNTIL_BURP = 0.8f;
    splash->Play();
    face->PlayAnew("Swallows", "Rests");
    // Finishes a hop that is still under way, or two tweens would pull at the same height. The two
    // yoyo loops go up by 60 and back, so each hop ends at home.
    hop.Complete();
    hop = engine::Tween::Value(&GetRect(), home, home + HOP_HEIGHT, HOP_TIME,
                               {this, [this](float height) { GetRect().SetAnchoredY(height); }})
              .SetDelay(HOP_DELAY)
              .SetEase(Ease::OutQuad)
              .SetLoops(2, engine::Loop::Yoyo);
    if (isBurping) {
        engine::Tween::Call(this, UNTIL_BURP,
                            [this] { Sound::PlaySound(Sound::CharacterSounds::Burp, soundsPack); });
    }
}

void InventoryButton::ToggleNotificationIcon(bool isOn) {
    constexpr float TIME = 0.45f;
    engine::Object& icon = notificationIcon->Owner();
    if (icon.IsSwitchedOn() == isOn) {
        return;
    }
    notificationIcon->KillTweens();
    notificationIcon->SetScale(isOn ? 0 : 1);
    icon.SetActive(true);
    if (isOn) {
        notificationIcon->TweenScale(1, TIME).SetEase(Ease::OutBack);
    } else {
        notificationIcon->TweenScale(0, TIME / 2).SetEase(Ease::InBack).OnComplete(this, [&icon] {
            icon.SetActive(false);
        });
    }
}

}  // namespace ClawMinigame
