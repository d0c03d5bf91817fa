/*
 * Sends the pet round in a circle of three steps: run to the ladder, jump up, slide down.
 * PlayState starts one step and returns how long it takes, and before that sets the state to the
 * step that follows. The jump and the slide share one movement along slidePath, which ClimbUp
 * starts and SlideDown leaves running, so their durations have to fit together. Taps replay the
 * ride or add a hop without changing these times.
 */
#include "game/HubArea/Toys/Slide.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"
#include "game/HubArea/Toys/ToyPath.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea::Toys {

using Animation::CharAnimations;
using engine::Ease;
using Sound::BeachToySound;

namespace {

constexpr const char* RIDE = "SlideRide";
constexpr float SLIDE_SPEED = 1.5f;    // how much faster the pet is down than its movement is long
constexpr float SLIDE_OVERLAP = 0.2f;  // of the slide's time, which it is in the air before
constexpr float SPLASH_MOMENT = 0.6f;  // of the slide, when the feet touch the water

void Straighten(engine::Transform& pet) {
    pet.SetRotation(Utils::HUB_CAMERA_ROTATION);
    pet.SetScale(1);
}

/// Leans and stretches it, and back again.
void Bend(engine::Transform& pet, engine::Vec3 rotation, engine::Vec3 scale, float duration) {
    // ClimbUp hands in zero or less when the overlap is as long as the jump or longer. There is no
    // time to bend then.
    if (duration > 0) {
        // Half the time goes each way, so the pet is upright again just when the duration is over.
        pet.TweenEuler(rotation, duration / 2).SetEase(Ease::InOutSine).SetLoops(2, engine::Loop::Yoyo);
        pet.TweenScale(scale, duration / 2).SetEase(Ease::InSine).SetLoops(2, engine::Loop::Yoyo);
    }
}

}  // namespace

void Slide::OnTouchStart() {
    constexpr float TO_BE_SEEN = 0.6f;  // of each joke, however quick the taps are
    ToyStatesManagerBase::OnTouchStart();
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!IsOccupied() || IsInterrupted() || !pet || !pet->IsPlacedInOccupiableObject()) {
        return;
    }
    const auto ride = pet->Animator().CurrentTrack(0);
    // The track is read only if the ride is playing on it. A tap in the ride's first 0.6 of track
    // time doesn't start it over, but falls through to the hop below.
    const bool isNew = pet->Animator().SpineRenderer().IsPlaying(RIDE) && ride->trackTime < TO_BE_SEEN;
    if (state == SlideState::RunToLadder && !isNew) {  // which comes next, so it is on its way down
        PlayRide(*pet);
    } else {
        TapAnswer::Join(*pet, "BeltHop", AnimationSpeed());
    }
}

// Whoever lives in the puddle leaves it at once.
void Slide::PlayInvitation() {
    ToyStatesManagerBase::PlayInvitation();
    splash->Play();
    Sound::PlaySound(BeachToySound::FlowerPoolJump, soundsPack, GetTransform().Position(), 0.6f);
}

void Slide::OnInteractionInterrupted() {
    TapAnswer::End(*this, *puddle);
}

void Slide::OnInteractionResumed() {
    // SlideDown starts no path of its own, it relies on the one from ClimbUp. A visit broken off
    // between the two therefore begins again at the ladder. The other two steps start their own
    // paths and can stay as they are.
    if (state == SlideState::Slide) {
        state = SlideState::RunToLadder;
    }
}

engine::Wait Slide::PlayState() {
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!pet) {
        return engine::NextFrame;
    }
    // While a step runs, the state already names the next one. OnTouchStart and
    // OnInteractionResumed read it in this sense, so the assignment and the step must stay paired.
    switch (state) {
        case SlideState::RunToLadder:
            state = SlideState::ClimbUp;
            return RunToLadder(*pet);
        case SlideState::ClimbUp:
            state = SlideState::Slide;
            return ClimbUp(*pet);
        case SlideState::Slide:
            state = SlideState::RunToLadder;
            return SlideDown(*pet);
    }
    return engine::NextFrame;
}

engine::Wait Slide::RunToLadder(CharControllerBase& pet) {
    constexpr float ADULT_PAUSE = 0.25f;  // before the jump, as a share of the run
    constexpr float BLOB_PAUSE = 0.15f;
    const bool isAdult = pet.GetCharType() == CharType::Adult;
    const CharAnimations run = isAdult ? CharAnimations::RightRun : CharAnimations::RightWalk;
    const auto running = pet.Animator().PlayAnimationOnTrack(run, 0);
    const auto looking = pet.Animator().QueueAnimationOnTrack(
        isAdult ? CharAnimations::LeftWalk : CharAnimations::IdleLeft, 0);
    for (const auto& each : {running, looking}) {
        if (each) {
            each->timeScale = AnimationSpeed();
        }
    }
    pet.GetTransform().KillTweens();
    Straighten(pet.GetTransform());
    // The run plays once and the look queued behind it fills the pause. At a scale of 1, a run of
    // 2 seconds gives an adult 2.5 seconds and a blob 2.3, and the path is stretched over all of
    // it.
    const float duration = pet.Animator().GetAnimationDuration(run) * AnimationDurationScale() *
                           (1 + (isAdult ? ADULT_PAUSE : BLOB_PAUSE));
    FollowPath(pet.GetTransform(), *runPath, duration).SetEase(Ease::OutSine);
    return engine::Seconds(duration);
}

