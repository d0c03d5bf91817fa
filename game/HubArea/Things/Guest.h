#pragma once

#include "engine/objects/Component.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Sound/PlayClip.h"

namespace HubArea {

/// Somebody who lives in the scenery or in the house and shows up by himself now and then.
class Guest : public engine::Component {
public:
    /// At once, and to be heard: he has just moved in.
    void ShowUp();

    FIELDS(Guest, Component, skeleton, scene, otherwise, pause, sound)

private:
    void OnEnabled() override { StartRoutine(LiveOn()); }
    engine::Routine LiveOn();

    engine::Ref<engine::SkeletonRenderer> skeleton;
    std::string scene;           // the movement in which he shows up ...
    std::string otherwise;       // ... and the one that goes on meanwhile
    engine::Vec2 pause{40, 90};  // seconds between two scenes
    Sound::Clip sound;           // keeps time with the scene; may be none
};

}  // namespace HubArea
