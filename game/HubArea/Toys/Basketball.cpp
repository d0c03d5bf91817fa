/*
 * Plays the throw and its result as two alternating states. Throw decides the outcome, sends the
 * ball along the matching path and leaves the decision in willHit, from which HitOrMiss picks the
 * hoop's animation and sound. Both return how long their state lasts, shortened by the animation
 * speed.
 */
#include "game/HubArea/Toys/Basketball.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"
#include "game/HubArea/Toys/ToyPath.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea::Toys {

using enum BasketballAnimation;
using Animation::CharAnimations;
using Sound::YardToySound;

void Basketball::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

void Basketball::OnTouchStart() {
    ToyStatesManagerBase::OnTouchStart();
    ThrillPet();
}

engine::Wait Basketball::PlayState() {
    CharControllerBase* pet = TryGetChar(Entry::Main);
    // The exchange returns the old flag and flips it, pet or no pet: true leads to Throw, the
    // following false to HitOrMiss. Without a pet at the main entry every turn is a HitOrMiss with
    // the last outcome.
    return std::exchange(isThrowNext, !isThrowNext) && pet ? Throw(*pet) : HitOrMiss();
}

engine::Wait Basketball::Throw(CharControllerBase& pet) {
    constexpr float HIT_CHANCE = 0.75f;
    constexpr float SOUND_VOLUME = 0.3f;
    constexpr float DURATION = 0.975f;
    constexpr float FLIGHT_DELAY = 0.4f;
    constexpr float FLIGHT_DURATION = 0.75f;
    constexpr float FLIGHT_ANGLE = -90;
    constexpr float EARLIER_BLOB = 0.2f;  // babies throw before they have looked
    const float speed = AnimationSpeed();

    ball.Show(StartOf(*ballPathMiss));
    const bool isFirst = engine::Random::CoinToss();
    const auto throwing = pet.Animator().PlayAnimationOnTrack(
        isFirst ? CharAnimations::BasketballThrowLeft01 : CharAnimations::BasketballThrowLeft02, 0);
    const auto waiting = pet.Animator().QueueAnimationOnTrack(CharAnimations::basketballThrowIdle, 0, true);
    // Each queued animation has a time scale of its own, so the idle one needs the speed too.
    for (const auto& each : {throwing, waiting}) {
        if (each) {
            each->timeScale = speed;
        }
    }
    pet.TryPlaySound(Sound::CharacterSounds::BasketballThrow, SOUND_VOLUME);

    // Settled before the ball leaves, because the path already depends on it.
    willHit = engine::Random::Unit() < HIT_CHANCE;
    const float earlier = pet.GetCharType() == CharType::Blob ? EARLIER_BLOB : 0;
    ball.Fly(willHit ? *ballPathHit : *ballPathMiss, FLIGHT_ANGLE, FLIGHT_DURATION / speed,
             (FLIGHT_DELAY - earlier) / speed);
    // At speed 1 the ball leaves after 0.4 seconds and would arrive at 1.15, but the state ends at
    // 0.975, so the hoop can answer just before the flight is over. For a Blob all three come 0.2
    // earlier: 0.2, 0.95 and 0.775.
    return engine::Seconds(DURATION / speed - earlier);
}

engine::Wait Basketball::HitOrMiss() {
    constexpr float DURATION = 0.9f;
    const BasketballAnimation score = Utils::GetRandomItem(std::vector{Score01, Score02, Score03});
    // If no animation starts, the pets don't join in, but sound, ball and timing go on as usual.
    if (const auto answer = animator->PlayAnimationOnTrack(willHit ? score : Miss, 0)) {
        answer->timeScale = AnimationSpeed();
        TapAnswer::LetPetsJoin(*this, answer);
    }
    animator->QueueAnimationOnTrack(Idle, 0, true);
    Sound::PlaySound(willHit ? YardToySound::BasketballScore : YardToySound::BasketballMiss, soundsPack,
                     GetTransform().Position(), 1);
    ball.Hide();
    return engine::Seconds(DURATION / AnimationSpeed());
}

// Leaves the hoop's track alone; the return to Idle comes only with the real end of the
// interaction.
void Basketball::OnInteractionInterrupted() {
    ball.Hide();
    TapAnswer::End(*this, animator->SpineRenderer());
}

void Basketball::OnInteractionEnded(CharControllerBase&) {
    OnInteractionInterrupted();
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

}  // namespace HubArea::Toys
