/*
 * Registers the component and data classes of the claw machine's interface with the engine's type
 * registry under the name ClawMinigame, so that content can refer to them.
 */
#include "game/ClawMinigame/Interface/Types.h"

#include "engine/content/Types.h"
#include "game/ClawMinigame/Interface/PowerUpAdPopup.h"
#include "game/ClawMinigame/Interface/PrizeHeap.h"
#include "game/ClawMinigame/Interface/UIManager.h"

void ClawMinigame::RegisterInterfaceTypes() {
    engine::Types::Register<UIManager, ButtonsManager, FramePanel, PanelSkinData, PombitFigure, PowerUpPanel,
                            PowerUpButton, PowerUpAdButton, PowerUpAdPopup, ItemPopup, PrizeHeap, Inventory,
                            InventoryItem, InventoryButton, EnergyCatcher>("ClawMinigame");
}
