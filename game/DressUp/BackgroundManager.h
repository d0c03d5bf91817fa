#pragma once

#include "engine/content/Template.h"
#include "game/Enums/HubAreaType.h"

namespace DressUp {

/// The top of what an area's dress-up room looks like.
class LoadableBackgroundObjects : public engine::Component {
public:
    FIELDS(LoadableBackgroundObjects, engine::Component)
};

/// Furnishes the dress-up room in the look of the player's area.
class BackgroundManager : public engine::Component {
public:
    /// From the scene's bundles.
    void Init(Enums::HubAreaType area);
    void UnloadBackground();

    FIELDS(BackgroundManager, engine::Component)

private:
    engine::Ref<LoadableBackgroundObjects> loadableObjects;
};

}  // namespace DressUp
