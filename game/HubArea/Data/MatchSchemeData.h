#pragma once

#include <optional>

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "game/Enums/EnumsFwd.h"

namespace HubArea {

/// Which young pet is born when two grown ones of a kind meet.
class MatchSchemeData : public engine::DataAsset {
public:
    /// None for a kind without a match.
    std::optional<Enums::PombitType> GetBlobResultTypeFromAdults(Enums::PombitType adult) const {
        const Enums::PombitType* blob = schemes.Find(adult);
        return blob ? std::optional(*blob) : std::nullopt;
    }

    FIELDS(MatchSchemeData, engine::DataAsset, schemes)

private:
    engine::OrderedMap<Enums::PombitType, Enums::PombitType> schemes;
};

}  // namespace HubArea
