#pragma once

#include "game/SavedData/SavedDataHelper.h"

namespace SavedData {

using namespace Enums;

/// Base of everything that is saved for one area. A manager reads its keys when it is made and holds the
/// truth in memory from then on. Whatever changes a value also writes it; the store brings the changes of a
/// frame to the disk together. The managers whose names end in Base are used as they stand, for every area.
class DataManagerBase {
public:
    HubAreaType HubType() const { return hubType; }

protected:
    explicit DataManagerBase(HubAreaType area) : hubType(area) {}

    std::string GetSaveKey(const std::string& key) const { return AreaSaveKey(key, hubType); }

    HubAreaType hubType;
};

}  // namespace SavedData
