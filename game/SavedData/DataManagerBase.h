#pragma once

#include "game/SavedData/SavedDataHelper.h"

namespace SavedData {

using namespace Enums;

/// Base of everything that is saved for one area. A manager reads its keys when it is made, holds the truth
/// in memory from then on, and writes a key whenever its value changes; operations that end in AndDontSave
/// leave the writing to a later save.
class DataManagerBase {
public:
    const HubAreaType hubType;

protected:
    explicit DataManagerBase(HubAreaType area) : hubType(area) {}

    std::string GetSaveKey(const std::string& key) const { return AreaSaveKey(key, hubType); }
};

}  // namespace SavedData
