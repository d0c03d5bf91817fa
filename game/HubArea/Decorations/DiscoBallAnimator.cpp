/*
 * Stages the party around the disco ball. Track 0 of its skeleton carries Appear, Idle and Hide,
 * while track 1 runs the colour patterns, so neither interrupts the other. The cake sets the pace:
 * moments reached in its animation are passed on to listeners as dances.
 */
#include "game/HubArea/Decorations/DiscoBallAnimator.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea::Decorations {

using enum DiscoBallAnimation;

void DiscoBallAnimator::PlayAppearAnimation() {
    constexpr float GLOW_ANIM_TIME = 0.65f;
    DecorationAnimatorBase::PlayAppearAnimation();
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    // The skin is looked up by the name of the area, so the skeleton needs one for each area that
    // holds a party.
    spineAnimator->SpineRenderer().GetSkeleton().SetSkin(engine::NameOf(area));
    spineAnimator->PlayAnimationOnTrack(Appear, 0);
    engine::Transform& glow = glowRenderer->GetTransform();
    glow.KillTweens();
    glow.SetScale(0);
    glowRenderer->Owner().SetActive(true);
    glow.TweenScale(1.0f, GLOW_ANIM_TIME).SetEase(engine::Ease::OutBounce);
    sparklesFX->Play();
    lamps->Play("Shining");
    if (const engine::TrackEntryPtr served = cake->Play("Served")) {
        served->Reached.Subscribe(this, [this](const std::string& moment) {
            // A moment named like a character animation starts that dance; any other name pops.
            if (const auto dance = engine::EnumFromName<Animation::CharAnimations>(moment)) {
                return DanceBegun.Raise(*dance);
            }
            Sound::PlaySound(Sound::EffectSound::BalloonPop, soundsPack, cake->GetTransform().Position(), 1);
        });
    }
    QueueColorPatterns();
}

// Every round shows each pattern once.
void DiscoBallAnimator::QueueColorPatterns() {
    constexpr int ROUNDS = 4;
    const std::vector<DiscoBallAnimation> patterns{ColorPattern1, ColorPattern2, ColorPattern3, ColorPattern4,
                                                   ColorPattern5};
    for (int round = 0; round < ROUNDS; ++round) {
        // Four rounds of five make 20 patterns, queued at once and not looped. Only where two
        // rounds meet can a pattern follow itself.
        for (const DiscoBallAnimation pattern : Utils::GetShuffledCopy(patterns)) {
            spineAnimator->QueueAnimationOnTrack(pattern, 1);
        }
    }
}

void DiscoBallAnimator::PlayIdleAnimation() {
    // Queued, not played, because the base class calls this when the growth ends, and Appear may
    // still be running.
    spineAnimator->QueueAnimationOnTrack(Idle, 0, true);
}

float DiscoBallAnimator::PlayHideAnimation() {
    sparklesFX->Stop();
    spineAnimator->PlayAnimationOnTrack(Hide, 0);
    return spineAnimator->GetAnimationDuration(Hide);
}

}  // namespace HubArea::Decorations
