#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

/// The first two babies of a kind that become a grown pet: cheek to cheek, and then around each other in more
/// and more light, until it rises between them. This is only their picture. The pet manager makes one when
/// all is saved; the grown pet waits behind it unseen, steps out and shows itself.
class TwoBabies : public engine::Component {
public:
    /// From their beginning. Until then nothing of the grown pet is seen.
    static constexpr float TIME_TO_GROW = 1.8f;

    void BecomeOne(CharControllerBase& adult);

    FIELDS(TwoBabies, engine::Component, left, right, light)

private:
    void Begin(engine::SkeletonRenderer& baby, PombitType kind, const std::string& movement);
    /// From 0 to 1, side by side at both ends, and in more and more light.
    void Whirl(float part);
    void StepOut(CharControllerBase& adult);

    engine::Ref<engine::SkeletonRenderer> left;
    engine::Ref<engine::SkeletonRenderer> right;
    engine::Ref<engine::SpriteRenderer> light;  // behind them
};

}  // namespace HubArea
