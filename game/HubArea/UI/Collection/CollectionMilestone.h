#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Shared/Interface/Collection/CollectionMilestoneBase.h"
#include "game/Sound/Data/PartySound.h"

namespace HubArea {

/// A card of the area's own page: a pet with its stars, or the area's party. The card of the last pet shows
/// what that one opens.
class CollectionMilestone : public Shared::CollectionMilestoneBase {
public:
    /// The card was tapped.
    engine::Event<void(CollectionMilestone& card)> HintShown;

    void InitAsPartyCard(const engine::AssetRef<engine::Texture>& backgroundSprite, const SoundPacks& packs);
    /// Both before the first state.
    void SetPombitRating(int newRating) { rating = newRating; }
    void SetLockSprite(const engine::AssetRef<engine::Texture>& sprite) { lockIcon->sprite = sprite; }

    engine::Vec3 HintPlace() const { return hintPoint->Position(); }

    FIELDS(CollectionMilestone, Shared::CollectionMilestoneBase, hintPoint, lockPanel, lockIcon, stars, party,
           partyConfetti, partySoundsPackData)

protected:
    void ProcessState(Shared::MilestoneState newState) override;
    void ProcessPombitCardUnavailableState() override;
    void ProcessPombitCardUnlockedState() override;
    void ProcessButtonClickedEvent() override;

private:
    void LetPartyAnswer();
    void ShowStars(int count);

    engine::Ref<engine::RectTransform> hintPoint;
    engine::Ref<engine::Object> lockPanel;
    engine::Ref<engine::Image> lockIcon;
    std::vector<engine::Ref<engine::Object>> stars;
    engine::Ref<engine::SkeletonGraphic> party;  // in place of a pet, behind a curtain until it is earned
    engine::Ref<engine::ParticleSystem> partyConfetti;
    engine::AssetRef<Sound::PartySoundsPackData> partySoundsPackData;

    int rating = 0;
};

}  // namespace HubArea
