/*
 * Runs a ball game for one or two pets. BeginGame decides who hits first and whether that pet
 * plays alone; PlayState then makes one hit per call and returns how long to wait for the next.
 * With two, Hit sends the ball along the hitter's path and passes the turn by flipping
 * hitterEntry; alone, HitAlone sends it up and keeps the turn. The isAlone flag also chooses the
 * resting animation of the court.
 */
#include "game/HubArea/Toys/VolleyballCourt.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Toys/ToyPath.h"

namespace HubArea::Toys {

using enum VolleyballAnimations;
using Animation::CharAnimations;
using Sound::BeachToySound;

namespace {

constexpr float FLIGHT_DURATION = 0.85f;

Entry Opposite(Entry entry) {
    return entry == Entry::Main ? Entry::Secondary : Entry::Main;
}

bool IsMerging(const CharControllerBase* pet) {
    return pet && pet->GetCurrentIntention() == IntentionType::Merge;
}

}  // namespace

void VolleyballCourt::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

// ---- The game

void VolleyballCourt::OnInteractionStarted(CharControllerBase& pet) {
    pet.Animator().PlayAnimation(CharAnimations::Idle, true);
    BeginGame();
}

void VolleyballCourt::BeginGame() {
    const CharControllerBase* left = TryGetChar(Entry::Main);
    const CharControllerBase* right = TryGetChar(Entry::Secondary);
    // A merging pet is passed over only if there is another to play. With both present and the
    // left one merging, the right one plays alone; a merging left pet without a partner still
    // hits.
    const bool isLeftOut = !left || (right && IsMerging(left));
    isAlone = isLeftOut || !right || IsMerging(right);
    hitterEntry = isLeftOut ? Entry::Secondary : Entry::Main;
    Sound::PlaySound(BeachToySound::VolleyballInteractionStart, soundsPack, GetTransform().Position(), 1);
    // The court may be empty here, and then no ball appears.
    if (IsOccupied()) {
        ball.Show(StartOf(PathOfHitter()));
    }
    Rest();
}

void VolleyballCourt::EndGame() {
    Sound::PlaySound(BeachToySound::VolleyballInteractionEnd, soundsPack, GetTransform().Position(), 1);
    ball.Hide();
    // Must come before Rest, which reads it to choose between Idle and Watch.
    isAlone = true;
    Rest();
}

engine::Wait VolleyballCourt::PlayState() {
    CharControllerBase* hitter = TryGetChar(hitterEntry);
    if (!hitter) {
        return engine::NextFrame;
    }
    return isAlone ? HitAlone(*hitter) : Hit(*hitter, TryGetChar(Opposite(hitterEntry)));
}

engine::Wait VolleyballCourt::Hit(CharControllerBase& hitter, const CharControllerBase* opponent) {
    constexpr float FLIGHT_DELAY = 0.2f;
    constexpr float EARLY_HEAD = 0.75f;  // a grown pet's head meets the ball before it has come down
    const bool isLeft = hitterEntry == Entry::Main;
    if (const auto hit = PlayHit(hitter)) {
        // By the time the hit completes, hitterEntry has moved on, so the side is captured by
        // value. A pet that has left the toy meanwhile keeps whatever it is doing.
        hit->Completed.Subscribe(this, [&hitter, isLeft] {
            if (hitter.IsPlacedInOccupiableObject()) {
                hitter.Animator().PlayAnimation(isLeft ? CharAnimations::IdleRight : CharAnimations::IdleLeft,
                                                true);
            }
        });
    }
    if (hitType == BallHitType::Head) {
        SwingNet(isLeft ? HitFromLeft : HitFromRight);
    }
    // PlayHit has used the old type by now. The next one is drawn already here because the wait
    // returned below depends on it.
    hitType = engine::Random::CoinToss() ? BallHitType::Hand : BallHitType::Head;
    const float duration = AnimationDurationScale() * FLIGHT_DURATION;
    ball.Fly(PathOfHitter(), isLeft ? -90.0f : 90.0f, duration, FLIGHT_DELAY);
    // The flip comes after Fly, which needs the path of the pet that has just hit.
    hitterEntry = Opposite(hitterEntry);
    const bool isHeadNext =
        hitType == BallHitType::Head && opponent && opponent->GetCharType() == CharType::Adult;
    // At a duration scale of 1 the next hit comes after 0.85 seconds, or after 0.85 * 0.75 = 0.64
    // if a grown pet will head the ball.
    return engine::Seconds(isHeadNext ? duration * EARLY_HEAD : duration);
}

engine::Wait VolleyballCourt::HitAlone(CharControllerBase& hitter) {
    constexpr float FLIGHT_DELAY = 0.25f;
    const bool isLeft = hitterEntry == Entry::Main;
    hitType = BallHitType::Hand;
    PlayHit(hitter);
    const float duration = AnimationDurationScale() * FLIGHT_DURATION;
    ball.Rise((isLeft ? ballPointLeft : ballPointRight)->Position(), duration, FLIGHT_DELAY);
    if (animator->SpineRenderer().PlayOnce(isLeft ? "HelpLeft" : "HelpRight", "Idle")) {
        constexpr float TIME_UP = FLIGHT_DELAY + FLIGHT_DURATION / 2;  // of the ball, without any charge
        // Keeps the help in step with the ball's highest point. Uncharged, that is at 0.25 + 0.425
        // = 0.675 seconds and the speed is 1; at a duration scale of 0.5 it is at 0.4625, so the
        // speed becomes about 1.46.
        animator->CurrentTrack(0)->timeScale = TIME_UP / (FLIGHT_DELAY + duration / 2);
    }
    return engine::Seconds(duration);
}

engine::TrackEntryPtr VolleyballCourt::PlayHit(CharControllerBase& hitter) {
    using enum CharAnimations;
    const bool isHand = hitType == BallHitType::Hand;
    const CharAnimations toRight = isHand ? BallHitRight01 : BallHitRight02;
    const CharAnimations toLeft = isHand ? BallHitLeft01 : BallHitLeft02;
    const auto hit = hitter.Animator().PlayAnimationOnTrack(hitterEntry == Entry::Main ? toRight : toLeft, 0);
    if (hit) {
        hit->timeScale = AnimationSpeed();
    }
    Sound::PlaySound(BeachToySound::VolleyballHit, soundsPack, GetTransform().Position(), 1);
    return hit;
}

const engine::Transform& VolleyballCourt::PathOfHitter() const {
    return hitterEntry == Entry::Main ? *ballPathLeft : *ballPathRight;
}

// ---- The court

void VolleyballCourt::PlayScaleUpAnimation() {
    ToyStatesManagerBase::PlayScaleUpAnimation();
    SwingNet(HitFromLeft);
}

void VolleyballCourt::SwingNet(VolleyballAnimations swing) {
    // Only a resting loop gives way. A swing or a help that is under way is played to its end, and
    // Rest then brings back the loop that suits the number of players.
    if (const auto playing = animator->CurrentTrack(0); playing && playing->isLooping) {
        animator->PlayAnimationOnTrack(swing, 0)->Completed.Subscribe(this, &VolleyballCourt::Rest);
    }
}

void VolleyballCourt::Rest() {
    animator->SpineRenderer().Play(isAlone ? "Idle" : "Watch", true);
}

}  // namespace HubArea::Toys
