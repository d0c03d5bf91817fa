#pragma once

#include "engine/skeleton/SkeletonGraphic.h"

namespace Shared {

/// Runs to and fro on the loading screen, each time the screen comes in another way. It looks in before the
/// colour has covered anything, and is the last to leave. Whatever is in its way makes room. The screen's
/// controller drives it.
class LoadingScreenRunner : public engine::Component {
public:
    float secondsAcross = 2.1f;
    bool comesFromRight = false;

    void Begin();
    void Run(float seconds);
    /// It will be gone in so many seconds.
    void Leave(float seconds);
    /// Seen from the middle of the screen.
    engine::Vec2 Place() const { return skeleton->GetRect().AnchoredPosition(); }

    FIELDS(LoadingScreenRunner, engine::Component, secondsAcross, comesFromRight, skeleton)

private:
    void Head(float newSpeed);

    engine::Ref<engine::SkeletonGraphic> skeleton;
    float share = 0;  // of its way, from -1 at the left edge to 1 at the right one
    float speed = 0;  // shares in a second
};

}  // namespace Shared
