#pragma once

#include <vector>

namespace HubArea {

/// From how many pets on which limits hold.
struct CharacterThresholdInfo {
    int thresholdCharacterAmount = 0;  // also how many are shown at least, when there are so many
    int sameCharacterAmount = 0;       // how many of one kind and form are shown at most
};

/// Knows how many pets the device can show at once, by its memory. The others wait in the stash.
class CharacterThresholdController {
public:
    /// For this device.
    CharacterThresholdController();
    explicit CharacterThresholdController(int memoryInMegabytes);

    /// The limits for an area with so many pets.
    const CharacterThresholdInfo& GetSameCharacterLimit(int petCount) const;

private:
    std::vector<CharacterThresholdInfo> characterThresholds;  // the lowest first
};

}  // namespace HubArea
