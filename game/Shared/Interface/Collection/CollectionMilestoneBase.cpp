#include "game/Shared/Interface/Collection/CollectionMilestoneBase.h"

#include "engine/tweens/Swings.h"
#include "game/Shared/Interface/PetPictures.h"
#include "game/Sound/Sounds.h"

namespace Shared {

void CollectionMilestoneBase::OnCreated() {
    button->Clicked.Subscribe(this, &CollectionMilestoneBase::ProcessButtonClickedEvent);
}

void CollectionMilestoneBase::InitAsPombitCard(PombitType type, const std::string& name,
                                               const engine::AssetRef<engine::Texture>& backgroundSprite,
                                               const SoundPacks& packs, std::optional<HubAreaType> area) {
    InitCard(backgroundSprite, packs);
    pombitType = type;
    nameLabel->SetText(name);
    DressPet(*pombit, type, area);
}

void CollectionMilestoneBase::InitCard(const engine::AssetRef<engine::Texture>& backgroundSprite,
                                       const SoundPacks& packs) {
    background->sprite = backgroundSprite;
    sounds = packs;
}

void CollectionMilestoneBase::UpdateState(MilestoneState newState) {
    if (state != newState) {
        state = newState;
        ProcessState(newState);
    }
}

void CollectionMilestoneBase::ProcessState(MilestoneState newState) {
    if (newState == MilestoneState::PombitCardUnlocked) {
        ProcessPombitCardUnlockedState();
    } else if (newState == MilestoneState::PombitCardUnavailable) {
        ProcessPombitCardUnavailableState();
    }
}

void CollectionMilestoneBase::ProcessPombitCardUnavailableState() {
    pombit->fill = unavailableColor;
    pombit->Animations().ClearAll();
    pombit->GetSkeleton().Reset();
    unavailableMark->SetActive(true);
}

void CollectionMilestoneBase::ProcessPombitCardUnlockedState() {
    pombit->fill = engine::CLEAR;
    PlayIdle(*pombit);
    unavailableMark->SetActive(false);
}

void CollectionMilestoneBase::ProcessButtonClickedEvent() {
    LetPombitDance();
    if (state == MilestoneState::PombitCardUnlocked) {
        Sound::PlaySound(Sound::CharacterSounds::AdultHappy, sounds.characters);
    } else if (state == MilestoneState::PombitCardUnavailable) {
        LetShadowGiggle();
    }
    Sound::PlaySound(Sound::UISounds::Click, sounds.interface);
}

void CollectionMilestoneBase::LetShadowGiggle() {
    constexpr engine::Vec3 STRENGTH{0, 0, 9};
    constexpr float TIME = 0.6f;
    engine::RectTransform& shadow = pombit->GetRect();
    shadow.KillTweens();
    shadow.SetLocalEuler({0, 0, 0});  // it may have been shaking
    engine::ShakeRotation(shadow, STRENGTH, TIME);
}

void CollectionMilestoneBase::LetPombitDance() {
    if (state == MilestoneState::PombitCardUnlocked) {
        pombit->Play(Utils::GetRandomItem(danceAnimations));
        pombit->Animations().Queue(0, pombit->Data()->FindAnimation("Idle"), true);
    }
}

}  // namespace Shared
