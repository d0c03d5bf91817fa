/*
 * Carries a pet on a water jet whose height follows the charge. The start of an interaction sets
 * the lowest height, each PlayState takes a new one from the charge, and LateUpdateManually eases
 * the jet's scale towards it while it keeps the pet at a target point. Taps are answered through
 * TapAnswer, which both the end and an interruption close.
 */
#include "game/HubArea/Toys/Bath.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::Toys {

namespace {

constexpr float LOWEST_JET = 0.5f;

}  // namespace

void Bath::OnInteractionStarted(CharControllerBase&) {
    jetHeight = LOWEST_JET;
    SoundHandler().PlayLoop(Sound::YardToySound::BathLoop, soundsPack);
}

engine::Wait Bath::PlayState() {
    constexpr float HIGHEST_JET = 1.2f;
    constexpr float MIX_DURATION = 0.25f;
    constexpr int SORTING_ORDER = 1;
    // Restarts the easing in LateUpdateManually, which begins anew for each height chosen here.
    stateTime = 0;
    jetHeight = ByCharge(LOWEST_JET, HIGHEST_JET);
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        pet->Animator().PlayAnimationOnTrack(Animation::CharAnimations::InAir03, 0, true);
    }
    const auto jet = waterSquirtFX->PlayAnimation(Effects::WaterSquirtAnimation::Idle, true, SORTING_ORDER);
    // Without an entry there is no length to wait for, so it waits a single frame.
    if (!jet) {
        return engine::NextFrame;
    }
    jet->mixDuration = MIX_DURATION;
    return engine::Seconds(jet->Length());
}

void Bath::LateUpdateManually() {
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!pet) {
        return;
    }
    const bool isAdult = pet->GetCharType() == CharType::Adult;
    pet->GetTransform().SetPosition((isAdult ? adultTargetPos : blobTargetPos)->Position());

    engine::Transform& jet = waterSquirtFX->GetTransform();
    engine::Vec3 scale = jet.LocalScale();
    // Starts from the present scale, not a remembered one, so a new jetHeight carries on from
    // where the jet stands.
    scale.y = engine::Lerp(scale.y, jetHeight, Utils::ShareInFrame(stateTime));
    jet.SetScale(scale);
    stateTime += engine::Time::Delta();
}

void Bath::OnTouchStart() {
    ToyStatesManagerBase::OnTouchStart();
    if (IsOccupied()) {
        animator->PlayAnimationOnTrack(BathAnimation::Click, 0);
        animator->QueueAnimationOnTrack(BathAnimation::Idle, 0, true);
    }
    // An interrupted bath still shows the click above, but gives no answer.
    if (IsOccupied() && !IsInterrupted()) {
        TapAnswer::Give(*this, animator->SpineRenderer(), "Tapped");
    }
}

void Bath::OnInteractionEnded(CharControllerBase&) {
    waterSquirtFX->PlayEmptyAnimation(0);
    TapAnswer::End(*this, animator->SpineRenderer());
}

void Bath::OnInteractionInterrupted() {
    TapAnswer::End(*this, animator->SpineRenderer());
}

}  // namespace HubArea::Toys
