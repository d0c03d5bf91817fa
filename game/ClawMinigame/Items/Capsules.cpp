/*
 * Plays the movements of prizes drawn by a skeleton and lets them stand up out of the heap for a
 * while. Tease, LookOut and Hope go through StandUp, which saves the sorting order in orderInHeap,
 * and LieDown gives it back. That field is also what IsStanding asks, so both must stay paired.
 */
#include "game/ClawMinigame/Items/Capsules.h"

#include "game/Shared/Data/SkinNames.h"

namespace ClawMinigame {

using engine::Vec2;

void CapsuleBase::ShowSkin() {
    engine::Skeleton& skeleton = skeletonAnimation->GetSkeleton();
    skeleton.SetSkin(SkinName());
    skeleton.ResetSlots();
    // Taken off after the slots are reset, so that the reset cannot undo it.
    skeleton.Show("shadow", "");
}

void CapsuleBase::Act(const std::string& movement) {
    skeletonAnimation->PlayAnew(movement, "InHeap");
}

void CapsuleBase::OnTaken() {
    LieDown();
    Act("Taken");
}

void CapsuleBase::Tease(float clawX, float depth) {
    constexpr float LEAN = 34;  // away from the claw, which comes up right above it
    constexpr float BESIDE_WALL = 10;
    constexpr float BELOW_CLAW = 3;
    const float x = Position().x;
    // Near a wall it leans to the middle, whatever side the claw is on: at x = 12 the left is
    // free. Elsewhere it leans away from the claw, and not at all when that is more than 3 away.
    const bool isLeftFree = std::abs(x) > BESIDE_WALL ? x > 0 : x < clawX;
    const float lean = std::abs(x - clawX) > BELOW_CLAW ? 0 : LEAN;
    StandUp("Missed", depth, isLeftFree ? lean : -lean);
}

bool CapsuleBase::LookOut() {
    if (!IsStanding()) {
        StandUp("LooksOut", 0, 0);
    }
    return true;
}

void CapsuleBase::Duck() {
    if (IsStanding()) {
        LieDown();
        Act("Ducks");
    }
}

void CapsuleBase::StandUp(const std::string& movement, float height, float lean) {
    constexpr float STANDING_UP = 0.1f;
    constexpr int IN_FRONT = 8;
    // Must come first: if it still stood, IN_FRONT would be saved as its order in the heap, and it
    // would stay in front for good.
    LieDown();
    orderInHeap = std::exchange(skeletonAnimation->sortingOrder, IN_FRONT);
    Act(movement);
    const auto show = [this, height, lean](float time) {
        // Rises in the first tenth of the movement and sinks in the last: at 0.05 and 0.95 the
        // share is 0.5, between 0.1 and 0.9 it is 1.
        const float share = engine::Clamp01(std::min(time, 1 - time) / STANDING_UP);
        MovePicture(Vec2(0, height) * share, (lean - Tilt()) * share);
    };
    // Act has to come before this, as the length is that of the movement now playing.
    engine::Tween::Value(this, 0, 1, skeletonAnimation->Animations().Current(0)->Length(), {this, show})
        .SetEase(engine::Ease::Linear)
        .OnComplete(this, &CapsuleBase::LieDown);
}

void CapsuleBase::LieDown() {
    KillTweens();
    RestPicture();
    if (orderInHeap) {
        skeletonAnimation->sortingOrder = *std::exchange(orderInHeap, std::nullopt);
    }
}

void CharacterCapsule::Hope() {
    if (!IsStanding()) {
        StandUp("Hopes", 0, 0);
    }
}

std::string CharacterCapsule::SkinName() const {
    return area ? Shared::GetSkinName(pombitType, *area) : Shared::GetSkinName(pombitType);
}

void ClothingCapsule::SetClothType(ClothType type) {
    clothType = type;
    // The skin depends on the cloth, and the one shown when it was enabled may be for another.
    ShowSkin();
}

std::string ClothingCapsule::SkinName() const {
    return Shared::GetClothCapsuleSkinName(capsuleType, clothType);
}

}  // namespace ClawMinigame
