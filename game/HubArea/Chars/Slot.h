#pragma once

#include "engine/objects/Transform.h"

namespace HubArea {

class CharControllerBase;

/// Which slot of an object. One for a single pet has only the main one.
enum class Entry { Main = 0, Secondary = 1 };
ENUM_NAMES(Entry, Main, Secondary)

/// A place for one pet in an object.
struct Slot {
    std::string name;  // for designers
    Entry type{};
    engine::Ref<engine::Transform> target;  // where the pet sits
    bool resetTransformOnResume = false;    // whether it is put back there after an interruption

    engine::Ref<CharControllerBase> pombit;

    bool IsOccupied() const { return pombit != nullptr; }

    FIELDS(Slot, engine::NoBase, name, type, target, resetTransformOnResume)
};

}  // namespace HubArea
