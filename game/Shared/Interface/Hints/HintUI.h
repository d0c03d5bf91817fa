#pragma once

#include "game/Shared/Interface/Hints/HintSpineAnimator.h"

namespace Shared {

/// The hand that shows which element of the interface to tap. It stays with its element wherever that goes.
class HintUI : public engine::Component {
public:
    /// The offset is seen from the middle of the target.
    void Show(engine::RectTransform& newTarget, engine::Vec2 newOffset = {0, 0});
    void Hide() { Owner().SetActive(false); }

    HintSpineAnimatorUI& Animator() const { return *animator; }

    FIELDS(HintUI, engine::Component, animator)

private:
    void LateUpdate() override;
    void FollowTarget();

    engine::Ref<HintSpineAnimatorUI> animator;

    engine::Ref<engine::RectTransform> target;
    engine::Vec2 offset{0};
};

}  // namespace Shared
