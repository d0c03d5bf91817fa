#pragma once

#include "engine/objects/Transform.h"

namespace HubArea {

class CharControllerBase;

/// A place where one pet can stand during a celebration.
class Spot {
public:
    explicit Spot(engine::Vec3 position) : position(position) {}
    /// Follows the place. Once that is gone, the spot stays where it was last.
    explicit Spot(engine::Transform& place) : position(place.Position()), place(place) {}

    engine::Vec3 Position() const;

    bool IsOccupied() const { return isOccupied; }
    CharControllerBase* CharController() const { return character.Get(); }
    /// Without a pet it becomes free.
    void SetOccupiedBy(CharControllerBase* newCharacter);

private:
    mutable engine::Vec3 position;
    engine::Ref<engine::Transform> place;
    engine::Ref<CharControllerBase> character;
    bool isOccupied = false;
};

}  // namespace HubArea
