#include "game/HubArea/Chars/PombitsDragReactions.h"

#include "game/HubArea/CameraMove.h"
#include "game/HubArea/Input/CharDragModule.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using engine::Vec3;

void PombitsDragReactions::Subscribe(CharDragModule& charDragModule) {
    subscriptions.Add(charDragModule.DragStarted, this, &PombitsDragReactions::OnDragStart);
    subscriptions.Add(charDragModule.DragUpdated, this, &PombitsDragReactions::OnDrag);
    subscriptions.Add(charDragModule.DragEnded, this, &PombitsDragReactions::OnDragStop);
    subscriptions.Add(charDragModule.DragOverlapStarted, this, &PombitsDragReactions::OnOverlapStart);
    subscriptions.Add(charDragModule.DragOverlapEnded, this, &PombitsDragReactions::OnOverlapEnd);
}

void PombitsDragReactions::OnDragStart(CharControllerBase& dragged) {
    if (poolHandler.IsActive(dragged)) {
        ShowMergeHints(dragged);
        dragged.OnTouchStart();
    }
}

void PombitsDragReactions::OnDrag(CharControllerBase& dragged, engine::Vec2 screenPosition) {
    const engine::Camera& camera = hub.gameCamera.GetCamera();
    const GridBounds& floor = hub.gridSystem.GetGridCells().CurrentGrid();
    // Where the pet stands depends on its depth, and its depth on where it stands. A few steps settle it, so
    // that it is under the finger in this very frame.
    constexpr int STEPS = 12;
    for (int i = 0; i < STEPS; ++i) {
        const Vec3 place = dragged.GetTransform().Position();
        const float depth = camera.DepthOf({place.x, 0, place.z}) - dragged.InputOffsetY();
        const Vec3 finger = camera.ScreenToWorld(Vec3(screenPosition, depth));
        const float x = std::clamp(finger.x, floor.minMoveX, floor.maxMoveX);
        dragged.GetTransform().SetPosition({x, 0, hub.gridSystem.GetZPosAtX(x, finger.z)});
    }
}

void PombitsDragReactions::OnDragStop(CharControllerBase& dragged) {
    mergeHintSound.Stop();
    if (CharControllerBase* other = std::exchange(overlapped, nullptr).Get()) {
        other->OnMergeOverlapEnd(false);
        dragged.OnMergeOverlapEnd(true);
    }
    if (!poolHandler.IsActive(dragged)) {
        return;
    }
    dragged.OnTouchEnd();
    for (CharControllerBase* pet : poolHandler.ActivePombits()) {
        pet->ToggleMergeHint(false);
        pet->ResumeMove(false);
    }
}

void PombitsDragReactions::OnOverlapStart(CharControllerBase& dragged, CharControllerBase& other) {
    if (!merger.CanMerge(dragged, other)) {
        return;
    }
    overlapped = other;
    if (!mergeHintSound.IsPlaying()) {
        mergeHintSound = Sound::PlayCustomizableSound(Sound::HubSound::MergeAvailable, hub.soundsPack);
        mergeHintSound.SetLooping(true);
    }
    dragged.OnMergeOverlapStart(true);
    other.OnMergeOverlapStart(false);
    for (CharControllerBase* pet : poolHandler.ActivePombits()) {
        if (pet != &dragged && pet != &other) {
            pet->ToggleMergeHint(false);
        }
    }
}

void PombitsDragReactions::OnOverlapEnd(CharControllerBase& dragged, CharControllerBase& other) {
    mergeHintSound.Stop();
    if (overlapped == &other) {
        ShowMergeHints(dragged);
        overlapped = nullptr;
        other.OnMergeOverlapEnd(false);
        dragged.OnMergeOverlapEnd(true);
    }
}

void PombitsDragReactions::ShowMergeHints(const CharControllerBase& dragged) {
    for (CharControllerBase* pet : poolHandler.ActivePombits()) {
        if (pet != overlapped && merger.CanMerge(dragged, *pet)) {
            pet->ToggleMergeHint(true);
        }
    }
}

}  // namespace HubArea
