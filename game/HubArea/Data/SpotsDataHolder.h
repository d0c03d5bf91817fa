#pragma once

#include <vector>

#include "engine/content/DataAsset.h"

namespace HubArea {

struct SpotData {
    int price = 0;  // in materials
    bool isLocked = false;

    FIELDS(SpotData, engine::NoBase, price, isLocked)
};

/// The spots of one house as a new player finds them; the place in the list is the spot's id.
class SpotsDataHolder : public engine::DataAsset {
public:
    /// None for a spot that is not listed.
    const SpotData* TryGetSpotData(int spotId) const {
        const auto index = static_cast<size_t>(spotId);
        return index < spots.size() ? &spots[index] : nullptr;
    }

    FIELDS(SpotsDataHolder, engine::DataAsset, spots)

private:
    std::vector<SpotData> spots;
};

}  // namespace HubArea
