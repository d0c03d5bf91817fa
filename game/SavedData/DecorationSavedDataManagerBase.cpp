/*
 * Remembers the last unpacked decoration of an area as a single number, written at each change.
 */
#include "game/SavedData/DecorationSavedDataManagerBase.h"

namespace SavedData {

namespace {

constexpr const char* DECORATION_UNPACKED_GIFT_BOX = "DecorationUnpackedGiftBox";

}  // namespace

DecorationSavedDataManagerBase::DecorationSavedDataManagerBase(HubAreaType area)
    : DataManagerBase(area), unpackedGiftboxId(GetNumber(GetSaveKey(DECORATION_UNPACKED_GIFT_BOX))) {}

void DecorationSavedDataManagerBase::SetUnpackedGiftboxId(int decorationType) {
    // Decoration 0 is stored as 1 and 4 as 5; passing -1 stores 0, which reads as none.
    unpackedGiftboxId = decorationType + 1;
    Varnholt::SavedData::SetInt(GetSaveKey(DECORATION_UNPACKED_GIFT_BOX), unpackedGiftboxId);
}

}  // namespace SavedData
