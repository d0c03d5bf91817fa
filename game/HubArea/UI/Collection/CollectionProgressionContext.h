#pragma once

#include "game/HubArea/UI/Collection/CollectionHint.h"
#include "game/HubArea/UI/Collection/CollectionMilestone.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Interface/Collection/CollectionContextBase.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"

namespace HubArea {

/// The page of the collection with the pets of the player's area, in the order in which they are met, and its
/// party. A tap on a missing pet shows how to get it.
class CollectionProgressionContext : public Shared::CollectionContextBase<CollectionMilestone> {
public:
    /// The progress must outlive the page. The lock is what the last pet opens, if anything.
    void Init(const Shared::CharactersData& charactersData,
              const Shared::MergeProgressDataManager& newProgress,
              const Shared::CollectionMilestoneBase::SoundPacks& sounds,
              const engine::AssetRef<engine::Texture>& lockSprite);
    /// Brings cards and bar up to date.
    void UpdateCollectionMilestones();

    FIELDS(CollectionProgressionContext, CollectionContextBase<CollectionMilestone>, milestoneBackgrounds,
           partyCardVisual, progressBar, hint)

protected:
    void OnDisabled() override { hint->Owner().SetActive(false); }

private:
    void AddCards(size_t count);
    const engine::AssetRef<engine::Texture>& FindBackground(int rating) const;
    void ShowHintOverMilestone(CollectionMilestone& card);

    std::vector<engine::AssetRef<engine::Texture>> milestoneBackgrounds;  // by rating, the last for all above
    engine::AssetRef<engine::Texture> partyCardVisual;
    engine::Ref<Shared::MergeProgressBar> progressBar;
    engine::Ref<CollectionHint> hint;

    const Shared::MergeProgressDataManager* progress = nullptr;
};

}  // namespace HubArea
