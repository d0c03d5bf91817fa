#pragma once

#include <string>
#include <vector>

#include "engine/skeleton/KeySource.h"

namespace engine {

/// Reads what a movement says about a bone and the slot of the same name, either of which may be missing.
class PartReader {
public:
    /// The reach is how much a change of place counts.
    PartReader(FieldReader& reader, const SkeletonData& data, const std::string& name, float reach,
               Movement& movement);

    void Read(const Json& json, Ease ease);

private:
    using Keys = std::vector<KeySource>;

    void ReadBoneValue(const std::string& name, const Keys& keys);
    void ReadSlotValue(const std::string& name, const Keys& keys);
    void ReadColors(const Keys& keys);
    float ReadEntry(const KeySource& key);
    float ReadDrawnPlace(const KeySource& key);

    FieldReader& reader;
    const SkeletonData& data;
    Movement& movement;
    float reach;
    int bone;
    int slot;
};

}  // namespace engine
