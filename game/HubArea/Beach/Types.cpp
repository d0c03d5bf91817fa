/*
 * Registers the beach house's components under "Beach", the animated ones along with their
 * animators and data holders. NonInteractableHouseChar is not among them, as an abstract class
 * can't be created.
 */
#include "game/HubArea/Beach/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/Beach/BeachHouseController.h"
#include "game/HubArea/Beach/Cat.h"

void HubArea::Beach::RegisterTypes() {
    using engine::Types::Register;
    Register<BeachHouseController, HouseSpinePart, DJBoothAnimator, DJBoothAnimationsDataHolder>("Beach");
    Register<DiscoFloor, DiscoFloorAnimator, DiscoFloorAnimationsDataHolder>("Beach");
    Register<Cat, CatAnimator, CatAnimationsDataHolder, Crab, CrabAnimator, CrabAnimationsDataHolder>(
        "Beach");
}
