#pragma once

#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Interface/Collection/CollectionContextBase.h"
#include "game/Shared/Interface/Collection/FullCollectionMilestone.h"

namespace Shared {

/// The page of the collection with the pets of all areas. A pet is collected when it has grown up there.
class FullProgressionContext : public CollectionContextBase<FullCollectionMilestone> {
public:
    /// The data must outlive the page.
    void Init(CharsProgressionDataHolder& newData, const CollectionMilestoneBase::SoundPacks& sounds);
    /// Brings the cards up to date.
    void UpdateCollectionMilestones();

    FIELDS(FullProgressionContext, CollectionContextBase<FullCollectionMilestone>, milestoneBackgrounds)

private:
    template <class Visit>
    void ForEachCard(Visit visit);
    /// So that the next area begins a row of its own.
    void FillRow();

    engine::OrderedMap<HubAreaType, engine::AssetRef<engine::Texture>> milestoneBackgrounds;

    CharsProgressionDataHolder* data = nullptr;
};

}  // namespace Shared
