#include "game/HubArea/Chars/MergeHintController.h"

#include "engine/objects/Transform.h"

namespace HubArea {

namespace {

constexpr float GLOW_ALPHA = 0.5f;
constexpr float HEART_SIZE = 1.2f;
constexpr float ACTIVE_HEART_SIZE = 1.5f;

}  // namespace

void MergeHintController::Init(float newHintScaleAnimDuration) {
    hintScaleAnimDuration = newHintScaleAnimDuration;
    normal = {.fill = hintFill->sprite,
              .scale = GetTransform().LocalScale(),
              .heartScale = heartHint->LocalScale(),
              .heartY = heartHint->LocalPosition().y,
              .starRate = starParticles->rate,
              .starLimit = starParticles->limit};
}

void MergeHintController::Toggle(bool isShown) {
    if (isShown) {
        constexpr float HEART_BEAT = 0.5f;
        Owner().SetActive(true);
        SetGlowAlpha(GLOW_ALPHA);
        heartHint->TweenScale(normal.heartScale * HEART_SIZE, HEART_BEAT).SetLoops(-1, engine::Loop::Yoyo);
    } else {
        RestoreSizes();
        Owner().SetActive(false);
    }
}

void MergeHintController::ToggleActiveMergeState(bool isOn) {
    constexpr float HEART_RISE_TIME = 0.35f;
    SetLook(isOn);
    Pulse(GetTransform(), normal.scale, isOn ? activeMergeStateHintScale : 1);
    Pulse(*heartHint, normal.heartScale, isOn ? ACTIVE_HEART_SIZE : HEART_SIZE);
    heartHint->TweenLocalPosition(1, normal.heartY + (isOn ? heartActiveOffsetY : 0), HEART_RISE_TIME);
}

void MergeHintController::ClearMergeStateEffects() {
    SetLook(false);
    RestoreSizes();
    Owner().SetActive(false);
}

void MergeHintController::SetLook(bool isActive) {
    hintFill->sprite = isActive ? possibleMergeFillSprite : normal.fill;
    heartGlow->SetActive(isActive);
    SetGlowAlpha(isActive ? 1 : GLOW_ALPHA);
    starParticles->rate = normal.starRate * (isActive ? activeParticlesEmissionMultiplier : 1);
    starParticles->limit = normal.starLimit * (isActive ? 2 : 1);
}

void MergeHintController::Pulse(engine::Transform& part, engine::Vec3 normalScale, float factor) {
    part.KillTweens();
    part.TweenScale(normalScale * factor, hintScaleAnimDuration).OnComplete(this, [this, &part, normalScale] {
        part.TweenScale(normalScale, hintScaleAnimDuration).SetLoops(-1, engine::Loop::Yoyo);
    });
}

void MergeHintController::RestoreSizes() {
    heartHint->KillTweens();
    engine::Vec3 position = heartHint->LocalPosition();
    position.y = normal.heartY;
    heartHint->SetLocalPosition(position);
    heartHint->SetScale(normal.heartScale);
    GetTransform().KillTweens();
    GetTransform().SetScale(normal.scale);
}

}  // namespace HubArea
