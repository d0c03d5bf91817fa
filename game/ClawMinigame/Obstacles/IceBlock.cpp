/*
 * Turns hits by claws into broken stages and frees the frozen items once the ice has melted. A hit
 * raises the stage, shows its picture and shakes the block. At the final stage the picture fades
 * out, and the end of that fade releases the items and starts the removal.
 */
#include "game/ClawMinigame/Obstacles/IceBlock.h"

#include "engine/tweens/Swings.h"

namespace ClawMinigame {

std::optional<Effects::EffectType> IceBlock::EffectOnCollision() const {
    if (!frozenItems) {
        return std::nullopt;
    }
    // The manager asks after the hit was handled, so the breaking hit itself already gets the
    // second effect.
    return HasReachedFinalStage() ? Effects::EffectType::IceBlockExplosion02
                                  : Effects::EffectType::IceBlockExplosion01;
}

std::optional<Sound::ClawGameSound> IceBlock::SoundOnCollision() const {
    return frozenItems ? std::optional(Sound::ClawGameSound::IceObstacleHit) : std::nullopt;
}

void IceBlock::PlaySpawnAnimation() {
    ShowStage(currentStage);
    // Must follow ShowStage, which gives the picture the color of the one shown before.
    renderers[shownStage].main->color.a = 0;
    Fade(0.8f);
}

void IceBlock::HandleCollisionWithClaw(ClawType claw) {
    constexpr engine::Vec3 PUNCH{-0.1f, 0.1f, 0};
    constexpr engine::Swing SWING{.vibrato = 5, .elasticity = 0.5f};
    constexpr float PUNCH_TIME = 0.7f;
    if (!frozenItems || HasReachedFinalStage()) {
        return;
    }
    const bool isCrackedBitByBit = claw == ClawType::BasicClaw || claw == ClawType::BalloonShooter;
    // With three stages these two claws go 1, 2, 3, while any other jumps to 3 at once.
    currentStage = isCrackedBitByBit ? currentStage + 1 : TotalStages();
    // The final stage has no picture of its own: at 3 of 3, picture 2 stays and fades.
    ShowStage(std::min(currentStage, TotalStages() - 1));
    GetTransform().KillTweens();
    // A punch cut short leaves the scale off, and the next would start from there.
    GetTransform().SetScale(1);
    engine::PunchScale(GetTransform(), PUNCH, PUNCH_TIME, SWING);
    if (HasReachedFinalStage()) {
        for (const auto& each : freezeFX) {
            each->Stop();
        }
        Fade(0).OnComplete(this, &IceBlock::ReleaseFrozenItems);
    }
}

void IceBlock::ShowStage(int stage) {
    const engine::Color color = renderers[shownStage].main->color;
    shownStage = static_cast<size_t>(stage);
    for (size_t i = 0; i < renderers.size(); ++i) {
        renderers[i].main->Owner().SetActive(i == shownStage);
    }
    renderers[shownStage].main->color = color;
}

engine::Tween IceBlock::Fade(float alpha) {
    constexpr float TIME = 1;
    const StageRendererPair& stage = renderers[shownStage];
    stage.main->KillTweens();
    return stage.main->TweenAlpha(alpha, TIME).OnUpdate(this, [stage, isMelting = alpha == 0] {
        // Only melting takes the additional picture along; while the block appears it keeps its
        // own color.
        if (stage.additional && isMelting) {
            stage.additional->color = stage.main->color;
        }
    });
}

void IceBlock::ReleaseFrozenItems() {
    constexpr float REMOVAL_DELAY = 2;
    if (!frozenItems) {
        return;
    }
    // The items are taken out first, so listeners already find the block without any.
    ItemsReleased.Raise(*std::exchange(frozenItems, std::nullopt));
    ItemsReleased.Clear();
    engine::Tween::Call(this, REMOVAL_DELAY, [this] { isActive = false; });
}

}  // namespace ClawMinigame
