#pragma once

#include "engine/content/Template.h"
#include "engine/objects/Transform.h"
#include "game/Effects/WaterSquirtFX.h"

namespace HubArea::Toys {

/// A few jets of water that a toy squirts by turns. With all of them under way, a further one is left out.
class WaterSplashHandler {
public:
    /// Makes so many jets below the toy.
    void Init(engine::Object& toy, int count);

    void PlayDiagonalEffect(engine::Transform& place);
    /// The stronger, the larger.
    void PlayEffect(engine::Transform& place, float strength);

    FIELDS(WaterSplashHandler, engine::NoBase, waterSplashPrefab)

private:
    void Play(engine::Transform& place, Effects::WaterSquirtAnimation animation);

    engine::AssetRef<engine::Template> waterSplashPrefab;  // a WaterSquirtFX
    std::vector<engine::Ref<Effects::WaterSquirtFX>> waterSplashes;
};

}  // namespace HubArea::Toys
