/*
 * Connects a capsule's saved spot with its handler and timer, and in every update matches the
 * collider and the clock to the timer's state.
 */
#include "game/HubArea/House/CapsuleController.h"

#include "game/Enums/PombitType.h"
#include "game/SkinManagement/CharSkinsManager.h"

namespace HubArea {

void CapsuleController::Init(const SavedData::CapsuleSpotData& spot, int newSpotId, int maxStage,
                             bool startTimer) {
    type = spot.capsuleType;
    spotId = newSpotId;
    // Made only once and then reused for each new capsule. It has to exist before the timer is set
    // up, which receives its address for the callback.
    if (!handler) {
        handler.emplace(*this, parts, CapsuleAnimations::OpenFadeFast);
    }
    handler->Reinitialize(SkinManagement::CharSkinsManager::Capsules().GetDefaultSkin(type),
                          spot.capsuleStage, maxStage, engine::NameOf(type));
    capsuleTimer->Init(spot.timerStart, spot.timerEnd, spot.skippedSeconds,
                       {&*handler, &House::CapsuleHandler::PlayArrowHintAnimation}, startTimer);
}

void CapsuleController::UpdateManually() {
    capsuleTimer->UpdateTimer();
    // Read after the timer's update, so that the collider follows its new state in the same frame.
    timeCollider->SetEnabled(capsuleTimer->IsActive());
    if (capsuleTimer->IsActive()) {  // its clock waits until it is asleep
        capsuleTimer->Owner().SetActive(!parts.animator->SpineRenderer().IsPlaying("Lands"));
    }
}

}  // namespace HubArea
