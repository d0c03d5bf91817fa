/*
 * Registers the classes of the hub's interface with the engine under the name "HubArea", in groups
 * such as managers, collection, inventory and shop. They are passed as template arguments, so a
 * class that is added needs its header above as well as a place in a list.
 */
#include "game/HubArea/UI/Types.h"

#include "engine/content/Types.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/UI/CoinsAdPopup.h"
#include "game/HubArea/UI/Collection/CollectionPopup.h"
#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"
#include "game/HubArea/UI/Hint.h"
#include "game/HubArea/UI/Inventory/InventoryPopup.h"
#include "game/HubArea/UI/MaterialAdPopup.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/HubArea/UI/SkipTimePopup.h"
#include "game/HubArea/UI/UIManager.h"

void HubArea::RegisterInterfaceTypes() {
    using engine::Types::Register;
    Register<UIManager, PopupsManager, ButtonsManager, BarsManager, ClawButton, Hint, ItemPictures>(
        "HubArea");
    Register<CoinsAdPopup, MaterialAdPopup, SkipTimePopup, RewardsPopup, RewardButton>("HubArea");
    Register<UnlockedObjectPopup, UnlockedCharacterHandler, UnlockedToyHandler, UnlockedClothHandler,
             UnlockedDailyRewardHandler>("HubArea");
    Register<CollectionPopup, CollectionProgressionContext, CollectionMilestone, CollectionHint>("HubArea");
    Register<InventoryPopup, CollectionInventoryContext, InventoryItem, Sleepers, Hoard>("HubArea");
    // The base class ShopItemButtonBase is listed along with TradingBoxButton, which names it as
    // its base in FIELDS and adds its own fields there.
    Register<ConsumablesShopPopup, ShopItemButtonBase, ShopCapsuleButton, ShopFoodButton, TradingBoxButton,
             Shopkeeper, ShopBag, TradingPage, TradingResetNotification>("HubArea");
}
