#pragma once

#include "engine/content/DataAsset.h"
#include "engine/content/Template.h"
#include "game/Effects/EffectType.h"

namespace Effects {

/// What is played for one type of effect.
class FXEntryData : public engine::DataAsset {
public:
    EffectType Type() const { return type; }
    const engine::AssetRef<engine::Template>& EffectTemplate() const { return effectTemplate; }
    /// How far from a toy its own effect plays.
    engine::Vec3 Offset() const { return offset; }

    FIELDS(FXEntryData, engine::DataAsset, type, effectTemplate, offset)

private:
    EffectType type{};
    engine::AssetRef<engine::Template> effectTemplate;  // with a particle system at its top
    engine::Vec3 offset{0};
};

}  // namespace Effects
