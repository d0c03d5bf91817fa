#include "game/HubArea/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/BeachHubManager.h"
#include "game/HubArea/CameraMove.h"
#include "game/HubArea/Chars/BlobCharController.h"
#include "game/HubArea/Chars/CapsuleController.h"
#include "game/HubArea/Chars/CharController.h"
#include "game/HubArea/Chars/CharEffectsTrigger.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/ClawController.h"
#include "game/HubArea/ClawRewardBoxAnimations.h"
#include "game/HubArea/Data/DailyRewardsDataHolder.h"
#include "game/HubArea/Data/FoodItemsData.h"
#include "game/HubArea/Data/HubDataHolder.h"
#include "game/HubArea/Data/MatchSchemeData.h"
#include "game/HubArea/Data/OccupiableObjectData.h"
#include "game/HubArea/Data/PremiumFoodEffectsData.h"
#include "game/HubArea/Data/SpotsDataHolder.h"
#include "game/HubArea/Data/TradingItemsDataHolder.h"
#include "game/HubArea/Effects/Drift.h"
#include "game/HubArea/Effects/LightAnimator.h"
#include "game/HubArea/Effects/ManualTrail.h"
#include "game/HubArea/Effects/PremiumFoodFX.h"
#include "game/HubArea/Effects/Shadow.h"
#include "game/HubArea/Effects/Sway.h"
#include "game/HubArea/Effects/WardrobeAccessory.h"
#include "game/HubArea/Effects/Water.h"
#include "game/HubArea/Fade/WorldFade.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/HomeHubManager.h"
#include "game/HubArea/JapanHubManager.h"
#include "game/HubArea/MergeHintController.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/HubArea/Timer.h"
#include "game/HubArea/Toys/Types.h"
#include "game/HubArea/VendingMachineController.h"
#include "game/HubArea/YardHubManager.h"

void HubArea::RegisterTypes() {
    using engine::Types::Register;
    Toys::RegisterTypes();
    Register<HomeHubManager, YardHubManager, BeachHubManager, JapanHubManager>("HubArea");
    Register<InputManager, HubObjectsManager, SkinsLoader>("HubArea");
    Register<HubDataHolder, HatchTimesData, EnergyAccumulationDataHolder, ToyDataVariantHolder,
             SpotsDataHolder, MatchSchemeData, FoodItemsData, DailyRewardsDataHolder, TradingItemsDataHolder,
             OccupiableObjectData>("HubArea");
    Register<CameraMove, HubCameraBoundsData, WorldFade>("HubArea");
    Register<GridSystem, GridBounds, DragBoundDataHolder>("HubArea");
    Register<PombitsManager, CharController, BlobCharController, CharSpineAnimator, CharEffectsTrigger>(
        "HubArea");
    Register<CelebrationArea, CapsuleController, CapsuleSpineAnimator, CapsuleAnimationsDataHolder>(
        "HubArea");
    Register<TalkBubble, SharedData, TalkBubbleData, MergeHintController, Timer>("HubArea");
    Register<Drift, LightAnimator, ManualTrail, PremiumFoodFX, PremiumFoodEffectsData, Shadow, Sway, Water>(
        "HubArea");
    Register<ClawController, ClawRewardBoxAnimationsDataHolder, VendingMachineController,
             VendingMachineAnimator, VendingMachineAnimationsDataHolder>("HubArea");
    Register<WardrobeAccessory, WardrobeAccessoryAnimator, WardrobeAccessoryAnimationsDataHolder,
             WardrobeAnimator, WardrobeAnimationsDataHolder>("HubArea");
}
