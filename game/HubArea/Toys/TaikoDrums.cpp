/*
 * Runs a pair of drums one step at a time: PlayState starts an animation and returns how long to
 * wait. Adult pets drum or pose, and the animation's events trigger their hits. Other pets first
 * jump up to the right drum, then between the drums or on the same one, and hit as they land. Each
 * hit goes through Hit, while the charge picks the music layer in UpdateDrumLayer. The position of
 * a jumping pet is kept from step to step and decides which jump may come next.
 */
#include "game/HubArea/Toys/TaikoDrums.h"

#include "engine/base/Random.h"
#include "engine/tweens/Swings.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Glowsticks.h"
#include "game/HubArea/Toys/ToyPath.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea::Toys {

using Animation::CharAnimations;
using Sound::JapanToySound;

namespace {

const std::vector DRUMMING{CharAnimations::TaikoDrummingFront01, CharAnimations::TaikoDrummingFront02,
                           CharAnimations::TaikoDrummingFront03, CharAnimations::TaikoDrummingFront04,
                           CharAnimations::TaikoDrummingLeft01,  CharAnimations::TaikoDrummingLeft02,
                           CharAnimations::TaikoDrummingRight01, CharAnimations::TaikoDrummingRight02};
// Both ends are equal, so the charge does not change the loudness; it is heard through the choice
// of layer instead.
constexpr LoopVolume DRUMS_VOLUME{.empty = 0.5f, .full = 0.5f};

void TakeGlowsticks(CharControllerBase& pet) {
    // The first call sets the custom skin and the second adds to it, so the left stick has to come
    // before the right one.
    constexpr const char* SKIN = "TaikoDrums";
    pet.SetCustomItemSkin(SKIN, DrawGlowstick(Directions::Left));
    pet.AddItemToCustomSkin(SKIN, DrawGlowstick(Directions::Right));
    pet.EffectsHandler().PlayGlowsticksEffect(Directions::Left);
    pet.EffectsHandler().PlayGlowsticksEffect(Directions::Right);
}

}  // namespace

// ---- Coming and going

void TaikoDrums::OnInteractionStarted(CharControllerBase& pet) {
    Begin(pet);
}

void TaikoDrums::OnInteractionResumed() {
    // The main slot may be empty by now, and then there is nobody to equip.
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        Begin(*pet);
    }
}

void TaikoDrums::Begin(CharControllerBase& pet) {
    if (pet.GetCharType() == CharType::Adult) {
        TakeGlowsticks(pet);
    }
}

void TaikoDrums::OnInteractionEnded(CharControllerBase& pet) {
    End(pet);
    // Only a real end puts the position back to the ground. An interruption keeps it, so a young
    // pet that resumes goes on from its drum instead of jumping up again.
    blobPosition = BlobPosition::Ground;
}

void TaikoDrums::OnInteractionInterrupted() {
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        End(*pet);
        pet->Animator().PlayAnimation(CharAnimations::Idle, true);
    }
}

void TaikoDrums::End(CharControllerBase& pet) {
    // The hit of a jump on the same drum is on a timer of its own, and would otherwise still
    // strike after the pet has stopped.
    sameDrumHit.Kill();
    if (pet.GetCharType() == CharType::Adult) {
        pet.SetInitialSkin(true);
    }
    StopDrumLayer();
}

engine::Wait TaikoDrums::PlayState() {
    constexpr float DRUM_CHANCE = 0.2f;
    constexpr float LEAST_CHARGE = 0.1f;  // from which on a grown pet always drums
    CharControllerBase* pet = TryGetChar(Entry::Main);
    // A flight begins at an event within the jump, so it can outlast the wait that the jump
    // returned. Until it lands, blobPosition still names the old drum, and a new jump would start
    // from the wrong one.
    if (!pet || flight.IsRunning()) {
        return engine::NextFrame;
    }
    if (pet->GetCharType() == CharType::Adult) {
        // With a charge of 0.1 or more the pet drums at every step; below that it drums in about
        // one step of five and poses in the others.
        const bool isCharged = EnergyHandler().AccumulatedEnergyRatio() >= LEAST_CHARGE;
        return isCharged || engine::Random::Unit() < DRUM_CHANCE ? Drum(*pet) : Pose(*pet);
    }
    if (blobPosition == BlobPosition::Ground) {
        return JumpFromGround(*pet);
    }
    return engine::Random::CoinToss() ? JumpToOtherDrum(*pet) : JumpOnSameDrum(*pet);
}

