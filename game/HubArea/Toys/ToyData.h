#pragma once

#include "engine/content/Template.h"
#include "engine/draw/Texture.h"
#include "engine/skeleton/SkeletonData.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Data/HubObjectDataBase.h"

namespace HubArea::Toys {

/// A toy of an area, and how its gift box is wrapped until the player has it.
class ToyData : public HubObjectDataBase<Enums::ToyType> {
public:
    engine::AssetRef<engine::Template> toyTemplate;  // with a ToyBase
    std::string pattern;
    std::string bow;
    std::string color;

    // How the player is told that he has it: its name, and a picture or, without one, its skeleton.
    std::string name;
    engine::AssetRef<engine::Texture> icon;
    engine::AssetRef<engine::SkeletonData> skeleton;
    std::string skin;

    FIELDS(ToyData, HubObjectDataBase<Enums::ToyType>, toyTemplate, pattern, bow, color, name, icon, skeleton,
           skin)
};

}  // namespace HubArea::Toys
