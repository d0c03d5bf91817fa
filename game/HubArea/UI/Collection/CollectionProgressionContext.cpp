/*
 * Fills a page with a card for each kind of pet in the area and one for the party at the end. Init
 * adds the cards and gives them their looks, then UpdateCollectionMilestones derives their states
 * from the progress. Both match cards to kinds by index, so the cards must keep the order of
 * TypesForProgression. Taps come back through HintShown and are answered by the bubble or the
 * progress bar.
 */
#include "game/HubArea/UI/Collection/CollectionProgressionContext.h"

#include "game/Shared/Interface/FitRow.h"
#include "game/Utils/EntryOf.h"

namespace HubArea {

using Enums::CharProgressState;
using Enums::PombitType;
using Shared::MilestoneState;

void CollectionProgressionContext::Init(const Shared::CharactersData& charactersData,
                                        const Shared::MergeProgressDataManager& newProgress,
                                        const Shared::CollectionMilestoneBase::SoundPacks& sounds,
                                        const engine::AssetRef<engine::Texture>& lockSprite) {
    progress = &newProgress;
    progressBar->Init(newProgress, lockSprite);
    const std::vector<PombitType>& kinds = progress->TypesForProgression();
    // The extra card is the party's, so the page has one even if there are no kinds.
    AddCards(kinds.size() + 1);
    for (size_t i = 0; i < kinds.size(); ++i) {
        CollectionMilestone& card = *Elements()[i];
        const Shared::CharacterData& kind = charactersData.Character(kinds[i]);
        card.SetPombitRating(kind.rating);
        if (kind.type == kinds.back()) {
            card.SetLockSprite(lockSprite);
        }
        card.InitAsPombitCard(kind.type, kind.name, FindBackground(kind.rating), sounds);
    }
    Elements().back()->InitAsPartyCard(partyCardVisual, sounds);
    UpdateCollectionMilestones();
}

const engine::AssetRef<engine::Texture>& CollectionProgressionContext::FindBackground(int rating) const {
    // Ratings count from 1. With three backgrounds, rating 2 takes index 1, and rating 5 is cut to
    // 3 and takes index 2. The lower limit of 1 keeps the subtraction from wrapping around when
    // the list is empty.
    const size_t last = std::max<size_t>(milestoneBackgrounds.size(), 1);
    return Utils::EntryOf(milestoneBackgrounds, std::min(static_cast<size_t>(rating), last) - 1,
                          "milestoneBackgrounds");
}

void CollectionProgressionContext::AddCards(size_t count) {
    // Only cards that are lacking are added, so a repeated Init reuses the others and doesn't
    // subscribe to them twice.
    while (Elements().size() < count) {
        AddNewElement().HintShown.Subscribe(this, &CollectionProgressionContext::ShowHintOverMilestone);
    }
    auto& grid = *ItemsParent().Get<engine::LayoutGroup>();
    // Rounds up: seven cards need four columns, and so do eight.
    grid.columns = static_cast<int>(count + 1) / 2;  // in two rows
    Shared::FitRow(grid);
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
    // A missing pet whose blob is already known gets the bubble, as two of them can be merged. One
    // whose blob is still unknown is pointed out on the progress bar instead. A collected pet or
    // the party only closes the bubble.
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
