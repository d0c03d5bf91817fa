#include "game/HubArea/Toys/VolleyballCourt.h"

#include <array>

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
    const bool isLeftOut = !left || (right && IsMerging(left));
    isAlone = isLeftOut || !right || IsMerging(right);
    hitterEntry = isLeftOut ? Entry::Secondary : Entry::Main;
    hitsAlone = 0;
    EndHardHit();
    Sound::PlaySound(BeachToySound::VolleyballInteractionStart, soundsPack, GetTransform().Position(), 1);
    if (IsOccupied()) {
        ball.Show(StartOf(PathOfHitter()));
    }
    Rest();
}

void VolleyballCourt::EndGame() {
    Sound::PlaySound(BeachToySound::VolleyballInteractionEnd, soundsPack, GetTransform().Position(), 1);
    ball.Hide();
    EndHardHit();
    isAlone = true;
    Rest();
}

engine::Wait VolleyballCourt::PlayState() {
    CharControllerBase* hitter = TryGetChar(hitterEntry);
    if (!hitter) {
        return engine::NextFrame;
    }
    if (const float left = hardHitEnd - engine::Time::Now(); left > 0) {
        return engine::Seconds(left);
    }
    if (hardHitEnd > 0) {
        EndHardHit();
        ball.Show(StartOf(PathOfHitter()));
        if (!isAlone) {
            Rest();
        }
    }
    return isAlone ? HitAlone(*hitter) : Hit(*hitter, TryGetChar(Opposite(hitterEntry)));
}

