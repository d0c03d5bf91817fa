#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Enums.h"
#include "engine/objects/Object.h"

namespace Animation {

enum class ClawActionType { Place, PickUp };
ENUM_NAMES(ClawActionType, Place, PickUp)

/// Something that a claw is to set down or to fetch. The callbacks are given the thing.
struct ClawActionInfo {
    using Notice = engine::Callback<void(engine::Object& actionObject)>;

    ClawActionType type{};
    engine::Ref<engine::Object> actionObject;
    engine::Vec3 position{0};
    engine::Vec3 offset{0};  // from the thing to the claw
    Notice started;
    Notice completed;
    Notice placedOnGround;
};

}  // namespace Animation
