/*
 * Keeps the pointing hand on its target: Show places it at once, so that it is not seen at its old
 * place, and LateUpdate places it again as the target moves.
 */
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
    constexpr float HAND_HEIGHT = 300;
    GetTransform().SetPosition(target->ToWorld(engine::Vec3(target->LocalRect().Centre() + offset, 0)));
    // It comes from below, unless there is no room.
    const auto& screen = static_cast<const engine::RectTransform&>(*GetTransform().Parent());
    // The space between the hand and the lower edge of its parent, which must be a RectTransform.
    // With 200 left, less than 300, the hand is turned upside down.
    const float room = GetTransform().LocalPosition().y - screen.LocalRect().position.y;
    GetTransform().SetScale({1, room < HAND_HEIGHT ? -1 : 1, 1});
}

}  // namespace Shared
