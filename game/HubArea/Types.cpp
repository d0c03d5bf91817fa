/*
 * Registers the hub's classes with the content system in a single call. Subfolders with a
 * namespace of their own do their part first, then the hub's own groups follow, and the classes
 * left over are listed here directly. A new class has to be added to one of these places before
 * content can use it.
 */
#include "game/HubArea/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/Beach/Types.h"
#include "game/HubArea/Chars/MergeHintController.h"
#include "game/HubArea/ClawRewards/ClawRewardBoxAnimations.h"
#include "game/HubArea/ClawRewards/Types.h"
#include "game/HubArea/Data/MatchSchemeData.h"
#include "game/HubArea/Decorations/Types.h"
#include "game/HubArea/Food/FeedingStation.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/House/ClawController.h"
#include "game/HubArea/House/Timer.h"
#include "game/HubArea/House/Types.h"
#include "game/HubArea/Manager/BeachHubManager.h"
#include "game/HubArea/Manager/HomeHubManager.h"
#include "game/HubArea/Manager/JapanHubManager.h"
#include "game/HubArea/Manager/YardHubManager.h"
#include "game/HubArea/Sequences/Types.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/HubArea/Things/Guest.h"
#include "game/HubArea/Toys/Types.h"
#include "game/HubArea/Trade/VendingMachineController.h"
#include "game/HubArea/UI/Types.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/HubArea/View/WorldFade.h"

// The qualified name must match a declaration in the namespace, so a misspelling fails to compile
// instead of defining another function. The body still looks names up in HubArea, which is why
// House means HubArea::House.
void HubArea::RegisterTypes() {
    using engine::Types::Register;
    // The prefixes matter: a bare RegisterTypes() would call this very function without end.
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
    // Split by subject only; the text is the same in each call.
    Register<HomeHubManager, YardHubManager, BeachHubManager, JapanHubManager>("HubArea");
    Register<InputManager, HubObjectsManager, SkinsLoader>("HubArea");
    Register<CameraMove, HubCameraBoundsData, WorldFade, Guest>("HubArea");
    Register<GridSystem, GridBounds, DragBoundDataHolder>("HubArea");
    Register<FeedingStation, SeatSpot, FoodItem>("HubArea");
    Register<TalkBubble, SharedData, TalkBubbleData, MergeHintController, Timer>("HubArea");
    Register<ClawController, ClawRewardBoxAnimationsDataHolder, VendingMachineController,
             VendingMachineAnimator, VendingMachineAnimationsDataHolder>("HubArea");
}
