/*
 * Moves a baby along its path, either steadily when it runs or in hops whose progress follows the
 * animation's own time. StartHop fixes start, end and easing of one hop, OnWalk places the pet
 * between them and begins the next, and the hop that reaches the path's next point is marked as
 * the last, which ends the part.
 */
#include "game/HubArea/Chars/States/BlobWalkState.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

using Animation::CharAnimations;

bool BlobWalkState::IsRunning() const {
    return character.CurrentWalkType() == WalkType::Run;
}

void BlobWalkState::OnWalkStart() {
    if (IsRunning()) {
        StartRunning(true);
    } else {
        StartHop();
    }
}

void BlobWalkState::StartRunning(bool isFirst) {
    constexpr float RUN_FACTOR = 5;
    StartSteadyPart(RUN_FACTOR, isFirst);
}

void BlobWalkState::OnWalk() {
    if (IsRunning()) {
        MoveSteadily();
        return;
    }
    // Without an animation, or with one of no length, the hop counts as finished and the pet is
    // put at its end, so no division by zero occurs.
    const float time = hop && hop->Length() > 0 ? engine::Clamp01(hop->trackTime / hop->Length()) : 1;
    character.GetTransform().SetLocalPosition(engine::Lerp(hopStart, hopEnd, Evaluate(hopEase, time)));
    if (IsHopComplete() && !isLastHop) {
        StartHop();
    }
}

void BlobWalkState::StartHop() {
    constexpr float SINGLE_JUMP_DISTANCE = 0.65f;
    constexpr int HOPS_PER_TWIRL = 4;
    const engine::Vec3* next = NextPoint();
    hopStart = character.GetTransform().LocalPosition();
    hopEnd = hopStart;
    // With no point left the hop is empty and the last one, so the part counts as ended at once.
    isLastHop = !next;
    if (!next) {
        hop = nullptr;
        return;
    }
    const bool isLeft = CurrentPoint().x > next->x;
    const float distance = glm::distance(hopStart, *next);
    // A rest shorter than 0.975 is covered in one hop, which avoids a tiny one at the end. From
    // 0.9 away the pet hops all 0.9; from 1.0 it hops 0.65 and then 0.35.
    isLastHop = distance < SINGLE_JUMP_DISTANCE * 1.5f;
    // On average one in four hops is a twirl, but not the last.
    const bool isTwirl = !isLastHop && engine::Random::Below(HOPS_PER_TWIRL) == 0;
    hopEase = isTwirl ? engine::Ease::OutCubic : engine::Ease::InOutCubic;
    hopEnd = isLastHop ? *next : engine::Lerp(hopStart, *next, SINGLE_JUMP_DISTANCE / distance);
    if (isTwirl) {
        hop = character.Animator().PlayAnimation(isLeft ? CharAnimations::RotateLeft
                                                        : CharAnimations::RotateRight);
    } else {
        hop = character.Animator().PlayAnimation(
            character.GetCurrentWalkAnim(isLeft ? Directions::Left : Directions::Right));
    }
}

bool BlobWalkState::IsWalkPartEnded() const {
    return IsRunning() ? IsSteadyPartEnded() : isLastHop && IsHopComplete();
}

void BlobWalkState::OnWalkPartEnd() {
    GoToNextPart();
    if (IsRunning()) {
        StartRunning(false);
    } else {
        isLastHop = false;  // the next frame begins the first hop of the new part
    }
}

}  // namespace HubArea
