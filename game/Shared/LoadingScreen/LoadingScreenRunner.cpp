#include "game/Shared/LoadingScreen/LoadingScreenRunner.h"

namespace Shared {

void LoadingScreenRunner::Begin() {
    share = 0;
    Run(0);
    skeleton->Play("Runs", true);
}

void LoadingScreenRunner::Run(float seconds) {
    constexpr float OUT_OF_SIGHT = 200;
    share = std::fmod(share + seconds / secondsAcross, 1.0f);
    const float edge = engine::RectOf(skeleton->GetTransform().Parent()->Owner()).Size().x / 2 + OUT_OF_SIGHT;
    skeleton->GetRect().SetAnchoredX(engine::Lerp(-edge, edge, share));
}

}  // namespace Shared
