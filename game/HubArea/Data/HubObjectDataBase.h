#pragma once

#include "engine/base/Enums.h"
#include "engine/base/Maths.h"
#include "engine/content/DataAsset.h"

namespace HubArea {

/// What stands in the hub: its place, and the part of the floor that it keeps free of pets. The floor's grid
/// has a small and a big form; rectangles lie on the floor, as seen from the object.
template <class Type>
class HubObjectDataBase : public engine::DataAsset {
public:
    int numberOfNonWalkableRowsSmall = 1;
    engine::Rect restrictedAreaSmallLocal;
    int numberOfNonWalkableRowsBig = 1;
    engine::Rect restrictedAreaBigLocal;
    Type type{};
    engine::Vec3 position{};

    std::string GetTypeName() const { return engine::NameOf(type); }

    FIELDS(HubObjectDataBase, engine::DataAsset, numberOfNonWalkableRowsSmall, restrictedAreaSmallLocal,
           numberOfNonWalkableRowsBig, restrictedAreaBigLocal, type, position)
};

}  // namespace HubArea
