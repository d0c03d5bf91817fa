#pragma once

#include <vector>

#include "game/Enums/EnumsFwd.h"
#include "game/SavedData/DataManagerBase.h"

namespace SavedData {

/// The toys that an area has, in the order in which they were unlocked.
class AreaToys : public DataManagerBase {
public:
    explicit AreaToys(HubAreaType area);

    const std::vector<ToyType>& UnlockedToys() const { return toys; }
    void UnlockToy(ToyType toy);

private:
    std::vector<ToyType> toys;
};

}  // namespace SavedData
