#pragma once

#include "game/Shared/Interface/Hints/HintSpineAnimator.h"
#include "game/Sound/Data/UISounds.h"

namespace Map {

/// The hand that points at an area of the map. It begins switched off.
class HintMap : public engine::Component {
public:
    void Show(const engine::Transform& target, Shared::HintAnimations animation);

    FIELDS(HintMap, engine::Component, animator, uiSoundsPackData)

private:
    engine::Ref<Shared::HintSpineSkeletonAnimator> animator;
    engine::AssetRef<Sound::UISoundsPackData> uiSoundsPackData;
};

}  // namespace Map
