/*
 * Runs an area's padlock from its hint to its opening. Init and PointTo fill in the pictures, and
 * UpdateLockHintVisibility fades them and switches the bubble. A press rattles the lock and
 * reports the area to finish first. SpringOpen sets isOpening, which stays set and shuts out the
 * fading, then chains the rattle, the opened picture, the callback and FlyAway, which switches the
 * object off.
 */
#include "game/Map/AreaLockButton.h"

#include "engine/tweens/Swings.h"
#include "game/Shared/Interface/PetPictures.h"

namespace Map {

void AreaLockButton::OnCreated() {
    BaseUIButton::OnCreated();
    Clicked.Subscribe(this, [this] {
        Rattle();
        AreaLockPressed.Raise(areaTypeForHint);
    });
}

void AreaLockButton::Rattle() {
    constexpr float TIME = 0.6f;
    GetRect().KillTweens();  // it may rattle still, and would stay askew
    GetRect().SetLocalEuler(engine::Vec3(0));
    engine::ShakeRotation(GetRect(), {0, 0, 18}, TIME, 12);
}

void AreaLockButton::StayShut() {
    constexpr float TIME = 1.6f;
    Rattle();
    engine::RectTransform& bubble = engine::RectOf(hintBubble->Owner());
    bubble.KillTweens();
    // A bubble stopped while still growing would keep its half size, and the punch would start
    // from there.
    bubble.SetScale(1);
    engine::PunchScale(bubble, {0.35f, 0.35f, 0}, TIME, {.vibrato = 4});
}

void AreaLockButton::Init(HubAreaType newAreaTypeForHint,
                          const engine::AssetRef<engine::Texture>& lockSprite) {
    areaTypeForHint = newAreaTypeForHint;
    lockKeyGraphic->sprite = lockSprite;
    // Without a picture the button keeps its own image, nothing swings, and
    // UpdateLockHintVisibility leaves early too.
    if (lockSprite) {
        Owner().Get<engine::Image>()->sprite = lockSprite;
        PlayLockIdleAnimation();
    }
}

void AreaLockButton::PointTo(HubAreaType area, const engine::AssetRef<engine::Texture>& emblem,
                             const Shared::MergeProgressDataManager& progress) {
    areaSign->sprite = emblem;
    for (size_t i = 0; i < areaPets.size(); ++i) {
        // The same index serves both lists, so there must be at least as many kinds as areaPets.
        const Enums::PombitType type = progress.TypesForProgression()[i];
        const bool isGrown = progress.IsTypeUnlocked(type, Enums::CharProgressState::Adult);
        Shared::DressPet(*areaPets[i], type, area);
        Shared::PlayIdle(*areaPets[i]);
        areaPets[i]->fill = isGrown ? engine::CLEAR : missingColor;
    }
}

void AreaLockButton::PlayLockIdleAnimation() {
    constexpr float TIME = 2.5f;
    constexpr int VIBRATO = 3;
    engine::RectTransform& image = engine::RectOf(lockKeyGraphic->Owner());
    // The two swings below loop without end, so a second Init would pile new ones on top of the
    // old. Both last equally long and stay in step.
    image.KillTweens();
    engine::ShakeRotation(image, {0, 0, 7.5f}, TIME, VIBRATO).SetLoops(-1);
    engine::PunchScale(image, {0.05f, -0.05f, 0}, TIME, {.vibrato = VIBRATO, .elasticity = 0.3f})
        .SetLoops(-1);
}

void AreaLockButton::UpdateLockHintVisibility(float alpha) {
    constexpr float GLOW_IS_FAINTER = 0.3f;
    constexpr float VISIBLE = 0.1f;
    if (!lockKeyGraphic->sprite || !Owner().IsActive() || isOpening) {
        return;
    }
    hintBubble->color.a = alpha;
    lockKeyGraphic->color.a = alpha;
    areaSign->color.a = alpha;
    for (const auto& pet : areaPets) {
        pet->color.a = alpha;
    }
    for (const auto& glow : glowFX) {
        // At alpha 0.8 a glow has 0.5; from 0.3 down it is gone, while the bubble stays until
        // alpha falls below 0.1.
        glow->color.a = std::max(0.0f, alpha - GLOW_IS_FAINTER);
    }
    ToggleLockHintBubble(alpha >= VISIBLE);
    if (hintBubble->Owner().IsActive()) {
        hintBubbleAnimator->UpdateManually();
    }
}

void AreaLockButton::ToggleLockHintBubble(bool isShown) {
    constexpr float TIME = 0.5f;
    engine::Object& bubble = hintBubble->Owner();
    // Fading calls this again and again; without the early return the bubble would start growing
    // anew each time. It grows in over half a second but vanishes at once.
    if (isShown == bubble.IsSwitchedOn()) {
        return;
    }
    bubble.GetTransform().KillTweens();
    bubble.SetActive(isShown);
    if (isShown) {
        bubble.GetTransform().SetScale(0);
        bubble.GetTransform().TweenScale(1, TIME).SetEase(engine::Ease::OutBack);
    }
}

void AreaLockButton::SpringOpen(engine::Callback<void()> whenOpen) {
    constexpr float RATTLE_TIME = 0.7f;
    isOpening = true;
    Owner().Get<engine::Image>()->isTouchTarget = false;
    // Called directly, because isOpening already keeps UpdateLockHintVisibility from hiding the
    // bubble.
    ToggleLockHintBubble(false);
    engine::ShakeRotation(GetRect(), {0, 0, 16}, RATTLE_TIME, 14, false)
        .OnComplete(this, [this, whenOpen = std::move(whenOpen)] {
            Owner().Get<engine::Image>()->sprite = openedSprite;
            engine::PunchScale(GetRect(), {0.25f, 0.25f, 0}, 0.4f, {.vibrato = 3});
            // The wait of 0.45 outlasts the punch of 0.4. With 0.7 for the rattle and 0.35 for the
            // flight, the lock is gone 1.5 seconds after the call.
            engine::Tween::Call(&GetRect(), 0.45f, [this] { FlyAway(); });  // a press ends the button's own
            whenOpen();
        });
}

void AreaLockButton::FlyAway() {
    constexpr float TIME = 0.35f;
    constexpr float HEIGHT = 150;
    GetRect().TweenAnchored(GetRect().AnchoredPosition() + engine::Vec2(0, HEIGHT), TIME);
    // The rise takes just as long, so both are over when the object is switched off.
    GetTransform().TweenScale(0, TIME).SetEase(engine::Ease::InBack).OnComplete(this, [this] {
        Owner().SetActive(false);
    });
}

}  // namespace Map
