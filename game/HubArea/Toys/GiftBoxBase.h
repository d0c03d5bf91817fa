#pragma once

#include "game/Enums/ToyType.h"
#include "game/HubArea/InteractableWorldObject.h"

namespace HubArea::Toys {

/// A wrapped toy that the player has not bought yet.
class GiftBoxBase : public InteractableWorldObject {
public:
    Enums::ToyType type{};  // what is in it
    int price = 0;          // in materials
    bool isOpened = false;

    FIELDS(GiftBoxBase, InteractableWorldObject)
};

}  // namespace HubArea::Toys
