#include "game/HubArea/Chars/States/DragState.h"

#include <limits>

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
    character.targetJumpPos.reset();

    constexpr float LIFT_TIME = 0.25f;
    engine::Transform& drawing = character.Drawing();
    const float height = drawing.LocalPosition().y + character.DragOffsetY();
    drawing.KillTweens();
    drawing.TweenLocalPosition(1, std::clamp(height, 0.0f, character.DragOffsetY()), LIFT_TIME);

    character.Animator().PlayAnimation(CharAnimations::InAir01, true);
    const bool isAdult = character.GetCharType() == CharType::Adult;
    character.TryPlaySound(isAdult ? Sound::CharacterSounds::AdultTap : Sound::CharacterSounds::BlobTap);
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
    character.EnableInteractableCollider();
}

}  // namespace HubArea
