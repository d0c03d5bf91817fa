#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/effects/ParticleSystem.h"

namespace HubArea {

/// The glow, heart and stars below a pet that the dragged one could merge with. In the active state, while
/// the dragged pet is over it, they grow larger and livelier.
class MergeHintController : public engine::Component {
public:
    /// Takes what it looks like now as the normal state. Growing takes so long, each way.
    void Init(float newHintScaleAnimDuration);

    void Toggle(bool isShown);
    void ToggleActiveMergeState(bool isOn);
    void SetGlowAlpha(float alpha) { glowParticles->color.a = alpha; }
    /// Hides it and puts everything back to the normal state.
    void ClearMergeStateEffects();

    FIELDS(MergeHintController, engine::Component, hintFill, possibleMergeFillSprite,
           activeMergeStateHintScale, starParticles, glowParticles, activeParticlesEmissionMultiplier,
           heartHint, heartGlow, heartActiveOffsetY)

private:
    void SetLook(bool isActive);
    /// Grows to a multiple of its normal size, and from then on shrinks and grows again.
    void Pulse(engine::Transform& part, engine::Vec3 normalScale, float factor);
    void RestoreSizes();

    engine::Ref<engine::SpriteRenderer> hintFill;
    engine::AssetRef<engine::Texture> possibleMergeFillSprite;  // in the active state
    float activeMergeStateHintScale = 1;
    engine::Ref<engine::ParticleSystem> starParticles;
    engine::Ref<engine::ParticleSystem> glowParticles;
    float activeParticlesEmissionMultiplier = 1;
    engine::Ref<engine::Transform> heartHint;
    engine::Ref<engine::Object> heartGlow;  // shown in the active state
    float heartActiveOffsetY = 0;           // how far the heart then rises

    struct NormalState {
        engine::AssetRef<engine::Texture> fill;
        engine::Vec3 scale{1};
        engine::Vec3 heartScale{1};
        float heartY = 0;
        float starRate = 0;
        int starLimit = 0;
    };
    NormalState normal;
    float hintScaleAnimDuration = 0;
};

}  // namespace HubArea
