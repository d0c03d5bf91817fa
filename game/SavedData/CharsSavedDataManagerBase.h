#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Enums/CharProgressState.h"
#include "game/Enums/EnumsFwd.h"
#include "game/SavedData/DataManagerBase.h"

namespace SavedData {

using PombitCounts = engine::OrderedMap<PombitType, int>;

/// The kinds that live in an area, in a fixed order.
const std::vector<PombitType>& AreaPombits(HubAreaType area);

/// How many pets of each kind an area has, and how far each kind was ever reached. A kind without an entry
/// counts as none.
class CharsSavedDataManagerBase : public DataManagerBase {
public:
    explicit CharsSavedDataManagerBase(HubAreaType area);

    const PombitCounts& Blobs() const { return blobs; }
    const PombitCounts& Adults() const { return adults; }
    const engine::OrderedMap<PombitType, CharProgressState>& CharStates() const { return charStates; }
    const std::vector<PombitType>& AreaPombits() const { return SavedData::AreaPombits(hubType); }

    void AddAdult(PombitType type);
    void AddBlob(PombitType type);
    void RemoveAdult(PombitType type);
    /// A kind may be named more than once.
    void RemoveBlobs(const std::vector<PombitType>& types);

    /// A state that lies behind the present one changes nothing.
    void SetCharProgressState(PombitType type, CharProgressState state);

private:
    void SaveBlobs() const;
    void SaveAdults() const;
    void SaveStates() const;

    PombitCounts blobs;
    PombitCounts adults;
    engine::OrderedMap<PombitType, CharProgressState> charStates;
};

}  // namespace SavedData
