#pragma once

#include <vector>

#include "engine/content/DataAsset.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubTutorials.h"
#include "game/Tutorials/TutorialsManagerBase.h"

namespace HubArea {

using namespace Enums;
using namespace Tutorials;

/// Which tutorials of an area each event may begin, bring on or end. Of several that are ready the first in
/// its list gets the screen. What a tutorial has put on the screen goes away when it is checked again: so
/// each one stands in the list of the event that it teaches.
class HubTutorialsData : public engine::DataAsset {
public:
    using List = std::vector<TutorialDataElement<HubTutorials>>;

    List startTutorials;                  // the content is there, nothing else yet
    List giftCapsulesSpawnedTutorials;    // a pet's capsule lies on a spot of the house
    List giftSequenceCompletedTutorials;  // all prizes have been brought
    List partySequenceCompleteTutorials;
    List mergeCharactersTutorials;  // but not when it began a party
    List unlockedCapsuleSlotTutorials;
    List capsuleOpenTutorials;
    List shopOpenedTutorials;
    List shopClosedTutorials;  // with something in the bag
    List charEatFoodTutorials;
    List toyInteractedTutorials;  // a pet left a toy, or one with a pet was tapped
    List toyUnlockedTutorials;

    // ---- What the player finds in the area at the first visit

    std::vector<ToyType> toysToUnlock;
    std::vector<PombitType> capsulesToSpawn;
    int minEnergy = 0;   // a battery that holds less ...
    int energyGain = 0;  // ... is given so much

    FIELDS(HubTutorialsData, engine::DataAsset, startTutorials, giftCapsulesSpawnedTutorials,
           giftSequenceCompletedTutorials, partySequenceCompleteTutorials, mergeCharactersTutorials,
           unlockedCapsuleSlotTutorials, capsuleOpenTutorials, shopOpenedTutorials, shopClosedTutorials,
           charEatFoodTutorials, toyInteractedTutorials, toyUnlockedTutorials, toysToUnlock, capsulesToSpawn,
           minEnergy, energyGain)
};

}  // namespace HubArea
