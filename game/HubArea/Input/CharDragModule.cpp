/*
 * Defines where a dragged pet can be dropped and from which point on the screen a target is looked
 * for. The constructor registers each kind of target with a touch tag, a test whether this pet may
 * go there, and an event to raise. Seats and toys share a tag, so their tests have to keep them
 * apart.
 */
#include "game/HubArea/Input/CharDragModule.h"

#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Food/FeedingStation.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Toys/GiftBox.h"
#include "game/HubArea/Toys/ToyBase.h"

namespace HubArea {

CharDragModule::CharDragModule(const TouchableDetector& detector) : ObjectDragModule(detector) {
    AddTargetKind<CharControllerBase>(
        TouchTags::CHARACTER,
        [](CharControllerBase& pet, CharControllerBase& other) {
            // A pet is no target for itself. One that is not free still counts if the two can
            // merge.
            return &pet != &other && (other.IsCharacterFree() || pet.CanMergePombits(other));
        },
        [this](CharControllerBase& pet, CharControllerBase& other) { CharDraggedOnChar.Raise(pet, other); });
    // Seats lie between the toys, which are so large that they reach before them.
    AddTargetKind<OccupiableObject>(
        TouchTags::OCCUPIABLE_OBJECT,
        [](CharControllerBase&, OccupiableObject& object) {
            // An object with somebody on it stays a target while it has room. Toys are excluded
            // because they have their own kind and event below.
            return (!object.IsOccupied() || object.IsOccupiable()) && !dynamic_cast<Toys::ToyBase*>(&object);
        },
        [this](CharControllerBase& pet, OccupiableObject& object) {
            CharDraggedOnWorldObject.Raise(pet, object);
        });
    AddTargetKind<Toys::ToyBase>(
        TouchTags::OCCUPIABLE_OBJECT,
        [](CharControllerBase&, Toys::ToyBase& toy) { return toy.IsOccupiable(); },
        [this](CharControllerBase& pet, Toys::ToyBase& toy) { CharDraggedOnToy.Raise(pet, toy); });
    AddTargetKind<FeedingStation>(
        TouchTags::FEEDING_STATION,
        [](CharControllerBase&, FeedingStation& station) { return station.CanManuallyOccupyAnySeat(); },
        [this](CharControllerBase& pet, FeedingStation& station) {
            CharDraggedOnFeedingStation.Raise(pet, station);
        });
    AddTargetKind<Toys::GiftBox>(
        TouchTags::GIFT_BOX, [](CharControllerBase&, Toys::GiftBox& box) { return !box.isOpened; },
        [this](CharControllerBase& pet, Toys::GiftBox& box) { CharDraggedOnGiftBox.Raise(pet, box); });
    // The house accepts every pet, and its event passes on the pet alone.
    AddTargetKind<InteractableWorldObject>(
        TouchTags::HOUSE, [](CharControllerBase&, InteractableWorldObject&) { return true; },
        [this](CharControllerBase& pet, InteractableWorldObject&) { CharDraggedOnHouse.Raise(pet); });
}

// A pet covers the finger that holds it. Where the floor ends it stays behind, and the child goes by the
// finger.
CharDragModule::SearchPlace CharDragModule::PlaceToSearch(const CharControllerBase& pet,
                                                          engine::Vec2 touchPosition) const {
    const engine::Vec3 centre = pet.GetCenterPosition();
    const engine::Vec2 middle = Detector().GetWorldToScreenPosition(centre);
    // Projecting a point one collider radius to the side gives the pet's radius in screen units,
    // whatever the camera shows. With the middle at (400, 300) and the side at (460, 300), the
    // radius is 60: a finger 30 away searches at the pet's middle, one 80 away at the finger
    // itself. At exactly 60 the middle is still used.
    const engine::Vec2 side =
        Detector().GetWorldToScreenPosition(centre + engine::Vec3(pet.GetColliderRadius(), 0, 0));
    const bool isHeldBack = glm::distance(middle, touchPosition) > glm::distance(middle, side);
    return {isHeldBack ? touchPosition : middle, centre};
}

}  // namespace HubArea
