#pragma once

#include "game/HubArea/Things/TouchableObjectBase.h"
#include "game/Shared/Interface/Hints/HintSpineAnimator.h"
#include "game/Sound/Data/UISounds.h"

namespace HubArea {

/// The hand that points at something in the hub: a pet, a toy, a seat, a capsule. It is switched off until a
/// tutorial needs it. In the interface, Shared::HintUI does the same.
class Hint : public RenderedObjectBase {
public:
    /// Over the middle of the target, where it stays.
    void Show(TouchableObjectBase& newTarget, Shared::HintAnimations animation);
    void Hide();
    /// Only when it points at this very target.
    void TryHide(const TouchableObjectBase& oldTarget);

    Shared::HintSpineSkeletonAnimator& Animator() const { return *animator; }

    FIELDS(Hint, RenderedObjectBase, animator, uiSoundsPackData)

private:
    engine::Ref<Shared::HintSpineSkeletonAnimator> animator;
    engine::AssetRef<Sound::UISoundsPackData> uiSoundsPackData;

    engine::Ref<TouchableObjectBase> target;
};

}  // namespace HubArea
