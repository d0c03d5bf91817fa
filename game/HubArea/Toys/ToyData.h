#pragma once

#include "engine/content/Template.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Data/HubObjectDataBase.h"

namespace HubArea::Toys {

/// A toy of an area, and how its gift box is wrapped until the player has it.
class ToyData : public HubObjectDataBase<Enums::ToyType> {
public:
    engine::AssetRef<engine::Template> toyTemplate;  // with a ToyBase
    std::string pattern;
    std::string bow;
    std::string color;

    FIELDS(ToyData, HubObjectDataBase<Enums::ToyType>, toyTemplate, pattern, bow, color)
};

}  // namespace HubArea::Toys
