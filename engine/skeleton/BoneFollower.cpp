/*
 * Copies the place, turn and size of a bone to the transform of its object, and is registered with
 * Skeletons only while it is enabled.
 */
#include "engine/skeleton/BoneFollower.h"

#include "engine/objects/Transform.h"
#include "engine/skeleton/Skeletons.h"

namespace engine {

void BoneFollower::Follow() {
    // The name is looked up on each call, so a changed bone or skeleton counts from the next one.
    const int index = skeleton && skeleton->Data() ? skeleton->Data()->FindBone(bone) : -1;
    if (index < 0) {
        return;
    }
    if (followsPosition) {
        GetTransform().SetPosition(skeleton->WorldPlaceOf(index));
    }
    if (followsRotation) {
        const float turn = skeleton->GetSkeleton().PlaceOf(index).Rotation();
        GetTransform().SetRotation(skeleton->Place().Rotation() * FromEuler({0, 0, turn}));
    }
    if (followsScale) {
        // Lengths are never negative, so a mirrored bone leaves no minus sign here.
        const BonePlace& place = skeleton->GetSkeleton().PlaceOf(index);
        GetTransform().SetScale({glm::length(place.xAxis), glm::length(place.yAxis), 1});
    }
}

void BoneFollower::OnEnabled() {
    Skeletons::Add(*this);
}

void BoneFollower::OnDisabled() {
    Skeletons::Remove(*this);
}

}  // namespace engine