// ---- Grown pets

engine::Wait TaikoDrums::Drum(CharControllerBase& pet) {
    // The animation loops, so the pet keeps moving if the next step comes a little late.
    const auto drumming = pet.Animator().PlayAnimationOnTrack(Utils::GetRandomItem(DRUMMING), 0, true);
    if (!drumming) {
        return engine::NextFrame;
    }
    drumming->timeScale = AnimationSpeed();
    // The strength is drawn once for each subscription, so all hits of one drumming animation are
    // equally strong.
    drumming->Reached.Subscribe(this, [this, isStrong = engine::Random::CoinToss()](const std::string& name) {
        if (name == "drumHitLeft" || name == "drumHitRight") {
            Hit(name == "drumHitLeft", isStrong);
        }
    });
    UpdateDrumLayer();
    // At a full charge the speed is 1.71 and the duration scale 2 - 1.71 = 0.29, so an animation
    // of 2 seconds is given 0.58 seconds before the next step.
    return engine::Seconds(drumming->Length() * AnimationDurationScale());
}

engine::Wait TaikoDrums::Pose(CharControllerBase& pet) {
    // Posing is silent. As this also clears playingLayer, the next drumming starts its music anew.
    StopDrumLayer();
    const auto pose = pet.Animator().PlayAnimationOnTrack(
        engine::Random::CoinToss() ? CharAnimations::TaikoPose01 : CharAnimations::TaikoPose02, 0, true);
    return pose ? engine::Seconds(pose->Length()) : engine::NextFrame;
}

// ---- Young pets

engine::Wait TaikoDrums::JumpFromGround(CharControllerBase& pet) {
    constexpr float PAUSE = 1;
    // Set before the jump is over, as the path leads to the right drum; the next step then chooses
    // between the two jumps from a drum.
    blobPosition = BlobPosition::RightDrum;
    if (const auto jump = pet.Animator().PlayAnimationOnTrack(CharAnimations::JumpFrontNoShadow, 0)) {
        jump->timeScale = AnimationSpeed();
        FollowPath(pet.GetTransform(), *jumpFromGroundPath, jump->Length() * AnimationDurationScale())
            .SetEase(engine::Ease::OutSine);
    }
    pet.Animator().QueueAnimationOnTrack(CharAnimations::Idle, 0, true);
    // The wait is fixed and, unlike the jump itself, does not shrink with the charge.
    return engine::Seconds(PAUSE);
}

engine::Wait TaikoDrums::JumpToOtherDrum(CharControllerBase& pet) {
    constexpr float FLIGHT_SHARE = 0.7f;
    const bool isToRight = blobPosition == BlobPosition::LeftDrum;
    const auto jump =
        pet.Animator().PlayAnimationOnTrack(isToRight ? CharAnimations::Jump02 : CharAnimations::Jump03, 0);
    if (!jump) {
        return engine::NextFrame;
    }
    // Without blending, the jump starts at once from its own first pose.
    jump->mixDuration = 0;
    jump->timeScale = AnimationSpeed();
    UpdateDrumLayer();
    const float duration = jump->Length() * AnimationDurationScale();
    // The pet leaves the drum only when the animation reaches its jumpMove event, not when it
    // starts. A jump of 1 second without a charge then flies for 0.7 seconds.
    jump->Reached.Subscribe(this, [this, &pet, isToRight, duration](const std::string& name) {
        if (name == "jumpMove") {
            const engine::Transform& path = isToRight ? *jumpBetweenDrumsReversePath : *jumpBetweenDrumsPath;
            flight = FollowPath(pet.GetTransform(), path, duration * FLIGHT_SHARE)
                         .SetEase(engine::Ease::Linear)
                         .OnComplete(this, [this, isToRight] { OnDrumReached(!isToRight); });
        }
    });
    return engine::Seconds(duration);
}

