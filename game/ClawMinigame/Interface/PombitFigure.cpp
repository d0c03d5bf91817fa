/*
 * Lets a figure appear beside the claw for a moment when a basic claw has caught something big.
 * TryShow prepares it unseen, and the decision falls in Begin once the delay is over, when the
 * claw's items are looked at. If it stays, it grows, then Leave shrinks it and switches it off.
 * Meanwhile UpdatePosition keeps it next to the claw, and isAnimating tells it whether the scale
 * belongs to a tween.
 */
#include "game/ClawMinigame/Interface/PombitFigure.h"

#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/Enums/PombitType.h"
#include "game/Shared/Interface/PetPictures.h"

namespace ClawMinigame {

using engine::Ease;

void PombitFigure::Init() {
    Shared::DressPet(*graphic, Enums::PombitType::Nunu, Enums::HubAreaType::Home);
}

void PombitFigure::TryShow(const IClawProperties& newClaw, engine::Callback<void()> whenDecided) {
    constexpr float APPEAR_TIME = 0.75f;
    constexpr float APPEAR_DELAY = 2;
    // Only the address is kept and Begin reads it 2 s later, so the claw must live that long.
    claw = &newClaw;
    GetTransform().KillTweens();
    Owner().SetActive(true);
    GetTransform().SetScale(0);
    isAnimating = true;
    GetTransform()
        .TweenScale(FacingScale(), APPEAR_TIME)
        .SetEase(Ease::OutBack)
        .SetDelay(APPEAR_DELAY)
        .OnStart(this,
                 [this, whenDecided] {
                     // Called whichever way Begin decides, and before it, so the figure may be
                     // switched off right after.
                     whenDecided();
                     Begin();
                 })
        .OnComplete(this, &PombitFigure::Leave);
}

void PombitFigure::Begin() {
    const auto isBig = [](const auto& item) { return item->Size() == ItemSize::Big; };
    if (claw->Type() == Enums::ClawType::BasicClaw && std::ranges::any_of(claw->CollectedItems(), isBig)) {
        graphic->Play(idleAnimation, true);
    } else {
        // Stops the very tween that called this, so that it doesn't grow on and end in Leave.
        GetTransform().KillTweens();
        Owner().SetActive(false);
    }
}

void PombitFigure::Leave() {
    constexpr float DISAPPEAR_TIME = 0.45f;
    constexpr float DISAPPEAR_DELAY = 0.5f;
    // During the half second before it shrinks the figure may still turn with the claw; from
    // OnStart on the tween owns the scale again.
    isAnimating = false;
    GetTransform()
        .TweenScale(0, DISAPPEAR_TIME)
        .SetEase(Ease::InBack)
        .SetDelay(DISAPPEAR_DELAY)
        .OnStart(this, [this] { isAnimating = true; })
        .OnComplete(this, [this] {
            isAnimating = false;
            Owner().SetActive(false);
        });
}

void PombitFigure::PlayHappyAnimation() {
    // A dance that is already playing goes on instead of jumping back to its start.
    if (Owner().IsActive() && !graphic->IsPlaying(danceAnimation)) {
        graphic->Play(danceAnimation, true);
    }
}

void PombitFigure::UpdatePosition(float clawX, bool isClawOnTheLeft) {
    constexpr float POSITION_OFFSET = 1.5f;  // in the world
    // Stored even while the figure is off, so that the side is current when it is next shown.
    isOnTheLeft = isClawOnTheLeft;
    if (!Owner().IsActive()) {
        return;
    }
    const engine::Vec3 now = GetTransform().Position();
    // It stands on the free side: with the claw at 2, it goes to 3.5 if the claw is on the left,
    // otherwise to 0.5.
    GetTransform().SetPosition({clawX + (isOnTheLeft ? POSITION_OFFSET : -POSITION_OFFSET), now.y, now.z});
    if (!isAnimating) {
        GetTransform().SetScale(FacingScale());
    }
}

}  // namespace ClawMinigame
