#pragma once

namespace HubArea {

/// What a pet must not do for the moment, as flags: CanBeMerged forbids merging. Tutorials set whole masks.
enum class ActionRestriction : unsigned {
    None = 0,
    CanBeMerged = 1,
    CanOccupyToy = 2,
    CanInteractWithOtherChars = 4,
    CanOccupyWorldObject = 8
};

constexpr ActionRestriction operator|(ActionRestriction one, ActionRestriction other) {
    return static_cast<ActionRestriction>(static_cast<unsigned>(one) | static_cast<unsigned>(other));
}
constexpr ActionRestriction operator&(ActionRestriction one, ActionRestriction other) {
    return static_cast<ActionRestriction>(static_cast<unsigned>(one) & static_cast<unsigned>(other));
}

}  // namespace HubArea