engine::Wait VolleyballCourt::Hit(CharControllerBase& hitter, CharControllerBase* opponent) {
    constexpr int HITS_TO_GIANT = 4;
    constexpr float FLIGHT_DELAY = 0.2f;
    constexpr float EARLY_HEAD = 0.75f;  // a grown pet's head meets the ball before it has come down
    if (std::exchange(isGiantWanted, false) && opponent && ++tappedHits % HITS_TO_GIANT == 0) {
        return HitGiant(hitter, *opponent);
    }
    const bool isLeft = hitterEntry == Entry::Main;
    if (const auto hit = PlayHit(hitter)) {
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
    hitType = engine::Random::CoinToss() ? BallHitType::Hand : BallHitType::Head;
    const float duration = AnimationDurationScale() * FLIGHT_DURATION;
    ball.Fly(PathOfHitter(), isLeft ? -90.0f : 90.0f, duration, FLIGHT_DELAY);
    hitterEntry = Opposite(hitterEntry);
    const bool isHeadNext =
        hitType == BallHitType::Head && opponent && opponent->GetCharType() == CharType::Adult;
    return engine::Seconds(isHeadNext ? duration * EARLY_HEAD : duration);
}

engine::Wait VolleyballCourt::HitGiant(CharControllerBase& hitter, CharControllerBase& opponent) {
    const bool isLeft = hitterEntry == Entry::Main;
    HitHard(hitter, HardHit::Giant);
    const auto fate =
        opponent.Animator().SpineRenderer().Play(isLeft ? "VolleyGiantOtherLeft" : "VolleyGiantOtherRight");
    if (fate) {
        fate->timeScale = AnimationSpeed();
    }
    return engine::Seconds(hardHitEnd - engine::Time::Now());
}

engine::Wait VolleyballCourt::HitAlone(CharControllerBase& hitter) {
    using enum StarfishHelp;
    constexpr float FLIGHT_DELAY = 0.25f;
    constexpr float CATCH = 0.55f;  // shares of the time between two hits
    constexpr float SWALLOW = 0.64f;
    constexpr float LATEST = 0.9f;  // help never comes after the next hit
    // It is too surprised by being too late to do anything the next time.
    constexpr std::array FORMS{Hit, Catch, Swallow, Spit, Surprise, Hit, Miss, None, Surprise};
    const StarfishHelp form = FORMS[hitsAlone++ % FORMS.size()];
    if (form == Surprise) {
        HitHard(hitter, NextHardHit());
        isSurprise = true;
        return engine::Seconds(hardHitEnd - engine::Time::Now());
    }
    hitType = BallHitType::Hand;
    PlayHit(hitter);
    const float duration = AnimationDurationScale() * FLIGHT_DURATION;
    const float helpDelay = form == Swallow ? duration * SWALLOW : std::min(FLIGHT_DELAY, duration * LATEST);
    help = engine::Tween::Call(this, helpDelay, [this, form] { PlayHelp(form); });
    if (form == Catch) {
        ball.Lob(StartOf(PathOfHitter()), ballPointHat->Position(), duration * CATCH, FLIGHT_DELAY);
    } else if (form != Swallow && form != Spit) {
        ball.Rise((hitterEntry == Entry::Main ? ballPointLeft : ballPointRight)->Position(), duration,
                  FLIGHT_DELAY);
    }
    return engine::Seconds(duration);
}

void VolleyballCourt::PlayHelp(StarfishHelp form) {
    if (form == StarfishHelp::Swallow) {
        ball.Hide();
    } else if (form == StarfishHelp::Spit) {
        constexpr float BREATH = 0.2f;
        const float duration = AnimationDurationScale() * FLIGHT_DURATION;
        const engine::Vec3 mouth = ballPointMouth->Position();
        ball.Show(mouth);
        ball.Lob(mouth, StartOf(PathOfHitter()), duration * (1 - BREATH), duration * BREATH);
    }
    if (form == StarfishHelp::None || form == StarfishHelp::Swallow) {
        return;
    }
    const char* side = hitterEntry == Entry::Main ? "Left" : "Right";
    if (const auto playing =
            animator->SpineRenderer().Play(fmt::format("{}{}", engine::NameOf(form), side))) {
        playing->timeScale = 1 / AnimationDurationScale();
    }
    animator->QueueAnimationOnTrack(Idle, 0, true);
}

void VolleyballCourt::OnTouchStart() {
    ToyStatesManagerBase::OnTouchStart();
    CharControllerBase* hitter = TryGetChar(hitterEntry);
    const bool isPlaying = IsOccupied() && !IsInterrupted() && hitter && hitter->IsPlacedInOccupiableObject();
    isGiantWanted = !isAlone && isPlaying;
    if (isAlone && isPlaying && (isSurprise || hardHitEnd <= engine::Time::Now())) {
        HitHard(*hitter, NextHardHit());
    }
}

HardHit VolleyballCourt::NextHardHit() {
    constexpr std::array ALONE{HardHit::Crab, HardHit::High, HardHit::Spring};
    return ALONE[hardHits++ % ALONE.size()];
}

void VolleyballCourt::HitHard(CharControllerBase& hitter, HardHit form) {
    const bool isLeft = hitterEntry == Entry::Main;
    const std::string name = engine::NameOf(form);
    isSurprise = false;
    const bool isBaby = hitter.GetCharType() == CharType::Blob;
    help.Kill();
    ball.Hide();
    hardBall->GetTransform().SetScale({isLeft ? 1 : -1, 1, 1});
    const auto flight = hardBall->Play(fmt::format("{}{}", name, isBaby ? "Baby" : ""));
    const auto court = animator->SpineRenderer().Play(fmt::format("{}{}", name, isLeft ? "Left" : "Right"));
    animator->QueueAnimationOnTrack(Idle, 0, true);
    const auto hit =
        hitter.Animator().SpineRenderer().Play(fmt::format("Volley{}{}", name, isLeft ? "Right" : "Left"));
    for (const engine::TrackEntryPtr& each : {flight, court, hit}) {
        if (each) {
            each->timeScale = AnimationSpeed();
        }
    }
    hardHitEnd = engine::Time::Now() + (hit ? hit->Length() / AnimationSpeed() : 0);
    Sound::PlaySound(BeachToySound::VolleyballHit, soundsPack, GetTransform().Position(), 1);
}

void VolleyballCourt::EndHardHit() {
    hardHitEnd = 0;
    isSurprise = false;
    hardBall->Animations().SetEmpty(0, 0);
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
    if (const auto playing = animator->CurrentTrack(0); playing && playing->isLooping) {
        animator->PlayAnimationOnTrack(swing, 0)->Completed.Subscribe(this, &VolleyballCourt::Rest);
    }
}

void VolleyballCourt::Rest() {
    help.Kill();
    animator->SpineRenderer().Play(isAlone ? "Idle" : "Watch", true);
}

}  // namespace HubArea::Toys
