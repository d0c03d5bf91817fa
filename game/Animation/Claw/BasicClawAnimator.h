#pragma once

#include "engine/effects/Line.h"
#include "game/Animation/Claw/ClawAnimatorBase.h"
#include "game/VFXLibrary2D/SpriteSheetAnimation.h"

namespace Animation {

/// A step of the basic claw. The angles are those of the upper, middle and lower part of each half, counted
/// from the base pose.
struct ClawAnimationData : ClawAnimationDataBase {
    engine::Vec3 leftClawRotation{0};
    engine::Vec3 rightClawRotation{0};
    bool overrideHeight = false;  // goes down to what is to be grabbed
    bool ignoreHeight = false;    // stays as high as it is

    FIELDS(ClawAnimationData, ClawAnimationDataBase, leftClawRotation, rightClawRotation, overrideHeight,
           ignoreHeight)
};

/// One half of the claw.
struct AnimatableClaw {
    engine::Ref<engine::Transform> upperPart;
    engine::Ref<engine::Transform> middlePart;
    engine::Ref<engine::Transform> lowerPart;

    FIELDS(AnimatableClaw, engine::NoBase, upperPart, middlePart, lowerPart)
};

/// Moves the claw that everybody begins with: two halves of three parts each, on a pipe.
class BasicClawAnimator : public ClawAnimatorBase<ClawAnimationData> {
public:
    void SetSkin(engine::AssetRef<engine::Texture> pipeSprite,
                 const std::vector<engine::AssetRef<engine::Texture>>& clawSprites);
    void UnloadSkin();
    virtual void SetSortingLayer(engine::SortingLayer layer);

    /// Lets the pipe follow the claw; its owner calls this once a frame.
    void UpdatePipePosition();

    /// With sparks and a flash, after which the claw keeps the colour of an exhausted one.
    void PlayBasicClawExhaustedAnimation(engine::Callback<void()> whenStarted = {}, WhenShown whenDone = {});

    FIELDS(BasicClawAnimator, ClawAnimatorBase<ClawAnimationData>, basePoseData, pipePoints, pipeRenderer,
           leftClaw, rightClaw, electricFX, exhaustedColor)

protected:
    engine::TweenSequence PlayTweenSequence(ClawAnimationType type, const ClawAnimationData& step) override;
    void OnColorOverlayUpdate(const engine::Color& color) override;

private:
    void OnExhaustedFlashStart(const engine::Callback<void()>& whenStarted);

    ClawAnimationData basePoseData;
    std::vector<engine::Ref<engine::Transform>> pipePoints;
    engine::Ref<engine::Line> pipeRenderer;
    AnimatableClaw leftClaw;
    AnimatableClaw rightClaw;
    std::vector<engine::Ref<VFXLibrary2D::SpriteSheetAnimation>> electricFX;
    engine::Color exhaustedColor;
};

}  // namespace Animation
