#pragma once

#include "engine/content/Template.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Enums/HubAreaType.h"

namespace DressUp {

/// The top of what an area's dress-up room looks like.
class LoadableBackgroundObjects : public engine::Component {
public:
    engine::Ref<engine::SkeletonRenderer> lights;  // around the mirror

    FIELDS(LoadableBackgroundObjects, engine::Component, lights)
};

/// Furnishes the dress-up room in the look of the player's area.
class BackgroundManager : public engine::Component {
public:
    /// From the scene's bundles.
    void Init(Enums::HubAreaType area);
    void UnloadBackground();

    /// The lights run around the mirror: once for every new piece, three times in the end.
    void WaveLights() { PlayLights("Wave"); }
    void WaveGoodbye() { PlayLights("ThreeWaves"); }

    FIELDS(BackgroundManager, engine::Component)

private:
    void PlayLights(std::string_view animation);

    engine::Ref<LoadableBackgroundObjects> loadableObjects;
};

}  // namespace DressUp
