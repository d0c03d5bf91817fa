#include "game/HubArea/Chars/States/DragState.h"

#include <limits>

#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

using Animation::CharAnimations;

void DragState::Enter() {
    character.MergeOverlapStarted.Subscribe(this, &DragState::OnMergeOverlapStart);
    character.MergeOverlapEnded.Subscribe(this, &DragState::OnMergeOverlapEnd);
    character.Shadow().SetEnabled(true);
    ShowAboveOthers(true);
    character.DisableInteractableCollider(std::numeric_limits<float>::max());
    character.TryRemoveFromAreaGrid();
    character.ClearWalkPath();  // it may have been about to set out
    character.wishes.jumpTarget.reset();

    constexpr float LIFT_TIME = 0.25f;
    engine::Transform& drawing = character.Drawing();
    const float height = drawing.LocalPosition().y + character.DragOffsetY();
    drawing.KillTweens();
    drawing.TweenLocalPosition(1, std::clamp(height, 0.0f, character.DragOffsetY()), LIFT_TIME);

    character.Animator().PlayAnimation(CharAnimations::InAir01, true);
    const bool isAdult = character.GetCharType() == CharType::Adult;
    character.TryPlaySound(isAdult ? Sound::CharacterSounds::AdultTap : Sound::CharacterSounds::BlobTap);

    lastX = character.GetTransform().Position().x;
    tilt = 0;
    tiltSpeed = 0;
}

// A pendulum: the quicker the finger, the further the feet stay behind, and they swing on when it stops.
void DragState::Execute() {
    constexpr float TILT_PER_SPEED = 2.5f;
    constexpr float MAX_TILT = 35;
    constexpr float PULL = 160;
    constexpr float DAMPING = 7;
    constexpr float LONGEST_STEP = 1 / 30.0f;
    const float time = std::min(engine::Time::Delta(), LONGEST_STEP);
    const float x = character.GetTransform().Position().x;
    const float way = std::exchange(lastX, x) - x;
    if (time <= 0) {
        return;
    }
    const float wanted = std::clamp(way / time * TILT_PER_SPEED, -MAX_TILT, MAX_TILT);
    tiltSpeed += ((wanted - tilt) * PULL - tiltSpeed * DAMPING) * time;
    tilt += tiltSpeed * time;
    Tilt(tilt);
}

void DragState::Tilt(float degrees) {
    engine::Transform& drawing = character.Drawing();
    const float middle = glm::distance(character.GetCenterPosition(), character.GetTransform().Position());
    drawing.SetLocalEuler({0, 0, degrees});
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
        character.Animator().PlayAnimation(CharAnimations::InAir01, true);
    }
}

void DragState::Exit() {
    ShowAboveOthers(false);
    character.MergeOverlapStarted.Unsubscribe(this);
    character.MergeOverlapEnded.Unsubscribe(this);
    character.Drawing().KillTweens();
    Tilt(0);
    character.EnableInteractableCollider();
}

}  // namespace HubArea
