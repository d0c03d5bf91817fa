#pragma once

#include "game/HubArea/Input/ObjectDragModule.h"

namespace HubArea {

namespace Toys {
class GiftBox;
class ToyBase;
}  // namespace Toys
class FeedingStation;
class OccupiableObject;

/// The pet in the player's hand. Where it is dropped decides what becomes of it; the events below tell, at
/// most one for each drop.
class CharDragModule : public ObjectDragModule<CharControllerBase> {
public:
    explicit CharDragModule(const TouchableDetector& detector);

    engine::Event<void(CharControllerBase& pet, CharControllerBase& other)> CharDraggedOnChar;
    engine::Event<void(CharControllerBase&, Toys::ToyBase&)> CharDraggedOnToy;
    engine::Event<void(CharControllerBase&, OccupiableObject&)> CharDraggedOnWorldObject;
    engine::Event<void(CharControllerBase&, FeedingStation&)> CharDraggedOnFeedingStation;
    engine::Event<void(CharControllerBase&, Toys::GiftBox&)> CharDraggedOnGiftBox;
    engine::Event<void(CharControllerBase&)> CharDraggedOnHouse;

    /// A merge has put a new pet in the place of an old one. Whoever merges raises it.
    engine::Event<void(CharControllerBase& oldPet, CharControllerBase& newPet)> CharStageChanged;

private:
    SearchPlace PlaceToSearch(const CharControllerBase& pet, engine::Vec2 touchPosition) const override;
};

}  // namespace HubArea
