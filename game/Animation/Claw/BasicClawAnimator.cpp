/*
 * Dresses and moves a claw made of two halves with three parts each, and the pipe it hangs on,
 * which is drawn as a line. The base class chooses and runs an animation; this class turns one
 * step of it into tweens that run side by side. Sorting layer and colour overlay are applied to
 * pipe and sprites alike, so that they stay one picture. The exhausted animation adds a delayed
 * flash with sparks, followed by a lasting tint.
 */
#include "game/Animation/Claw/BasicClawAnimator.h"

namespace Animation {

using engine::Transform;
using engine::Vec3;

void BasicClawAnimator::SetSkin(engine::AssetRef<engine::Texture> pipeSprite,
                                const std::vector<engine::AssetRef<engine::Texture>>& clawSprites) {
    pipeRenderer->texture = std::move(pipeSprite);
    // The shorter list decides: with 6 renderers and 4 sprites the last 2 renderers keep the
    // sprite they had.
    for (size_t i = 0; i < std::min(spriteRenderers.size(), clawSprites.size()); ++i) {
        spriteRenderers[i]->sprite = clawSprites[i];
    }
}

void BasicClawAnimator::UnloadSkin() {
    pipeRenderer->texture = nullptr;
    for (const auto& each : spriteRenderers) {
        each->sprite = nullptr;
    }
}

void BasicClawAnimator::SetSortingLayer(engine::SortingLayer layer) {
    pipeRenderer->sortingLayer = layer;
    for (const auto& each : spriteRenderers) {
        each->sortingLayer = layer;
    }
}

void BasicClawAnimator::UpdatePipePosition() {
    // Goes only as far as both lists reach; further points of the line stay where they were.
    for (size_t i = 0; i < std::min(pipeRenderer->points.size(), pipePoints.size()); ++i) {
        pipeRenderer->points[i] = pipePoints[i]->Position();
    }
}

void BasicClawAnimator::PlayBasicClawExhaustedAnimation(engine::Callback<void()> whenStarted,
                                                        WhenShown whenDone) {
    constexpr float COLOR_OVERLAY_FLASH_DELAY = 1;
    constexpr float COLOR_OVERLAY_FADE_TIME = 2;
    PlayExhaustedAnimation(whenDone);
    // The flash starts after 1 second and takes 0.5 there and back, so the fade to the exhausted
    // colour runs from 1.5 to 3.5 seconds.
    PlayFlashColorAnimation()
        .SetDelay(COLOR_OVERLAY_FLASH_DELAY)
        .OnStart(this, [this, whenStarted] { OnExhaustedFlashStart(whenStarted); })
        .OnComplete(this, [this] { AnimateColorOverlayEffect(exhaustedColor, COLOR_OVERLAY_FADE_TIME); });
}

void BasicClawAnimator::OnExhaustedFlashStart(const engine::Callback<void()>& whenStarted) {
    whenStarted();
    for (const auto& each : electricFX) {
        each->Owner().SetActive(true);
        each->PlaySequence();
    }
}

// What hangs on something else comes after it, since all angles are those in the world.
engine::TweenSequence BasicClawAnimator::PlayTweenSequence(ClawAnimationType, const ClawAnimationData& step) {
    constexpr float GRAB_ANIM_HEIGHT_OFFSET = 1.25f;
    constexpr float MIN_CLAW_HEIGHT = -2.5f;
    engine::TweenSequence sequence = engine::TweenSequence::Make(this);
    // The step's rotation is added to each part because the targets are angles in the world. With
    // a step rotation of 10, a base angle of 20 and a step angle of 5 the part ends at 35, while
    // the pivot ends at 10.
    const auto turn = [&](Transform& part, float angle) {
        JoinTurn(sequence, part, step.rotation + angle, step.time);
    };
    const auto turnClaw = [&](const AnimatableClaw& claw, Vec3 angles) {
        turn(*claw.upperPart, angles.x);
        turn(*claw.middlePart, angles.y);
        turn(*claw.lowerPart, angles.z);
    };
    if (!step.ignoreHeight) {
        // TakeGrabHeight uses up the target and lowers the height for the next call, so it must be
        // called once per step and in the order of the steps. A step that ignores height leaves
        // both alone.
        const float height =
            step.overrideHeight ? TakeGrabHeight(GRAB_ANIM_HEIGHT_OFFSET, MIN_CLAW_HEIGHT) : step.height;
        Join(sequence, pivot->TweenPosition(1, height, step.time));
    }
    Join(sequence, pivot->TweenScale(step.scale, step.time));
    turn(*pivot, 0);
    turnClaw(leftClaw, basePoseData.leftClawRotation + step.leftClawRotation);
    turnClaw(rightClaw, basePoseData.rightClawRotation + step.rightClawRotation);
    sequence.SetEase(step.easeType);
    return sequence;
}

void BasicClawAnimator::OnColorOverlayUpdate(const engine::Color& color) {
    // The base colours the sprites; without this call the pipe alone would change.
    ClawAnimatorBase::OnColorOverlayUpdate(color);
    pipeRenderer->fill = color;
}

}  // namespace Animation
