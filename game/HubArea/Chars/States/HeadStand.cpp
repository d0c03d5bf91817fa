/*
 * Keeps one pet on top of another by means of the upper one's wish standOn, which points to the
 * lower one and which the searches for a free head read. Begin binds the two and starts a movement
 * of the lower one. TryBalance then has to run in each frame: it carries the upper one onto the
 * head and counts the movement down. Once it returns false the tower is over, and End drops the
 * wish and lets the lower one go.
 */
#include "game/HubArea/Chars/States/HeadStand.h"

#include "engine/base/Time.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/Sound/HappyVoice.h"

namespace HubArea {

namespace {

constexpr int EMOTION_TRACK = static_cast<int>(Animation::CharAnimationTracks::Emotion);
constexpr float MIX_DURATION = 0.15f;
constexpr float VOLUME = 0.6f;

/// Whether it still waits for whoever stands on its head to get down.
bool IsSteady(const CharControllerBase& pet) {
    const bool isWaiting = pet.CurrentState() == CharState::Idle && pet.IsWaiting() && !pet.IsRunningToWait();
    return pet.wishes.standOn || pet.IsCharacterFree() || isWaiting;
}

// The lower one keeps no note of who stands on it, so the wishes of all pets are searched for one
// that points here.
bool IsCarrying(const CharControllerBase& pet) {
    return std::ranges::any_of(pet.Services().pombitsManager.Pombits(),
                               [&pet](const auto* other) { return other->wishes.standOn == &pet; });
}

}  // namespace

bool HeadStand::HasFreeHead(const CharControllerBase& pet) {
    return (pet.IsCharacterFree() || pet.wishes.standOn) && !IsCarrying(pet);
}

void HeadStand::Begin(CharControllerBase& newLower) {
    lower = newLower;
    isOn = true;
    start = upper.GetTransform().Position();
    fallTime = 0;
    isInMiddle = false;
    upper.Animator().SetEmptyAnimation(EMOTION_TRACK, MIX_DURATION);
    upper.TryPlaySound(Sound::CharacterSounds::Drop);
    upper.TryPlaySound(Sound::HappyVoice(upper.GetCharType()), VOLUME);
    newLower.GetTalkBubble().HideBubble();
    newLower.StopAndPauseMove(!newLower.wishes.standOn);
    Act(newLower.wishes.standOn ? "KeepsTowerUp" : "CarriesOnHead");
}

void HeadStand::Act(std::string_view movement) {
    engine::SkeletonRenderer& body = lower->Animator().SpineRenderer();
    const engine::TrackEntryPtr act = body.Play(movement, false, EMOTION_TRACK);
    // Without such a movement the time is zero, and the tower falls at the next TryBalance unless
    // it waits for somebody.
    timeLeft = act ? act->Length() : 0;
    if (act) {
        act->Reached.Subscribe(&upper, [this](const std::string& event) {
            // An event named like a sound is played as one. Any other name is taken as an
            // animation for the upper one, but not after End, when it has its own life again.
            if (const auto sound = engine::EnumFromName<Sound::CharacterSounds>(event)) {
                upper.TryPlaySound(sound, VOLUME);
            } else if (isOn) {
                upper.Animator().SpineRenderer().Play(event);
            }
        });
    }
    body.Animations().QueueEmpty(EMOTION_TRACK, MIX_DURATION);
}

bool HeadStand::IsAnybodyInHand() const {
    return std::ranges::any_of(upper.Services().pombitsManager.Pombits(), [](const CharControllerBase* pet) {
        return pet->CurrentState() == CharState::Drag;
    });
}

bool HeadStand::TryBalance() {
    constexpr float FALL_TIME = 0.12f;
    constexpr engine::Vec3 BEFORE_EARS{0, 0.05f, -0.05f};
    if (!lower || !lower->Owner().IsActive() || !IsSteady(*lower)) {
        return false;
    }
    timeLeft -= engine::Time::Delta();
    // The old value shows for one frame that the pet on top has just gone. With A on B on C, B
    // then gives up as well, even if its movement has two seconds left.
    const bool wasInMiddle = std::exchange(isInMiddle, IsCarrying(upper));
    const bool isWaiting = isInMiddle || IsAnybodyInHand();
    if (!isWaiting && (timeLeft <= 0 || wasInMiddle)) {  // a high tower falls all at once
        return false;
    }
    // Still waiting although the movement is over, so another one begins and sets the time afresh.
    if (timeLeft <= 0) {
        Act("KeepsTowerUp");
    }
    fallTime += engine::Time::Delta();
    lower->StopAndPauseMove(false);  // it may have greeted meanwhile, after which it would walk on
    // The share reaches 1 after 0.12 seconds, so at 0.06 the pet is halfway between where it was
    // let go and the head. Later it stays at 1, and the pet follows each nod of the head.
    upper.GetTransform().SetPosition(
        glm::mix(start, lower->TopOfHead() + BEFORE_EARS, std::min(fallTime / FALL_TIME, 1.0f)));
    return true;
}

void HeadStand::End(bool isParted) {
    isOn = false;
    upper.wishes.standOn = nullptr;
    // The reference is emptied at once, so a second End finds nobody to release.
    CharControllerBase* other = std::exchange(lower, nullptr).Get();
    if (!other || other->IsRunningToWait()) {  // somebody has called it
        return;
    }
    other->ResumeMove(other->IsWaiting());
    if (!isParted && other->IsCharacterFree()) {
        other->Animator().TryChangeEmotion("LaughsAtTower", MIX_DURATION);
        other->TryPlaySound(Sound::HappyVoice(other->GetCharType()), VOLUME);
    } else {
        // The movement may be cut off in the middle, and without this it would play on under
        // whatever the lower one does next.
        other->Animator().SetEmptyAnimation(EMOTION_TRACK, MIX_DURATION);
    }
}

}  // namespace HubArea
