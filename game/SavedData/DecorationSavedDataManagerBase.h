#pragma once

#include "game/SavedData/DataManagerBase.h"

namespace SavedData {

/// How far an area's decorations have been unpacked.
class DecorationSavedDataManagerBase : public DataManagerBase {
public:
    explicit DecorationSavedDataManagerBase(HubAreaType area);

    /// The decoration unpacked last; -1 for none.
    int GetUnpackedGiftboxId() const { return unpackedGiftboxId - 1; }
    void SetUnpackedGiftboxId(int decorationType);

private:
    int unpackedGiftboxId = 0;  // stored one higher, so that 0 is none
};

}  // namespace SavedData
