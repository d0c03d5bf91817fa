/*
 * Shows and hides the particles and trail around a pet, guarded by one flag. Showing sets the
 * flag, and only the end of the trail's shrinking clears it, so until then a further call just
 * swaps sprite and colour.
 */
#include "game/HubArea/Chars/PremiumFoodFX.h"

#include "game/HubArea/Data/PremiumFoodEffectsData.h"

namespace HubArea {

namespace {

constexpr float TRAIL_TWEEN_DURATION = 0.1f;

}  // namespace

void PremiumFoodFX::OnStarted() {
    SetSortingOrder(sortingOrder);
    trail->SetScale(0);
}

void PremiumFoodFX::SetSortingOrder(int order) {
    for (const auto& each : renderers) {
        each->sortingOrder = order;
    }
}

void PremiumFoodFX::ShowEffect(const FoodEffectData& data) {
    foodParticles->textures = {data.foodSprite};
    auraParticles->color = data.auraColor;
    if (isAlreadyActive) {
        return;
    }
    isAlreadyActive = true;
    foodParticles->Play();
    auraParticles->Play();
    trail->Owner().SetActive(true);
    trail->KillTweens();
    trail->TweenScale(1, TRAIL_TWEEN_DURATION);
}

void PremiumFoodFX::HideEffect() {
    if (!isAlreadyActive || !pivot->IsActive()) {
        return;
    }
    foodParticles->Stop();
    auraParticles->Stop();
    // A trail that is still growing has to stop first, or both tweens would set its scale.
    trail->KillTweens();
    trail->TweenScale(0, TRAIL_TWEEN_DURATION).OnComplete(this, [this] { isAlreadyActive = false; });
}

}  // namespace HubArea
