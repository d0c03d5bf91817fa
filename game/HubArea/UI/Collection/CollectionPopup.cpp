/*
 * Switches between two pages, one for the player's area and one for all areas, and passes data and
 * updates on to both. OpenTab keeps one page on and the other off. The tab buttons stay hidden
 * until the opening animation is complete, and go again as soon as closing begins. The skins of
 * the other adults are prepared after opening and released after closing.
 */
#include "game/HubArea/UI/Collection/CollectionPopup.h"

#include "game/HubArea/Chars/SkinsLoader.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

void CollectionPopup::OnCreated() {
    PopupBase::OnCreated();
    // One handler serves both buttons. It captures isHubTab by value, so each button keeps its own
    // page.
    for (const bool isHubTab : {true, false}) {
        Shared::BaseUIButton& tab = isHubTab ? *hubCollectionButton : *fullCollectionButton;
        tab.Clicked.Subscribe(this, [this, isHubTab] {
            OpenTab(isHubTab);
            Sound::PlaySound(Sound::UISounds::Click, soundsPack);
        });
    }
}

void CollectionPopup::Init(Shared::CharsProgressionDataHolder& charsProgressData,
                           const engine::AssetRef<engine::Texture>& lockSprite) {
    // The area is read only here, so the first page stays with it until Init is called again. It
    // must have an entry in the characters map, which is dereferenced at once.
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    const Shared::CollectionMilestoneBase::SoundPacks sounds{characterSoundsPack, soundsPack};
    hubProgressionContext->Init(*charsProgressData.CharactersDataMap().At(area),
                                charsProgressData.MergeProgression(area), sounds, lockSprite);
    fullProgressionContext->Init(charsProgressData, sounds);
}

void CollectionPopup::UpdateCollectionMilestones() {
    hubProgressionContext->UpdateCollectionMilestones();
    fullProgressionContext->UpdateCollectionMilestones();
}

void CollectionPopup::UpdateTabButtonsBasedOnAspect(float aspect) {
    constexpr float NARROW_ASPECT = 1.45f;
    constexpr float SCALE_ON_NARROW_SCREENS = 0.95f;
    // An aspect of 1.33 gives a scale of 0.95, while 1.45 and above give 1.
    tabButtonsParent->SetScale(aspect < NARROW_ASPECT ? SCALE_ON_NARROW_SCREENS : 1);
}

void CollectionPopup::Open() {
    PopupBase::Open();
    ToggleCloseButton(true);
    SetTabsShown(false);
    // Each opening begins with the player's own area, whichever tab was left open.
    OpenTab(true);
}

void CollectionPopup::OnOpenAnimationCompleted() {
    SetTabsShown(true);
    hubCollectionButton->PlayAppearAnimation();
    fullCollectionButton->PlayAppearAnimation();
    SkinsLoader::PrepareOtherAdults();
}

void CollectionPopup::Close() {
    PopupBase::Close();
    ToggleCloseButton(false);
    SetTabsShown(false);
}

void CollectionPopup::OnCloseAnimationCompleted() {
    SkinsLoader::ReleaseOtherAdults();
}

void CollectionPopup::SetTabsShown(bool areShown) {
    hubCollectionButton->Owner().SetActive(areShown);
    fullCollectionButton->Owner().SetActive(areShown);
}

void CollectionPopup::OpenTab(bool isHubTab) {
    // The button of the open page takes no taps, so a page can't be opened over itself.
    hubCollectionButton->SetInteractable(!isHubTab);
    fullCollectionButton->SetInteractable(isHubTab);
    hubProgressionContext->Toggle(isHubTab);
    fullProgressionContext->Toggle(!isHubTab);
    // Follows the toggling, so that the page is switched on before its elements are animated.
    isHubTab ? hubProgressionContext->ScaleOutGridElements() : fullProgressionContext->ScaleOutGridElements();
}

}  // namespace HubArea