void TaikoDrums::OnDrumReached(bool isLeft) {
    // The position changes on landing and not at take-off, so during the flight it still names the
    // drum that was left.
    blobPosition = isLeft ? BlobPosition::LeftDrum : BlobPosition::RightDrum;
    Hit(isLeft, engine::Random::CoinToss());
}

engine::Wait TaikoDrums::JumpOnSameDrum(CharControllerBase& pet) {
    constexpr float HIT_SHARE = 0.9f;
    const auto jump = pet.Animator().PlayAnimationOnTrack(CharAnimations::Jump, 0);
    if (!jump) {
        return engine::NextFrame;
    }
    jump->mixDuration = 0;
    jump->timeScale = AnimationSpeed();
    UpdateDrumLayer();
    const float duration = jump->Length() * AnimationDurationScale();
    // This jump has no flight to complete, so the landing is timed: after 0.9 of the duration,
    // just before the step ends. The drum is looked up when the hit falls.
    sameDrumHit = engine::Tween::Call(this, duration * HIT_SHARE, [this] {
        Hit(blobPosition == BlobPosition::LeftDrum, engine::Random::CoinToss());
    });
    return engine::Seconds(duration);
}

// ---- Drums

void TaikoDrums::Hit(bool isLeft, bool isStrong) {
    constexpr engine::Vec3 STRONG{0.3f, 0.15f, 0.2f};
    constexpr engine::Vec3 WEAK{0.2f, 0.05f, 0.1f};
    constexpr float DURATION = 0.2f;
    engine::ParticleSystem& impact = isLeft ? *leftDrumImpactParticle : *rightDrumImpactParticle;
    // Hits can follow each other faster than the effects last. Stopping first lets the particles
    // burst again from their beginning.
    impact.Stop();
    impact.Play();
    engine::SkeletonRenderer& drum = isLeft ? *leftDrum : *rightDrum;
    // A punch still running is dropped and the scale put back to 1, or the new punch would start
    // from a distorted drum and leave it that way.
    drum.GetTransform().KillTweens();
    drum.GetTransform().SetScale(1);
    PunchScale(drum.GetTransform(), isStrong ? STRONG : WEAK, DURATION, {.vibrato = 8, .elasticity = 0.5f});
    drum.PlayAnew("Hit", "Idle");
}

void TaikoDrums::UpdateDrumLayer() {
    constexpr float SECOND_LAYER_CHARGE = 0.3f;
    constexpr float THIRD_LAYER_CHARGE = 0.6f;
    constexpr JapanToySound LAYERS[]{JapanToySound::DrumsIntensity1, JapanToySound::DrumsIntensity2,
                                     JapanToySound::DrumsIntensity3};
    const float charge = EnergyHandler().AccumulatedEnergyRatio();
    // Each threshold reached adds one: a charge of 0.2 gives layer 1, 0.3 gives 2 and 0.6 gives 3.
    const int layer = 1 + (charge >= SECOND_LAYER_CHARGE) + (charge >= THIRD_LAYER_CHARGE);
    // The music is started only when the layer changes; otherwise each step would begin it again.
    if (std::exchange(playingLayer, layer) != layer) {
        SoundHandler().PlayMusic(LAYERS[layer - 1], soundPack, Entry::Main, DRUMS_VOLUME);
    }
}

void TaikoDrums::StopDrumLayer() {
    // Zero matches no layer, so the next UpdateDrumLayer is sure to start the music, even on the
    // same layer as before.
    playingLayer = 0;
    SoundHandler().StopLoop(Entry::Main);
}

}  // namespace HubArea::Toys
