/*
 * Registers the components of the world map in two calls, both under the name "Map": first the
 * managers, the popup, the skins loader and the hint, then the areas with their lock button, pets
 * and animators.
 */
#include "game/Map/Types.h"

#include "engine/content/Types.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/Map/BalloonAnimator.h"
#include "game/Map/ButterflyAnimator.h"
#include "game/Map/MapManager.h"
#include "game/Map/Sleepover.h"

void Map::RegisterTypes() {
    using engine::Types::Register;
    Register<MapManager, UIManager, ButtonsManager, CollectionPopup, CharSkinsLoader, HintMap>("Map");
    Register<IndoorsMapArea, OutdoorsMapArea, AreaLockButton, Resident, Sleepover, BalloonAnimator,
             ButterflyAnimator>("Map");
}
