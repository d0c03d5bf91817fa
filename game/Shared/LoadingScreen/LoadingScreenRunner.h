#pragma once

#include "engine/skeleton/SkeletonGraphic.h"

namespace Shared {

/// Runs across the loading screen from its first moment on, again and again, each time the screen comes in
/// another way. Whatever is in its way makes room. The screen's controller drives it.
class LoadingScreenRunner : public engine::Component {
public:
    float secondsAcross = 2.1f;  // as long as the shortest showing

    void Begin();
    void Run(float seconds);
    /// Seen from the middle of the screen.
    float X() const { return skeleton->GetRect().AnchoredPosition().x; }
    void SetAlpha(float alpha) { skeleton->color.a = alpha; }

    FIELDS(LoadingScreenRunner, engine::Component, secondsAcross, skeleton)

private:
    engine::Ref<engine::SkeletonGraphic> skeleton;
    float share = 0;  // of its way
};

}  // namespace Shared
