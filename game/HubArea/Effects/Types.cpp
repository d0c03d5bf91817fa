/*
 * Registers the components of the hub's effects with the engine's type registry, under the name
 * "HubArea"; PremiumFoodFX joins them although its header lies with the characters.
 */
#include "engine/content/Types.h"
#include "game/HubArea/Chars/PremiumFoodFX.h"
#include "game/HubArea/Effects/Beckon.h"
#include "game/HubArea/Effects/Drift.h"
#include "game/HubArea/Effects/LightAnimator.h"
#include "game/HubArea/Effects/ManualTrail.h"
#include "game/HubArea/Effects/Shadow.h"
#include "game/HubArea/Effects/Sway.h"
#include "game/HubArea/Effects/Water.h"
#include "game/HubArea/Types.h"

void HubArea::RegisterEffectTypes() {
    using engine::Types::Register;
    Register<Beckon, Drift, LightAnimator, ManualTrail, PremiumFoodFX, Shadow, Sway, Water>("HubArea");
}
