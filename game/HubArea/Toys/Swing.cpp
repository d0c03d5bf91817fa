/*
 * Swings a pet round by round. PlayState starts the movements of pet and swing together and asks
 * to be called again just before the round is over. In between, LateUpdateManually keeps the pet
 * on the moving seat. A push is shown for a tap, and now and then without one.
 */
#include "game/HubArea/Toys/Swing.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"

namespace HubArea::Toys {

using enum SwingAnimation;
using Animation::CharAnimations;

void Swing::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

void Swing::OnInteractionStarted(CharControllerBase&) {
    SoundHandler().PlayLoop(Sound::YardToySound::SwingLoop, soundsPack);
}

engine::Wait Swing::PlayState() {
    constexpr float MIX_DURATION = 0.25f;
    constexpr float SHARE_OF_ROUND = 0.95f;  // then it blends into the next one
    constexpr int ROUNDS_TO_PUSH = 5;        // for whoever only watches
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        const bool canStand = pet->GetCharType() == CharType::Adult;
        // Drawn anew for each round, so an adult may change between standing and sitting during a
        // visit. Others always sit.
        const bool isStanding = canStand && engine::Random::CoinToss();
        const auto ride = pet->Animator().PlayAnimationOnTrack(
            isStanding ? CharAnimations::SwingLeft : CharAnimations::SwingLeftSit, 0, true);
        if (ride) {
            ride->timeScale = AnimationSpeed();
        }
    }
    const auto round = animator->PlayAnimationOnTrack(Active, 0);
    if (!round) {
        return engine::NextFrame;
    }
    round->mixDuration = MIX_DURATION;
    round->timeScale = AnimationSpeed();
    // The count isn't reset between visits, so the push comes with rounds 5, 10, 15 and so on of
    // the toy's life.
    if (++rounds % ROUNDS_TO_PUSH == 0) {
        TapAnswer::Give(*this, animator->SpineRenderer(), "Pushed");
    }
    // A round of 2 seconds at normal speed is followed by the next after 1.9, which leaves time to
    // blend.
    return engine::Seconds(round->Length() / AnimationSpeed() * SHARE_OF_ROUND);
}

void Swing::LateUpdateManually() {
    constexpr float SHARE_OF_SEAT_ANGLE = 0.45f;
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        const float seatAngle = engine::AngleBetween(0, seatRotationTarget->LocalEuler().z);
        engine::Transform& place = pet->GetTransform();
        // The seat moves with the swing's animation, so the pet has to be put back on it in each
        // late update.
        place.SetPosition(TryGetSlot(Entry::Main)->target->Position());
        // The pet tilts less than its seat: 20 degrees there make 9 here. The other two angles
        // stay as they are.
        place.SetEuler({place.Euler().x, place.Euler().y, seatAngle * SHARE_OF_SEAT_ANGLE});
    }
}

void Swing::OnTouchStart() {
    ToyStatesManagerBase::OnTouchStart();
    if (!AreAllSlotsEmpty() && !IsInterrupted()) {
        TapAnswer::Give(*this, animator->SpineRenderer(), "Pushed");
    }
}

void Swing::OnInteractionInterrupted() {
    TapAnswer::End(*this, animator->SpineRenderer());
}

void Swing::OnInteractionEnded(CharControllerBase&) {
    constexpr float MIX_DURATION = 0.75f;
    // Blending for three times as long as between rounds lets the swing come gently to rest.
    if (const auto idle = animator->PlayAnimationOnTrack(Idle, 0, true)) {
        idle->mixDuration = MIX_DURATION;
    }
}

}  // namespace HubArea::Toys
