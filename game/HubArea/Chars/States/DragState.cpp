/*
 * Runs a pet while a finger holds it. Enter takes it off the grid, lifts its drawing and starts
 * the dangling animation; Execute then swings the drawing like a damped pendulum driven by the
 * sideways speed, cheers at strong swings and plays a trick now and then. An overlap with a pet it
 * could merge with swaps the animation and holds back the tricks. Exit has to undo what Enter
 * changed in sorting, subscriptions, tweens and collider.
 */
#include "game/HubArea/Chars/States/DragState.h"

#include <limits>

#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Sound/HappyVoice.h"

namespace HubArea {

using Animation::CharAnimations;

void DragState::Enter() {
    character.MergeOverlapStarted.Subscribe(this, &DragState::OnMergeOverlapStart);
    character.MergeOverlapEnded.Subscribe(this, &DragState::OnMergeOverlapEnd);
    character.Shadow().SetEnabled(true);
    ShowAboveOthers(true);
    // Off for practically unlimited time, so it is Exit that turns it on again.
    character.DisableInteractableCollider(std::numeric_limits<float>::max());
    character.TryRemoveFromAreaGrid();
    character.ClearWalkPath();  // it may have been about to set out
    character.wishes.jumpTarget.reset();
    constexpr float MIX_DURATION = 0.1f;  // out of what it felt
    character.Animator().SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Emotion),
                                           MIX_DURATION);

    constexpr float LIFT_TIME = 0.25f;
    engine::Transform& drawing = character.Drawing();
    // Lifts from the present height by the drag offset, but never above that offset or below 0.
    // With an offset of 0.8, a drawing at 0 goes to 0.8, one at 0.4 also to 0.8, and one at -0.5
    // to 0.3.
    const float height = drawing.LocalPosition().y + character.DragOffsetY();
    drawing.KillTweens();
    drawing.TweenLocalPosition(1, std::clamp(height, 0.0f, character.DragOffsetY()), LIFT_TIME);

    Dangle();
    const bool isAdult = character.GetCharType() == CharType::Adult;
    character.TryPlaySound(isAdult ? Sound::CharacterSounds::AdultTap : Sound::CharacterSounds::BlobTap);

    // Without this the first frame would measure the way from where the last drag ended and throw
    // the pet into a swing.
    lastX = character.GetTransform().Position().x;
    tilt = 0;
    tiltSpeed = 0;
}

// A poke ends before the first trick.
void DragState::Dangle() {
    constexpr float FIRST_TRICK = 0.5f;
    character.Animator().PlayAnimation(CharAnimations::InAir01, true);
    untilNextTrick = FIRST_TRICK;
}

// A pendulum: the quicker the finger, the further the feet stay behind, and they swing on when it stops.
void DragState::Execute() {
    constexpr float TILT_PER_SPEED = 2.5f;
    constexpr float MAX_TILT = 35;
    constexpr float TILT_OF_JOY = 27;
    constexpr float PULL = 160;
    constexpr float DAMPING = 7;
    constexpr float LONGEST_STEP = 1 / 30.0f;
    // After a slow frame a long step would make the spring overshoot wildly, so it is capped.
    const float time = std::min(engine::Time::Delta(), LONGEST_STEP);
    const float x = character.GetTransform().Position().x;
    // Old position minus new, so a move to the right gives a negative tilt: 0.1 in 0.02 s is a
    // speed of -5 and a wanted tilt of -12.5 degrees.
    const float way = std::exchange(lastX, x) - x;
    // Time may stand still, and the speed below divides by it.
    if (time <= 0) {
        return;
    }
    const float wanted = std::clamp(way / time * TILT_PER_SPEED, -MAX_TILT, MAX_TILT);
    // The pull grows with the distance from the wanted tilt and the damping with the speed. The
    // damping is weak enough for the tilt to swing past its goal, so it can exceed the limit set
    // for the wanted value.
    tiltSpeed += ((wanted - tilt) * PULL - tiltSpeed * DAMPING) * time;
    tilt += tiltSpeed * time;
    Tilt(tilt);
    if (std::abs(tilt) > TILT_OF_JOY) {
        Cheer();
    }
    untilNextTrick -= time;
    if (untilNextTrick <= 0 && !character.IsMergeOverlapActive()) {
        const engine::TrackEntryPtr trick = character.Animator().SpineRenderer().Play("Carried", true);
        // If there is no such animation, the wait is 0 and the next frame tries again.
        untilNextTrick = trick ? trick->Length() : 0;
    }
}

void DragState::Cheer() {
    constexpr float MIX_DURATION = 0.2f;
    constexpr float VOLUME = 0.6f;
    // Execute calls this in each frame of a strong swing, so the voice is tied to an emotion that
    // really starts.
    if (character.Animator().TryPlayEmotion("Whee", MIX_DURATION)) {
        character.TryPlaySound(Sound::HappyVoice(character.GetCharType()), VOLUME);
    }
}

void DragState::Tilt(float degrees) {
    engine::Transform& drawing = character.Drawing();
    const float middle = glm::distance(character.GetCenterPosition(), character.GetTransform().Position());
    drawing.SetLocalEuler({0, 0, degrees});
    // Turning the drawing about its origin would carry its middle sideways, so it is shifted back
    // by as much: with the middle 1 above the origin and 30 degrees, by 0.5. The height is left to
    // the lifting tween.
    drawing.SetLocalPosition({middle * std::sin(glm::radians(degrees)), drawing.LocalPosition().y, 0});
}

// Whatever a finger holds is in front.
void DragState::ShowAboveOthers(bool isAbove) {
    if (auto* body = character.Drawing().Owner().GetInParents<engine::SortingGroup>()) {
        body->sortingLayer = isAbove ? engine::SortingLayer::Collectable : engine::SortingLayer::Default;
    }
}

void DragState::OnMergeOverlapStart(bool isDragged) {
    if (isDragged) {
        character.Animator().PlayAnimation(CharAnimations::OverlapMerge, true);
    }
}

void DragState::OnMergeOverlapEnd(bool isDragged) {
    if (isDragged) {
        Dangle();
    }
}

void DragState::Exit() {
    ShowAboveOthers(false);
    character.MergeOverlapStarted.Unsubscribe(this);
    character.MergeOverlapEnded.Unsubscribe(this);
    character.Drawing().KillTweens();
    // Rights the drawing and centres it, but leaves its height as it is for the state that
    // follows.
    Tilt(0);
    character.EnableInteractableCollider();
}

}  // namespace HubArea
