/*
 * Turns a merry-go-round with up to two riders. PlayState starts a round and notes its duration,
 * and LateUpdateManually works out from the time spent in it how far behind or before the axle
 * each rider is. A tap adds a lean that fades by itself. Stopping the round's track also stops the
 * placing of riders, which is how an interruption holds everything still.
 */
#include "game/HubArea/Toys/Spinner.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Toys/TapAnswer.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea::Toys {

using enum SpinnerAnimation;
using Animation::CharAnimations;

namespace {

constexpr int FREE_SEAT_TRACK = 1;

CharAnimations DrawRiderAnimation() {
    return engine::Random::CoinToss() ? CharAnimations::SpinnerSit : CharAnimations::SpinnerStand;
}

}  // namespace

// Drawn once for the life of the toy: a seat's rider sits or stands the same way in each round and
// on each visit.
Spinner::Spinner() : mainEntryAnimation(DrawRiderAnimation()), secondEntryAnimation(DrawRiderAnimation()) {}

void Spinner::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

void Spinner::OnInteractionStarted(CharControllerBase&) {
    SoundHandler().PlayLoop(Sound::YardToySound::SpinnerSpin, soundsPack);
}

engine::Wait Spinner::PlayState() {
    constexpr float MIX_DURATION = 0.25f;
    constexpr float SHARE_OF_ROUND = 0.95f;
    const auto round = animator->PlayAnimationOnTrack(Active, 0, true);
    if (!round) {
        return engine::NextFrame;
    }
    round->mixDuration = MIX_DURATION;
    round->timeScale = AnimationSpeed();
    spinTime = 0;
    // The next round begins shortly before this one ends, so that the two can blend. A length of 4
    // seconds at double speed makes 2 seconds, of which 1.9 are waited for.
    spinDuration = round->Length() / AnimationSpeed() * SHARE_OF_ROUND;
    UpdateFreeSeat(animator->SpineRenderer(), FREE_SEAT_TRACK);

    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        if (const auto ride = pet->Animator().PlayAnimationOnTrack(mainEntryAnimation, 0, true)) {
            // Starting in the middle keeps the main rider half a ride away from the second one,
            // who starts at the beginning.
            ride->trackTime = ride->Length() / 2;
            ride->timeScale = AnimationSpeed();
        }
    }
    if (CharControllerBase* pet = TryGetChar(Entry::Secondary)) {
        if (const auto ride = pet->Animator().PlayAnimationOnTrack(secondEntryAnimation, 0)) {
            ride->timeScale = AnimationSpeed();
        }
    }
    return engine::Seconds(spinDuration);
}

void Spinner::LateUpdateManually() {
    constexpr float SPIN_FREQUENCY = 2;
    constexpr float SPIN_AMPLITUDE = 0.6f;
    constexpr float SPIN_OFFSET_1 = 0.5f;
    constexpr float SPIN_OFFSET_2 = 0.1f;
    constexpr float LEAN_FADE = 0.8f;
    const auto round = animator->CurrentTrack(0);
    // SetSpeed(0) leads here. The riders then keep the pose that OnInteractionInterrupted gave
    // them.
    if (!round || round->timeScale <= 0) {
        return;
    }
    const float share = spinDuration > 0 ? spinTime / spinDuration : 0.5f;
    // The cosine runs from -2 to 2 radians, so depth goes from about -0.25 up to 0.6 at half time
    // and back. The main rider thus moves from 0.75 to -0.1 and the second from -0.15 to 0.7: they
    // change places before and behind the axle.
    const float depth = SPIN_AMPLITUDE * std::cos(engine::Lerp(-SPIN_FREQUENCY, SPIN_FREQUENCY, share));
    // The exponential makes the fading independent of the frame rate. A lean of 9 is down to about
    // 4 after one second.
    lean *= std::exp(-engine::Time::Delta() * LEAN_FADE);
    PlaceRider(Entry::Main, SPIN_OFFSET_1 - depth);
    PlaceRider(Entry::Secondary, SPIN_OFFSET_2 + depth);
    spinTime += engine::Time::Delta();
}

void Spinner::PlaceRider(Entry entry, float depth) {
    constexpr float RIM = 0.7f;  // of its shell, over which it leans
    if (CharControllerBase* pet = TryGetChar(entry)) {
        const engine::Vec3 seat = TryGetSlot(entry)->target->Position();
        // The sign follows the side of the axle. With a lean of 9, a seat 0.5 to the right gets
        // -4.5 degrees and one 0.5 to the left gets 4.5, while a seat passing the axle is upright.
        const float angle = (GetTransform().Position().x - seat.x) * lean;
        engine::Transform& place = pet->GetTransform();
        place.SetPosition({seat.x + RIM * std::sin(glm::radians(angle)), 0, seat.z + depth});
        place.SetEuler({place.Euler().x, place.Euler().y, angle});
    }
}

void Spinner::OnInteractionEnded(CharControllerBase&) {
    // The other rider may still be going round, and the round must not stop under it.
    if (AreAllSlotsEmpty()) {
        animator->PlayAnimationOnTrack(Idle, 0, true);
    }
    UpdateFreeSeat(animator->SpineRenderer(), FREE_SEAT_TRACK);
}

void Spinner::OnInteractionInterrupted() {
    // This has to hold the round, or LateUpdateManually would tilt the pets again after they are
    // set straight below.
    SetSpeed(0);
    TapAnswer::End(*this, animator->SpineRenderer());
    for (const Entry entry : {Entry::Main, Entry::Secondary}) {
        CharControllerBase* pet = TryGetChar(entry);
        if (pet) {
            pet->GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
        }
        // A pet that is about to merge keeps the animation it has.
        if (pet && pet->GetCurrentIntention() != IntentionType::Merge) {
            pet->Animator().PlayAnimation(CharAnimations::Idle, true);
        }
    }
}

void Spinner::SetSpeed(float speed) {
    if (const auto round = animator->CurrentTrack(0)) {
        round->timeScale = speed;
    }
}

void Spinner::OnTouchStart() {
    constexpr float WHIRLED_LEAN = 9;
    ToyStatesManagerBase::OnTouchStart();
    if (!AreAllSlotsEmpty() && !IsInterrupted()) {
        // Set and not added, so quick taps renew the lean but never pile it up.
        lean = WHIRLED_LEAN;
        TapAnswer::Give(*this, animator->SpineRenderer(), "Whirled");
    }
}

void Spinner::OnTouchEnd() {
    if (!IsOccupied() && !IsInterrupted()) {
        animator->PlayAnimationOnTrack(Click, 0);
        animator->QueueAnimationOnTrack(Idle, 0, true);
    }
    ToyStatesManagerBase::OnTouchEnd();
}

}  // namespace HubArea::Toys
