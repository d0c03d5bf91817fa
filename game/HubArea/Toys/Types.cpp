#include "game/HubArea/Toys/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/Toys/Cactus.h"
#include "game/HubArea/Toys/ToysManager.h"

void HubArea::Toys::RegisterTypes() {
    using engine::Types::Register;
    Register<ToysManager, ToyData, GiftBox, EnergyMeter>("Toys");
    Register<Cactus, CactusSpineAnimator, CactusAnimationsDataHolder>("Toys");
}
