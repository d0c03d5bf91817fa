#pragma once

#include "engine/skeleton/SkeletonRenderer.h"

namespace Effects {

/// What a water jet can do. Its skeleton has an animation of each name.
enum class WaterSquirtAnimation { Idle = 0, Diagonal = 1, WeakSplash = 2, BasicSplash = 3, StrongSplash = 4 };
ENUM_NAMES(WaterSquirtAnimation, Idle, Diagonal, WeakSplash, BasicSplash, StrongSplash)

/// A jet of water that toys squirt.
class WaterSquirtFX : public engine::Component {
public:
    engine::TrackEntryPtr PlayAnimation(WaterSquirtAnimation animation, bool isLooping, int sortingOrder);
    /// Lets the jet run dry over the time.
    void PlayEmptyAnimation(float mixDuration);

    FIELDS(WaterSquirtFX, engine::Component, skeletonAnimation)

private:
    engine::Ref<engine::SkeletonRenderer> skeletonAnimation;
};

}  // namespace Effects
