#include "game/Shared/Interface/Hints/HintUI.h"

namespace Shared {

void HintUI::Show(engine::RectTransform& newTarget, engine::Vec2 newOffset) {
    target = newTarget;
    offset = newOffset;
    Owner().SetActive(true);
    FollowTarget();
    animator->PlayAnimation(HintAnimations::Tap, true);
}

void HintUI::LateUpdate() {
    if (target) {
        FollowTarget();
    }
}

void HintUI::FollowTarget() {
    GetTransform().SetPosition(target->ToWorld(engine::Vec3(target->LocalRect().Centre() + offset, 0)));
}

}  // namespace Shared
