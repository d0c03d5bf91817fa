#include "game/Shared/LoadingScreen/LoadingScreenRunner.h"

namespace Shared {

void LoadingScreenRunner::Begin() {
    share = comesFromRight ? 1.0f : -1.0f;
    Head(-share * 2 / secondsAcross);
    Run(0);
    skeleton->Play("Runs", true);
}

void LoadingScreenRunner::Run(float seconds) {
    constexpr float BEYOND_EDGE = 60;  // where only half of its face is seen
    share += speed * seconds;
    if (std::abs(share) > 1) {
        share = std::clamp(share, -1.0f, 1.0f);
        Head(-speed);
    }
    const float edge = engine::RectOf(skeleton->GetTransform().Parent()->Owner()).Size().x / 2 + BEYOND_EDGE;
    skeleton->GetRect().SetAnchoredX(edge * share);
}

void LoadingScreenRunner::Leave(float seconds) {
    constexpr float SHORTEST_WAY = 0.7f;  // it rather turns round than creeps
    const float side = std::copysign(1.0f, speed);
    const float way = 1 - side * share;
    Head(way < SHORTEST_WAY ? side * (way - 2) / seconds : side * way / seconds);
}

void LoadingScreenRunner::Head(float newSpeed) {
    speed = newSpeed;
    engine::Vec3 scale = skeleton->GetTransform().LocalScale();
    scale.x = std::copysign(scale.x, speed);
    skeleton->GetTransform().SetScale(scale);
}

}  // namespace Shared
