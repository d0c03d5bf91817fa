#include "engine/skeleton/BoneFollower.h"

#include "engine/objects/Transform.h"
#include "engine/skeleton/Skeletons.h"

namespace engine {

void BoneFollower::Follow() {
    const int index = skeleton && skeleton->Data() ? skeleton->Data()->FindBone(bone) : -1;
    if (index < 0) {
        return;
    }
    const BonePlace& place = skeleton->GetSkeleton().PlaceOf(index);
    const Transform& ground = skeleton->Place();
    if (followsPosition) {
        GetTransform().SetPosition(ground.ToWorld(Vec3(place.origin * skeleton->UnitSize(), 0)));
    }
    if (followsRotation) {
        GetTransform().SetRotation(ground.Rotation() * FromEuler({0, 0, place.Rotation()}));
    }
}

void BoneFollower::OnEnabled() {
    Skeletons::Add(*this);
}

void BoneFollower::OnDisabled() {
    Skeletons::Remove(*this);
}

}  // namespace engine
