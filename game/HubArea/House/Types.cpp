/*
 * Enters four classes of the house in the engine's type registry, under the name "House".
 */
#include "game/HubArea/House/Types.h"

#include "engine/content/Types.h"
#include "game/Enums/ClothType.h"
#include "game/HubArea/House/HouseController.h"

void HubArea::House::RegisterTypes() {
    using engine::Types::Register;
    Register<HouseController, CapsuleSpot, CrystalJar, ClothingCapsuleController>("House");
}
