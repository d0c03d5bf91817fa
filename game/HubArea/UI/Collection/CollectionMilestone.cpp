/*
 * Extends the shared collection card with stars, a lock and the area's party. The overrides let
 * the base class handle a state first and then set their own parts, so the rating and the lock
 * picture must already be there. A tap first gets an answer from the party, if this card shows it,
 * and is then passed on through HintShown.
 */
#include "game/HubArea/UI/Collection/CollectionMilestone.h"

#include "game/Sound/Sounds.h"

namespace HubArea {

using Shared::MilestoneState;

void CollectionMilestone::InitAsPartyCard(const engine::AssetRef<engine::Texture>& backgroundSprite,
                                          const SoundPacks& packs) {
    InitCard(backgroundSprite, packs);
    Pombit().Owner().SetActive(false);
    NameLabel().Owner().SetActive(false);
    lockPanel->SetActive(false);
    party->Owner().SetActive(true);
    UnavailableMark().SetActive(false);  // that of a pet
    ShowStars(0);
}

void CollectionMilestone::ProcessState(MilestoneState newState) {
    CollectionMilestoneBase::ProcessState(newState);
    if (newState == MilestoneState::PartyCardUnavailable) {
        party->Play("Waiting", true);
    } else if (newState == MilestoneState::PartyCardUnlocked) {
        party->Play("Party", true);
    }
}

void CollectionMilestone::ProcessPombitCardUnavailableState() {
    CollectionMilestoneBase::ProcessPombitCardUnavailableState();
    NameLabel().Owner().SetActive(false);
    // Without a lock picture the panel stays hidden.
    lockPanel->SetActive(static_cast<bool>(lockIcon->sprite));
    ShowStars(0);
}

void CollectionMilestone::ProcessPombitCardUnlockedState() {
    CollectionMilestoneBase::ProcessPombitCardUnlockedState();
    NameLabel().Owner().SetActive(true);
    lockPanel->SetActive(false);
    ShowStars(rating);
}

void CollectionMilestone::ShowStars(int count) {
    for (const auto& star : stars) {
        // The count falls with each star: for 2 and three stars the tests see 2, 1 and 0, so two
        // stars light up. A count of 0 hides them all.
        star->SetActive(count-- > 0);
    }
}

void CollectionMilestone::ProcessButtonClickedEvent() {
    CollectionMilestoneBase::ProcessButtonClickedEvent();
    if (party->Owner().IsActive()) {
        LetPartyAnswer();
    }
    HintShown.Raise(*this);
}

void CollectionMilestone::LetPartyAnswer() {
    if (CurrentState() == MilestoneState::PartyCardUnavailable) {
        if (party->PlayOnce("WaitingTapped", "Waiting")) {
            Sound::PlaySound(Sound::PartySound::Horn, partySoundsPackData);
        }
        return;
    }
    // Confetti and cheering answer each tap, but the dance below begins only when PlayOnce reports
    // success.
    partyConfetti->Play();
    Sound::PlaySound(Sound::PartySound::Cheer, partySoundsPackData);
    if (party->PlayOnce("PartyTapped", "Party")) {
        // Searching from the parent reaches the cards beside this one too.
        for (auto* guest : GetTransform().Parent()->Owner().GetAllInChildren<CollectionMilestone>()) {
            guest->LetPombitDance();
        }
    }
}

}  // namespace HubArea
