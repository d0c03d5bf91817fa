#include "game/HubArea/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/Beach/Types.h"
#include "game/HubArea/BeachHubManager.h"
#include "game/HubArea/CameraMove.h"
#include "game/HubArea/ClawController.h"
#include "game/HubArea/ClawRewardBoxAnimations.h"
#include "game/HubArea/ClawRewards/Types.h"
#include "game/HubArea/Data/MatchSchemeData.h"
#include "game/HubArea/Decorations/Types.h"
#include "game/HubArea/Fade/WorldFade.h"
#include "game/HubArea/Food/FeedingStation.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/HomeHubManager.h"
#include "game/HubArea/House/Types.h"
#include "game/HubArea/JapanHubManager.h"
#include "game/HubArea/MergeHintController.h"
#include "game/HubArea/Sequences/Types.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/HubArea/Timer.h"
#include "game/HubArea/Toys/Types.h"
#include "game/HubArea/UI/Types.h"
#include "game/HubArea/VendingMachineController.h"
#include "game/HubArea/YardHubManager.h"

void HubArea::RegisterTypes() {
    using engine::Types::Register;
    House::RegisterTypes();
    Beach::RegisterTypes();
    ClawRewards::RegisterTypes();
    Decorations::RegisterTypes();
    Sequences::RegisterTypes();
    Toys::RegisterTypes();
    RegisterCharTypes();
    RegisterDataTypes();
    RegisterEffectTypes();
    RegisterInterfaceTypes();
    Register<HomeHubManager, YardHubManager, BeachHubManager, JapanHubManager>("HubArea");
    Register<InputManager, HubObjectsManager, SkinsLoader>("HubArea");
    Register<CameraMove, HubCameraBoundsData, WorldFade>("HubArea");
    Register<GridSystem, GridBounds, DragBoundDataHolder>("HubArea");
    Register<FeedingStation, SeatSpot, FoodItem>("HubArea");
    Register<TalkBubble, SharedData, TalkBubbleData, MergeHintController, Timer>("HubArea");
    Register<ClawController, ClawRewardBoxAnimationsDataHolder, VendingMachineController,
             VendingMachineAnimator, VendingMachineAnimationsDataHolder>("HubArea");
}
