#pragma once

#include "engine/objects/Component.h"
#include "engine/skeleton/SkeletonPlayer.h"

namespace engine {

/// Keeps its object on a bone of any skeleton. It follows right after the skeletons have moved, so that late
/// updates find it in place.
class BoneFollower : public Component {
public:
    Ref<SkeletonPlayer> skeleton;  // none: stays where it is
    std::string bone;
    bool followsPosition = true;
    bool followsRotation = true;
    bool followsScale = false;  // for what belongs to the drawing

    /// Goes to the bone within this call.
    void Follow();

    FIELDS(BoneFollower, Component, skeleton, bone, followsPosition, followsRotation, followsScale)

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace engine
