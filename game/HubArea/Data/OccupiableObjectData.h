#pragma once

#include "engine/base/Enums.h"
#include "game/HubArea/Data/HubObjectDataBase.h"

namespace HubArea {

enum class OccupiableObjectType { FoodSeats = 0, SakuraTree = 1 };
ENUM_NAMES(OccupiableObjectType, FoodSeats, SakuraTree)

/// A thing that pets sit in or at, and that is no toy.
class OccupiableObjectData : public HubObjectDataBase<OccupiableObjectType> {
public:
    FIELDS(OccupiableObjectData, HubObjectDataBase<OccupiableObjectType>)
};

}  // namespace HubArea
