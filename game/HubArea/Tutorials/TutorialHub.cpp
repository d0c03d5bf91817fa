/*
 * Puts together the tutorials of one area and settles by the order of the calls which of them is
 * more urgent. The reminder of the empty battery and the unlocking of areas lead in every area,
 * and the switch adds what belongs to the given one. The caller becomes the only owner of the
 * list.
 */
#include "game/HubArea/Tutorials/TutorialHub.h"

#include "game/Enums/PombitType.h"
#include "game/HubArea/Tutorials/AreaUnlockTutorial.h"
#include "game/HubArea/Tutorials/ButtonTutorials.h"
#include "game/HubArea/Tutorials/FoodTutorial.h"
#include "game/HubArea/Tutorials/HatchTutorial.h"
#include "game/HubArea/Tutorials/MergeTutorials.h"
#include "game/HubArea/Tutorials/PurchaseTutorials.h"
#include "game/HubArea/Tutorials/ToyEnergyTutorials.h"

namespace HubArea {

std::vector<std::unique_ptr<HubTutorialBase>> CreateTutorials(HubAreaType area, const TutorialHub& hub) {
    std::vector<std::unique_ptr<HubTutorialBase>> tutorials;
    int priority = 0;  // the first one is the most urgent
    // Passes the next number first, then the tutorial's own arguments, then the hub, so
    // constructors must take them in this order. The type_identity value carries the class,
    // because a plain call can't name a lambda's template argument. At Home the shop tutorial is
    // built from 6, 2 and the hub.
    const auto add = [&]<class Tutorial>(std::type_identity<Tutorial>, auto... arguments) {
        tutorials.push_back(std::make_unique<Tutorial>(priority++, arguments..., hub));
    };
    add(std::type_identity<ToyEnergyRecurrentTutorial>());
    add(std::type_identity<AreaUnlockTutorial>());
    // A line added in a case moves all later ones of that area back by one: at Home,
    // GiftUnboxTutorial has 9 and ToyEnergyTutorial 10. An area without a case would get just the
    // two above.
    switch (area) {
        case HubAreaType::Home:
            add(std::type_identity<HatchTutorial>());
            add(std::type_identity<MergeBlobTutorial>());
            add(std::type_identity<MergeAdultTutorial>());
            add(std::type_identity<ClawButtonTutorial>());
            add(std::type_identity<ShopUnlockTutorial>(), 2);
            add(std::type_identity<MapButtonTutorial>(), area);
            add(std::type_identity<SoftMapButtonTutorial>(), area, PombitType::Bibi);
            add(std::type_identity<GiftUnboxTutorial>());
            add(std::type_identity<ToyEnergyTutorial>());
            add(std::type_identity<FoodTutorial>());
            add(std::type_identity<MergeRecurrentTutorial>());
            add(std::type_identity<HatchRecurrentTutorial>());
            break;
        case HubAreaType::Yard:
            add(std::type_identity<ShopUnlockTutorial>(), 1);
            add(std::type_identity<MapButtonTutorial>(), area);
            add(std::type_identity<SoftMapButtonTutorial>(), area, PombitType::Mossi);
            // It names GiftUnboxTutorial as required, which among these cases only Home adds.
            add(std::type_identity<HouseUpgradeTutorial>());
            break;
        case HubAreaType::Beach:
            add(std::type_identity<ShopUnlockTutorial>(), 1);
            break;
        case HubAreaType::Japan:
            add(std::type_identity<ShopUnlockTutorial>(), 1);
            add(std::type_identity<HouseUpgradeTutorial>());
            break;
    }
    return tutorials;
}

}  // namespace HubArea
