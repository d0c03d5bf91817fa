/*
 * Bundles the scenery that moves by itself or with the camera, and the spectators, so that their
 * owner can start and update it with one call each.
 */
#pragma once

#include "game/ClawMinigame/Background/Audience.h"
#include "game/ClawMinigame/Background/BackgroundAnimation.h"
#include "game/ClawMinigame/Background/BackgroundParallax.h"

namespace ClawMinigame {

/// What an area's machine looks like behind its prizes.
class LoadableBackgroundObjects : public engine::Component {
public:
    void Init(engine::Transform& camera);
    void UpdateManually();

    Audience& Spectators() const { return *audience; }

    FIELDS(LoadableBackgroundObjects, engine::Component, parallaxObjects, animatedObjects, audience)

private:
    // Init and UpdateManually dereference each entry of both lists, so none may be empty.
    std::vector<engine::Ref<BackgroundParallax>> parallaxObjects;
    std::vector<engine::Ref<BackgroundAnimation>> animatedObjects;
    engine::Ref<Audience> audience;
};

}  // namespace ClawMinigame
