#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "game/Enums/EnumsFwd.h"

namespace SkinManagement {

using namespace Enums;

/// The parts of the body that clothes cover.
enum class ClothSlot { Head, Legs, Feet, Face, Shirt, Jacket, Neck, Bag };
ENUM_NAMES(ClothSlot, Head, Legs, Feet, Face, Shirt, Jacket, Neck, Bag)

/// Tells which clothes are never worn together.
class ClothSlotsData : public engine::DataAsset {
public:
    /// Whether both are of one type or cover the same part of the body.
    bool IsSameSlot(ClothType one, ClothType other) const {
        const std::vector<ClothSlot> covered = slots.Get(other);
        return one == other || std::ranges::any_of(slots.Get(one), [&](ClothSlot slot) {
                   return std::ranges::find(covered, slot) != covered.end();
               });
    }
    /// Whether nothing of the one is seen beside the other, as of a skirt beside a dress.
    bool IsHiddenBy(ClothType one, ClothType other) const {
        const std::vector<ClothSlot> covered = slots.Get(other);
        return one == other || std::ranges::all_of(slots.Get(one), [&](ClothSlot slot) {
                   return std::ranges::find(covered, slot) != covered.end();
               });
    }

    FIELDS(ClothSlotsData, engine::DataAsset, slots)

private:
    engine::OrderedMap<ClothType, std::vector<ClothSlot>> slots;
};

}  // namespace SkinManagement
