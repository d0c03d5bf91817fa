/*
 * Registers the minigame's classes with the engine under the name "ClawMinigame", so that content
 * can use them. Claws and interface have functions of their own, which run first.
 */
#include "game/ClawMinigame/Types.h"

#include "engine/content/Types.h"
#include "game/ClawMinigame/Background/BackgroundManager.h"
#include "game/ClawMinigame/Background/CameraController.h"
#include "game/ClawMinigame/Claws/Types.h"
#include "game/ClawMinigame/GameManager.h"
#include "game/ClawMinigame/Interface/Types.h"
#include "game/ClawMinigame/Items/Balloon.h"
#include "game/ClawMinigame/Items/Capsules.h"
#include "game/ClawMinigame/Items/Crystal.h"
#include "game/ClawMinigame/Items/Food.h"
#include "game/ClawMinigame/Items/ItemsDetector.h"
#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/ClawMinigame/Items/PowerUp.h"
#include "game/ClawMinigame/Obstacles/ObstaclesManager.h"
#include "game/ClawMinigame/Obstacles/SmokeObstacle.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"

void ClawMinigame::RegisterTypes() {
    using engine::Types::Register;
    // These two lists are kept beside the classes they name, in Claws/Types and Interface/Types,
    // so a new claw belongs there and not below.
    RegisterClawTypes();
    RegisterInterfaceTypes();
    Register<GameManager, CharSkinsLoader>("ClawMinigame");
    Register<GameConfig, ClawData, LevelData, SpawnablesData>("ClawMinigame");
    Register<ItemBase, CharacterCapsule, ClothingCapsule, Crystal, Food, PowerUp, Balloon, ItemBubble,
             ItemsDetector, ItemsManager>("ClawMinigame");
    // An obstacle class that is not in this list stays unknown to the content.
    Register<SmokeObstacle, IceBlock, ObstaclesManager>("ClawMinigame");
    Register<BackgroundManager, BackgroundTouchListener, BackgroundParallax, BackgroundAnimation,
             LoadableBackgroundObjects, Audience, CameraController>("ClawMinigame");
}
