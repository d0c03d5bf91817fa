#pragma once

#include "game/Shared/Interface/Collection/CollectionMilestoneBase.h"

namespace Shared {

/// A card on the page of all pets. The name of a pet that is not collected is pale.
class FullCollectionMilestone : public CollectionMilestoneBase {
public:
    FIELDS(FullCollectionMilestone, CollectionMilestoneBase, nameColor, unavailableNameColor)

protected:
    void ProcessPombitCardUnavailableState() override {
        CollectionMilestoneBase::ProcessPombitCardUnavailableState();
        NameLabel().color = unavailableNameColor;
    }
    void ProcessPombitCardUnlockedState() override {
        CollectionMilestoneBase::ProcessPombitCardUnlockedState();
        NameLabel().color = nameColor;
    }

private:
    engine::Color nameColor;
    engine::Color unavailableNameColor;
};

}  // namespace Shared
