/*
 * Puts a pet on a card and keeps its looks and its answer to a tap in step with the card's state.
 * UpdateState hands a change on to ProcessState, which dresses the card as collected or missing,
 * and a tap reads the same state to choose between the pet's answer and the peeping shadow. Until
 * UpdateState was called there is no state, and a tap on a pet card brings only the click sound.
 */
#include "game/Shared/Interface/Collection/CollectionMilestoneBase.h"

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
    // An empty state differs from every value, so the first call gets through whatever it brings;
    // a repeated one does not restart the idle animation.
    if (state != newState) {
        state = newState;
        ProcessState(newState);
    }
}

// The two party states change nothing here; a card that uses them overrides this.
void CollectionMilestoneBase::ProcessState(MilestoneState newState) {
    if (newState == MilestoneState::PombitCardUnlocked) {
        ProcessPombitCardUnlockedState();
    } else if (newState == MilestoneState::PombitCardUnavailable) {
        ProcessPombitCardUnavailableState();
    }
}

void CollectionMilestoneBase::ProcessPombitCardUnavailableState() {
    pombit->fill = unavailableColor;
    // The animations go first, or they would move the skeleton again after its reset.
    pombit->Animations().ClearAll();
    pombit->GetSkeleton().Reset();
    UnavailableMark().SetActive(true);
}

void CollectionMilestoneBase::ProcessPombitCardUnlockedState() {
    pombit->fill = engine::CLEAR;
    PlayIdle(*pombit);
    UnavailableMark().SetActive(false);
}

void CollectionMilestoneBase::ProcessButtonClickedEvent() {
    if (state == MilestoneState::PombitCardUnlocked) {
        LetPombitAnswer();
        Sound::PlaySound(Sound::CharacterSounds::AdultHappy, sounds.characters);
    } else if (state == MilestoneState::PombitCardUnavailable) {
        LetShadowPeep();
    }
    Sound::PlaySound(Sound::UISounds::Click, sounds.interface);
}

void CollectionMilestoneBase::LetPombitAnswer() {
    const std::string* answer = answers.Find(pombitType);
    if (!answer) {
        LetPombitDance();
    } else if (pombit->PlayOnce(*answer, "Idle") && things->Data()->FindAnimation(*answer)) {
        things->Play(*answer);
    }
}

void CollectionMilestoneBase::LetShadowPeep() {
    constexpr float MIX_TIME = 0.15f;
    // The shadow follows only when its mark has started. The empty animation queued behind the
    // peep then brings it back to stillness within MIX_TIME.
    if (unavailableMark->PlayOnce(peepAnimation, "Idle")) {
        pombit->Play(peepAnimation);
        pombit->Animations().QueueEmpty(0, MIX_TIME);
    }
}

void CollectionMilestoneBase::LetPombitDance() {
    if (state == MilestoneState::PombitCardUnlocked) {
        // Nothing is played on the things during a dance, so what is left of an earlier answer is
        // taken off them without a mix.
        things->Animations().SetEmpty(0, 0);
        pombit->PlayAnew(Utils::GetRandomItem(danceAnimations), "Idle");
    }
}

}  // namespace Shared
