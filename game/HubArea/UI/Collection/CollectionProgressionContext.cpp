#include "game/HubArea/UI/Collection/CollectionProgressionContext.h"

namespace HubArea {

using Enums::CharProgressState;
using Enums::PombitType;
using Shared::MilestoneState;

void CollectionProgressionContext::OnCreated() {
    for (const auto& card : Elements()) {
        card->HintShown.Subscribe(this, &CollectionProgressionContext::ShowHintOverMilestone);
    }
}

void CollectionProgressionContext::Init(const Shared::CharactersData& charactersData,
                                        const Shared::MergeProgressDataManager& newProgress,
                                        const Shared::CollectionMilestoneBase::SoundPacks& sounds,
                                        const engine::AssetRef<engine::Texture>& lockSprite) {
    progress = &newProgress;
    progressBar->Init(newProgress, lockSprite);
    const std::vector<PombitType>& kinds = progress->TypesForProgression();
    for (size_t i = 0; i < Elements().size(); ++i) {
        CollectionMilestone& card = *Elements()[i];
        if (i >= kinds.size()) {
            card.InitAsPartyCard(partyCardVisual, sounds);
            continue;
        }
        const Shared::CharacterData& kind = charactersData.Character(kinds[i]);
        card.SetPombitRating(kind.rating);
        if (kind.rating == Shared::CharactersData::MAX_RATING) {
            card.SetLockSprite(lockSprite);
        }
        card.InitAsPombitCard(kind.type, kind.name,
                              milestoneBackgrounds.at(static_cast<size_t>(kind.rating - 1)), sounds);
    }
    UpdateCollectionMilestones();
}

void CollectionProgressionContext::UpdateCollectionMilestones() {
    progressBar->TryUpdateMilestones(false);
    const std::vector<PombitType>& kinds = progress->TypesForProgression();
    for (size_t i = 0; i < Elements().size(); ++i) {
        if (i < kinds.size()) {
            const bool isCollected = progress->IsTypeUnlocked(kinds[i], CharProgressState::Adult);
            Elements()[i]->UpdateState(isCollected ? MilestoneState::PombitCardUnlocked
                                                   : MilestoneState::PombitCardUnavailable);
        } else {
            Elements()[i]->UpdateState(progress->IsProgressionCompleted()
                                           ? MilestoneState::PartyCardUnlocked
                                           : MilestoneState::PartyCardUnavailable);
        }
    }
}

void CollectionProgressionContext::ShowHintOverMilestone(CollectionMilestone& card) {
    const bool isMissing = card.CurrentState() == MilestoneState::PombitCardUnavailable;
    if (isMissing && progress->IsTypeUnlocked(card.Type(), CharProgressState::Blob)) {
        hint->Show(card.HintPlace(), card.Type());
        return;
    }
    hint->Hide();
    if (isMissing) {
        progressBar->PlayMilestoneHintAnimation(card.Type());
    }
}

}  // namespace HubArea
