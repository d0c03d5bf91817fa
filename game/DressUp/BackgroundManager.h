#pragma once

#include "engine/content/Template.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Enums/HubAreaType.h"

namespace DressUp {

/// The top of what an area's dress-up room looks like.
class LoadableBackgroundObjects : public engine::Component {
public:
    engine::Ref<engine::SkeletonRenderer> lights;                 // around the mirror
    std::vector<engine::Ref<engine::SkeletonRenderer>> admirers;  // who lives in the furniture

    FIELDS(LoadableBackgroundObjects, engine::Component, lights, admirers)
};

/// Furnishes the dress-up room in the look of the player's area.
class BackgroundManager : public engine::Component {
public:
    /// From the scene's bundles.
    void Init(Enums::HubAreaType area);
    void UnloadBackground();

    /// The pet has put something on. The lights run around the mirror, and the room admires it: at first one
    /// who lives there, and one more each time until all have come.
    void Admire();
    /// The pet goes home. The lights run three times, and all cheer.
    void WaveGoodbye();

    FIELDS(BackgroundManager, engine::Component)

private:
    void PlayLights(std::string_view animation);
    void LetAdmire(size_t count);

    engine::Ref<LoadableBackgroundObjects> loadableObjects;
    size_t lastAdmirers = 0;  // how many came the last time
};

}  // namespace DressUp
