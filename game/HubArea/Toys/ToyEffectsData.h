#pragma once

#include "game/Effects/FXEntryData.h"

namespace HubArea::Toys {

/// What taps bring up around a toy with a pet in it.
class ToyEffectsData : public engine::DataAsset {
public:
    engine::Vec3 offset{0};  // from the toy, on top of what each effect has
    std::vector<engine::AssetRef<Effects::FXEntryData>> effects;

    FIELDS(ToyEffectsData, engine::DataAsset, offset, effects)
};

}  // namespace HubArea::Toys
