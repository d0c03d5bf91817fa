#include "game/Intro/UIManager.h"

#include "game/Utils/MathHelper.h"

namespace Intro {

namespace {

// On wider screens than this the background grows and sinks, so that its edges stay out of sight.
constexpr float MAX_UNADJUSTED_ASPECT = 2.334f;
constexpr float MAX_ADJUSTED_ASPECT = 2.778f;
constexpr float REFERENCE_SCALE_AT_MAX = 1.185f;
constexpr float REFERENCE_OFFSET_AT_MAX = -78;

}  // namespace

void UIManager::UpdateResizableAssetsBasedOnAspect() {
    AspectRatioManager::UpdateResizableAssetsBasedOnAspect();
    const auto fit = [this](float rest, float atMax) {
        const bool isWide = CurrentAspect() > MAX_UNADJUSTED_ASPECT;
        return isWide ? Utils::Remap(CurrentAspect(), MAX_UNADJUSTED_ASPECT, MAX_ADJUSTED_ASPECT, rest, atMax)
                      : rest;
    };
    engine::RectTransform& rect = background->GetRect();
    rect.SetScale(fit(1, REFERENCE_SCALE_AT_MAX));
    rect.SetLocalPosition({0, fit(0, REFERENCE_OFFSET_AT_MAX), 0});
}

}  // namespace Intro
