#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/Text.h"
#include "game/Enums/EnumsFwd.h"

namespace HubArea::House {

/// The cloth that was in a capsule: its picture rises with a few words below it, and fades away.
struct ClothDisplay {
    engine::Ref<engine::SpriteRenderer> clothRenderer;  // in an object that holds the whole display
    engine::Ref<engine::Text> textDisplay;
    engine::OrderedMap<Enums::ClothType, float> iconScales;  // clothes are drawn as large as pets wear them

    void Show(engine::AssetRef<engine::Texture> icon, Enums::ClothType type, const std::string& text) const;
    void Hide() const;

    FIELDS(ClothDisplay, engine::NoBase, clothRenderer, textDisplay, iconScales)
};

}  // namespace HubArea::House
