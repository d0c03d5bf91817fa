#include "game/HubArea/UI/Collection/CollectionMilestone.h"

#include "engine/tweens/Swings.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using Shared::MilestoneState;

void CollectionMilestone::InitAsPartyCard(const engine::AssetRef<engine::Texture>& backgroundSprite,
                                          const SoundPacks& packs) {
    InitCard(backgroundSprite, packs);
    Pombit().Owner().SetActive(false);
    NameLabel().Owner().SetActive(false);
    lockPanel->SetActive(false);
    partyMark->Owner().SetActive(true);
    UnavailableMark().SetActive(false);  // that of a pet
    ShowStars(0);
}

void CollectionMilestone::ProcessState(MilestoneState newState) {
    CollectionMilestoneBase::ProcessState(newState);
    if (newState == MilestoneState::PartyCardUnavailable || newState == MilestoneState::PartyCardUnlocked) {
        ShowPartyCard(newState == MilestoneState::PartyCardUnlocked);
    }
}

void CollectionMilestone::ShowPartyCard(bool isUnlocked) {
    partyMark->color = isUnlocked ? engine::WHITE : unavailablePartyColor;
    partyQuestion->SetActive(!isUnlocked);
}

void CollectionMilestone::ProcessPombitCardUnavailableState() {
    CollectionMilestoneBase::ProcessPombitCardUnavailableState();
    NameLabel().Owner().SetActive(false);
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
        star->SetActive(count-- > 0);
    }
}

void CollectionMilestone::ProcessButtonClickedEvent() {
    CollectionMilestoneBase::ProcessButtonClickedEvent();
    if (partyMark->Owner().IsActive()) {
        CelebrateParty();
    }
    HintShown.Raise(*this);
}

void CollectionMilestone::CelebrateParty() {
    constexpr engine::Vec3 PUNCH{0.14f, 0.14f, 0};
    constexpr float TIME = 0.7f;
    constexpr engine::Swing SWING{5, 0.6f};
    engine::RectTransform& cake = partyMark->GetRect();
    cake.KillTweens();
    cake.SetScale(1);
    engine::PunchScale(cake, PUNCH, TIME, SWING);
    if (CurrentState() == MilestoneState::PartyCardUnlocked) {
        partyConfetti->Play();
        Sound::PlaySound(Sound::PartySound::Cheer, partySoundsPackData);
        for (auto* guest : GetTransform().Parent()->Owner().GetAllInChildren<CollectionMilestone>()) {
            guest->LetPombitDance();
        }
    }
}

}  // namespace HubArea
