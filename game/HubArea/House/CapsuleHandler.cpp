/*
 * Runs the looks of one capsule object from landing to opening, for one capsule after another.
 * Reinitialize clears what the last capsule left behind and starts the landing, with a resting
 * loop queued after it. From then on the stage and the arrow flag together choose the resting
 * movement, and TryIncreaseStage moves it on until the caller has to open the capsule. Movements
 * are first sought under the capsule's kind and otherwise taken from the shared animator. Growth
 * and bounces have animation tracks of their own, so the resting loop on track 0 goes on beneath
 * them.
 */
#include "game/HubArea/House/CapsuleHandler.h"

#include "engine/base/Random.h"
#include "game/Sound/Sounds.h"

namespace HubArea::House {

namespace {
constexpr float FADE_TIME = 0.3f;
constexpr float GROWN = 2;  // so much wider is what grows out of a capsule
constexpr int GROWTH_TRACK = 1;
constexpr int BOUNCE_TRACK = 2;
}  // namespace

// The scale, arrow height and collider measures are taken once, before anything here moves them.
// Later values are worked out from these and not from the current ones, so repeated calls don't
// add up.
CapsuleHandler::CapsuleHandler(TouchableObjectBase& capsule, const CapsuleParts& parts,
                               CapsuleAnimations openAnimation)
    : capsule(capsule),
      parts(parts),
      openAnimation(openAnimation),
      scale(capsule.GetTransform().LocalScale()),
      hintArrowHeight(parts.hintArrow->GetTransform().LocalPosition().y),
      arrowReach(parts.hintArrowCollider->height),
      arrowReachCentre(parts.hintArrowCollider->centre.y) {
    capsule.SetInitialColliderRadius();
}

void CapsuleHandler::Reinitialize(std::shared_ptr<engine::Skin> skin, int newStage, int newMaxStage,
                                  const std::string& newKind) {
    // Kind, stage and arrow flag must be set before the animations below, because FindOwn and
    // QueueRest read them.
    kind = newKind;
    stage = newStage;
    maxStage = newMaxStage;
    isPlayingArrowHint = false;
    // An opening still waiting for its end would otherwise switch the object off and call its
    // callback under the new capsule.
    openSequence.Kill();
    capsule.Owner().SetActive(true);
    capsule.GetTransform().SetScale(scale);
    capsule.ToggleInteractableCollider(true);
    parts.hintArrowCollider->SetEnabled(false);
    parts.hintArrow->KillTweens();
    parts.hintArrow->color.a = 0;
    parts.glow->timeScale = 1;
    parts.glow->Play();

    engine::SkeletonRenderer& body = parts.animator->SpineRenderer();
    body.GetSkeleton().SetSkin(std::move(skin));
    body.GetSkeleton().ResetSlots();
    // Growth loops, so the last capsule's would go on if this one has none.
    body.Animations().SetEmpty(GROWTH_TRACK, 0);
    auto growth = FindOwn("Growth");
    capsule.SetColliderRadius(capsule.InitialColliderRadius() * (growth ? GROWN : 1));
    if (growth) {
        body.Animations().Set(GROWTH_TRACK, std::move(growth), true);
    }
    body.Play("Lands");
    QueueRest(engine::Random::Between(-0.4f, 0));  // neighbours don't move in step
}

std::shared_ptr<const engine::Animation> CapsuleHandler::FindOwn(std::string_view movement) const {
    return kind.empty() ? nullptr
                        : parts.animator->SpineRenderer().Data()->FindAnimation(std::string(movement) + kind);
}

// The result can be null, so callers check it. Movements of a kind's own bypass the animator and
// are therefore listened to here.
engine::TrackEntryPtr CapsuleHandler::Play(CapsuleAnimations movement, bool isLooping) {
    auto own = FindOwn(engine::NameOf(movement));
    if (!own) {
        return parts.animator->PlayAnimation(movement, isLooping);
    }
    const engine::TrackEntryPtr entry =
        parts.animator->SpineRenderer().Animations().Set(0, std::move(own), isLooping);
    HearNoises(*entry);
    return entry;
}

void CapsuleHandler::QueueRest(float delay) {
    const CapsuleAnimations rest = GetCapsuleAnimationBasedOnStage();
    if (auto own = FindOwn(engine::NameOf(rest))) {
        HearNoises(*parts.animator->SpineRenderer().Animations().Queue(0, std::move(own), true, delay));
    } else {
        parts.animator->QueueAnimation(rest, true, delay);
    }
}

void CapsuleHandler::HearNoises(engine::TrackEntry& movement) {
    movement.Reached.Subscribe(&capsule, [this](const std::string& name) {
        if (const auto noise = engine::EnumFromName<Sound::CapsuleSounds>(name)) {
            MadeNoise.Raise(*noise);
        }
    });
}

// Stage 0 is settled first, which also keeps a maximum of 0 out of the division there. With a
// maximum of 5, stage 1 gives Click01 (0.2), stages 2 and 3 give Click02 (0.4 and 0.6), and stage
// 4 gives Click03 because only one is left. With a maximum of 3, stage 1 is already Click02, since
// a third is just above 0.33.
CapsuleAnimations CapsuleHandler::GetCapsuleAnimationBasedOnStage() const {
    if (stage == 0) {
        return isPlayingArrowHint ? CapsuleAnimations::Idle01 : CapsuleAnimations::Idle02;
    }
    const float share = static_cast<float>(stage) / static_cast<float>(maxStage);
    if (maxStage - stage < 2 || share > 0.66f) {
        return CapsuleAnimations::Click03;
    }
    return share <= 0.33f ? CapsuleAnimations::Click01 : CapsuleAnimations::Click02;
}

bool CapsuleHandler::TryIncreaseStage() {
    // The stage counts up even when the answer is false. With a maximum of 3 the calls from stage
    // 0 return true, true, false, and the last starts no movement.
    ++stage;
    if (!CanIncreaseStage()) {
        return false;
    }
    Play(GetCapsuleAnimationBasedOnStage(), true);
    BobArrow();
    return true;
}

void CapsuleHandler::Stir() {
    parts.animator->SpineRenderer().Play("Stirred");
    QueueRest();
}

void CapsuleHandler::Bounce() {
    constexpr float MIX_TIME = 0.1f;
    engine::SkeletonRenderer& body = parts.animator->SpineRenderer();
    body.Play("Bounces", false, BOUNCE_TRACK);
    // The empty animation fades the bounce out, so that the track stops shaping the body.
    body.Animations().QueueEmpty(BOUNCE_TRACK, MIX_TIME);
}

void CapsuleHandler::PlayArrowHintAnimation() {
    constexpr float NEIGHBOURS_APART = 1.7f;  // seconds for each unit
    // The flag is set before the movement is chosen, which turns Idle02 into Idle01 at stage 0. At
    // later stages the resting movement doesn't depend on it and simply goes on.
    if (std::exchange(isPlayingArrowHint, true)) {
        return;
    }
    if (stage == 0) {
        // From the place in the row follows when each begins: neighbours don't look out together.
        const float place = std::abs(capsule.GetTransform().Position().x);
        if (const auto idle = Play(GetCapsuleAnimationBasedOnStage(), true)) {
            // A capsule at x = 2 starts 3.4 seconds in; if the loop lasts 3 seconds, that wraps to
            // 0.4.
            idle->trackTime = std::fmod(place * NEIGHBOURS_APART, idle->Length());
            idle->Reached.Subscribe(&capsule, [this](const std::string&) { parts.sparks->Play(); });
        }
    }
    parts.sparks->Play();
    parts.hintArrowCollider->SetEnabled(true);
    parts.hintArrow->KillTweens();
    parts.hintArrow->TweenAlpha(1, FADE_TIME);
    BobArrow();
}

// Above the head of who has popped out. A tap on the arrow counts there, too.
void CapsuleHandler::BobArrow() {
    constexpr float BOB_HEIGHT = 0.2f;
    constexpr float BOB_TIME = 0.4f;
    constexpr float BOB_SCALE = 1.25f;
    constexpr float ROOM_FOR_HEAD = 1.3f;
    const float raised = stage > 0 ? ROOM_FOR_HEAD : 0;
    // Raising the centre by half of what the height gains keeps the lower end in place. With 1.3
    // more height the centre rises by 0.65, and only the top reaches further up.
    parts.hintArrowCollider->centre.y = arrowReachCentre + raised / 2;
    parts.hintArrowCollider->height = arrowReach + raised;
    engine::Transform& arrow = parts.hintArrow->GetTransform();
    // The bobbing never ends by itself. Without the kill and the reset, a second call would leave
    // two sets of tweens at work or start from the middle of a bob.
    arrow.KillTweens();
    arrow.SetLocalPosition({arrow.LocalPosition().x, hintArrowHeight + raised, arrow.LocalPosition().z});
    arrow.SetScale(1);
    // Both tweens share one delay, so the arrow grows as it rises.
    const float delay = engine::Random::Unit();
    arrow.TweenLocalPosition(1, hintArrowHeight + raised + BOB_HEIGHT, BOB_TIME)
        .SetLoops(-1, engine::Loop::Yoyo)
        .SetDelay(delay);
    arrow.TweenScale(BOB_SCALE, BOB_TIME).SetLoops(-1, engine::Loop::Yoyo).SetDelay(delay);
}

void CapsuleHandler::OpenCapsule(const engine::AssetRef<Sound::CapsuleSoundsPackData>& sounds,
                                 engine::Callback<void()> onComplete) {
    constexpr float FAST = 2;
    parts.hintArrow->KillTweens();
    parts.hintArrow->TweenAlpha(0, FADE_TIME);
    capsule.ToggleInteractableCollider(false);
    parts.hintArrowCollider->SetEnabled(false);
    parts.glow->Stop();
    // Particles already in the air fade twice as fast; Reinitialize sets the speed back.
    parts.glow->timeScale = FAST;
    parts.shine->Play();

    const engine::TrackEntryPtr opening = Play(openAnimation, false);
    if (opening) {
        opening->Reached.Subscribe(&capsule, [this, sounds](const std::string& name) {
            if (name == "open") {
                Sound::PlaySound(Sound::CapsuleSounds::Open, sounds, capsule.GetCenterPosition(), 1);
            }
        });
    }
    // The end is timed by the movement's length, or comes without delay if there is no movement.
    // The object is switched off before the callback, so the callback may put a new capsule on it.
    openSequence.Kill();
    openSequence = engine::Tween::Call(&capsule, opening ? opening->Length() : 0,
                                       [this, onComplete = std::move(onComplete)] {
                                           capsule.Owner().SetActive(false);
                                           onComplete();
                                       });
}

}  // namespace HubArea::House