engine::Wait Slide::ClimbUp(CharControllerBase& pet) {
    const float scale = AnimationDurationScale();
    const float slideDuration =
        pet.Animator().GetAnimationDuration(CharAnimations::OverlapMerge) / SLIDE_SPEED * scale;
    const float jumpDuration = pet.Animator().GetAnimationDuration(CharAnimations::InAir01) / 2 * scale;
    if (const auto jump = pet.Animator().PlayAnimationOnTrack(CharAnimations::InAir01, 0)) {
        jump->timeScale = AnimationSpeed();
    }
    // The path to the ladder would otherwise go on pulling at the pet alongside the new one.
    pet.GetTransform().KillTweens();
    Straighten(pet.GetTransform());
    // The wait ends before the jump does, and SlideDown is longer by the same amount. With a jump
    // of 1 second and a slide of 1, this step takes 0.8 and the next 1.2, together the 2 seconds
    // that the path below lasts. Changing the overlap in one place only would part the pet from
    // its path.
    const float duration = jumpDuration - SLIDE_OVERLAP * slideDuration;
    Bend(pet.GetTransform(), {45, 0, 4.5f}, {0.82f, 1.18f, 1}, duration);
    // This way goes on while the pet slides.
    FollowPath(pet.GetTransform(), *slidePath, jumpDuration + slideDuration).SetEase(Ease::OutQuad);
    Sound::PlaySound(BeachToySound::SlideJump, soundsPack, GetTransform().Position(), 1);
    return engine::Seconds(duration);
}

engine::Wait Slide::SlideDown(CharControllerBase& pet) {
    TapAnswer::End(*this, *puddle);
    PlayRide(pet);
    const float duration = pet.Animator().GetAnimationDuration(CharAnimations::OverlapMerge) / SLIDE_SPEED *
                           (1 + SLIDE_OVERLAP) * AnimationDurationScale();
    // The pet's tweens are not killed here, unlike in the other steps, because the path from
    // ClimbUp still has to carry it down. The bend of the jump lasted just as long as that step's
    // wait.
    Straighten(pet.GetTransform());
    Bend(pet.GetTransform(), {45, 0, -20}, {0.88f, 1.12f, 1}, duration);

    engine::Transform& body = ScalableTransform();
    body.KillTweens();
    // A squash killed halfway leaves the body out of shape, and the next one would then swing back
    // to that shape instead of to 1.
    body.SetScale(1);
    body.TweenScale({1.07f, 0.93f, 1}, duration / 3).SetEase(Ease::OutSine).SetLoops(2, engine::Loop::Yoyo);
    Sound::PlaySound(BeachToySound::Slide, soundsPack, GetTransform().Position(), 1);

    constexpr int RIDES_TO_LEARN = 3;  // until the puddle sees it coming
    // The count goes on from visit to visit. On rides 3, 6, 9 and so on the parasol comes out at
    // the start, and the splash animation is left out below.
    const bool isExpected = ++rides % RIDES_TO_LEARN == 0;
    if (isExpected) {
        PlayPuddle("Parasol");
    }
    engine::Tween::Call(this, duration * SPLASH_MOMENT, [this, isExpected] {
        // The pet may have left or been interrupted since the call was set up, and then nothing
        // lands in the water.
        if (!IsOccupied() || IsInterrupted()) {
            return;
        }
        splash->Play();
        Sound::PlaySound(BeachToySound::FlowerPoolJump, soundsPack, GetTransform().Position(), 0.6f);
        if (!isExpected) {
            PlayPuddle("Splash");
        }
    });
    return engine::Seconds(duration);
}

// Only the look of the ride is chosen here. Its length plays no part in SlideDown, which takes its
// time from OverlapMerge, so a tap can start it over at no cost to the path.
void Slide::PlayRide(CharControllerBase& pet) {
    if (const auto ride = pet.Animator().SpineRenderer().Play(RIDE)) {
        ride->timeScale = AnimationSpeed();
    }
}

void Slide::PlayPuddle(std::string_view animation) {
    if (const auto show = puddle->Play(animation)) {
        show->timeScale = AnimationSpeed();
        puddle->Animations().Queue(0, puddle->Data()->FindAnimation("Idle"), true);
    }
}

}  // namespace HubArea::Toys
