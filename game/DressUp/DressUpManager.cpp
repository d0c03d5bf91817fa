/*
 * Takes the dress-up room from its loaded bundles to the next scene. Taps on the shelf change the
 * outfit in characterController, and UpdateClothButtons then brings the shelf in line with it.
 * Both ways out meet in Leave, whose routine ends by loading a scene. Saving the outfit and
 * unloading the background wait for the LoadingScreenShown event.
 */
#include "game/DressUp/DressUpManager.h"

#include "engine/app/Application.h"
#include "engine/interface/TapSeries.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/EnumConverter.h"
#include "game/Utils/TempDataManager.h"

namespace DressUp {

using SavedData::SavedDataManager;
using Shared::Scene;

namespace {

Enums::HubAreaType CurrentArea() {
    return SavedDataManager::Instance().PlayerData().CurrentArea();
}

}  // namespace

// ---- Wiring

void DressUpManager::OnCreated() {
    SceneHandlerBase::OnCreated();
    uiManager->Init();
    GetSceneLoader().LoadingScreenShown.Subscribe(this, &DressUpManager::UnloadAssetsAndSaveData);
    // Many children stop playing here, by the phone's own button. It may end the game without another word.
    engine::Application::Paused().Subscribe(this, [this](bool isPaused) {
        // A pause may come before the bundles are loaded. SaveClothes checks for that and then
        // does nothing.
        if (isPaused) {
            characterController->SaveClothes();
        }
    });
    engine::Application::Quitting().Subscribe(this, [this] { characterController->SaveClothes(); });
}

void DressUpManager::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    subscriptions.Add(uiManager->ClothButtonClicked, this, &DressUpManager::HandleClothButtonClickEvent);
    subscriptions.Add(uiManager->SaveButtonClicked, this, &DressUpManager::LoadHubScene);
    subscriptions.Add(uiManager->ClearButtonClicked, this, &DressUpManager::RemoveAllCharacterClothes);
    subscriptions.Add(uiManager->ClothesHintConfirmed(), this, &DressUpManager::LoadClawGame);
    subscriptions.Add(cameraController->ZoomOutAnimCompleted, this, [this] { uiManager->ShowUI(); });
}

// ---- The room

void DressUpManager::OnBundlesLoaded() {
    // Creates the outfit that UpdateClothButtons reads, so it must come first. In that first
    // update shownClothes is still empty, and no cloth is taken back to the shelf.
    Initialize();
    UpdateClothButtons();
    Utils::TempDataManager::Instance().hasReturnedFromClawGame = false;
    const bool isHiding = Shared::TransitionController::Instance().TryHideLoadingScreen(
        0, {this, &DressUpManager::StartActivity});
    // The activity is handed over as a callback of the hiding. When nothing is being hidden, it
    // has to be started here.
    if (!isHiding) {
        StartActivity();
    }
}

void DressUpManager::Initialize() {
    auto& chosen = Utils::TempDataManager::Instance().selectedActivityCharacter;
    if (!chosen) {
        throw std::runtime_error("No pet was chosen for the dress-up room");
    }
    // A reference and no copy: a skinId that is given below stays with the chosen pet in
    // TempDataManager.
    Utils::CharacterMetadata& pet = *chosen;
    // A pet without a skinId has no clothes saved yet. It gets a new set here, because
    // CharacterController::Init expects one to exist.
    if (pet.skinId.empty()) {
        pet.skinId =
            SavedDataManager::Instance().DressUpData().AddNewClothSet(pet.pombitType, pet.characterType);
    }
    backgroundController->Init(CurrentArea());
    skinsLoader->Initialize();
    cameraController->Init();
    characterController->Init(pet, *cameraController, effectsSoundsPackData);
    // Outfit() can be used only after characterController->Init, so the panel comes last.
    uiManager->InitClothesPanel(clothCategoryRelationsData, clothPricingData, characterController->Outfit(),
                                pet.characterType);
}

void DressUpManager::StartActivity() {
    constexpr int MUSIC_TRACK = 0;
    Sound::SoundManager::Instance().FadeInSfx();
    // An area without an entry starts no music here, but the pet still makes its entrance.
    if (const auto* soundtrack = scenesSoundtrackData.Find(CurrentArea())) {
        Sound::PlayBackgroundTracks(*soundtrack, MUSIC_TRACK);
    }
    characterController->MainAnimator().TryPlayCharEnterAnimation();
}

// ---- Clothes

void DressUpManager::HandleClothButtonClickEvent(ClothButton& button) {
    switch (button.State()) {
        case ClothButtonState::Locked:
            button.PlayShyAnimation();
            // Confirming the hint leads to the claw game. Without regular energy the tap ends with
            // the shy animation.
            if (SavedDataManager::Instance().HubData().energy.HasRegularEnergy()) {
                uiManager->TryOpenClothHintPopup(button.Cloth());
            }
            break;
        case ClothButtonState::OutOfStock:
            BuyCloth(button);
            break;
        case ClothButtonState::Equipped:
            characterController->RemoveCloth(button.Cloth().type);
            characterController->MainAnimator().PlayIdleAnimation();
            UpdateClothButtons();
            break;
        case ClothButtonState::Available:
            EquipCloth(button.Cloth());
            break;
    }
}

void DressUpManager::BuyCloth(ClothButton& button) {
    const engine::AssetRef<ClothData> cloth = button.SharedCloth();  // the buttons are about to change
    // The function of SavedData, not this method, which would hide it without the qualifier. When
    // it refuses, neither the outfit nor the shelf has been touched.
    if (!SavedData::BuyCloth(cloth->itemName, button.Price())) {
        button.PlayRefusal();
        uiManager->Bars().PlayCoinsShortageAnimation();
        return;
    }
    // After this the button may stand for another cloth, so the lines below use only the reference
    // that was taken at the start.
    uiManager->ReloadClothButtons();
    engine::TapSeries::Answer({});  // another cloth has come under the finger
    EquipCloth(*cloth);
    uiManager->Bars().UpdateAndShowBar(Shared::BarTypes::Coins,
                                       SavedDataManager::Instance().PlayerData().Coins(), true);
}

void DressUpManager::EquipCloth(const ClothData& cloth) {
    characterController->AddCloth(cloth);
    // The reaction must follow AddCloth, which sets an empty animation and would wipe out one
    // begun earlier. A type without a category gets no reaction.
    if (const auto category = clothCategoryRelationsData->GetCategory(cloth.type)) {
        characterController->MainAnimator().PlayCharReactAnimation(cloth, *category);
    }
    UpdateClothButtons();
}

void DressUpManager::RemoveAllCharacterClothes() {
    characterController->RemoveAllClothes();
    UpdateClothButtons();
}

void DressUpManager::UpdateClothButtons() {
    uiManager->UpdateClothButtons();
    const EquipedClothes& worn = characterController->Outfit().SelectedClothes();
    // The exchange stores what is worn now and hands back what was worn at the last update, so the
    // loop runs over the old clothes while worn holds the new ones.
    for (const auto& [type, name] : std::exchange(shownClothes, worn)) {
        const std::string* now = worn.Find(type);
        const auto cloth = SkinManagement::ClothesDataContainer::Current().GetItemData(type, name);
        const auto category = clothCategoryRelationsData->GetCategory(type);
        // If hat A gave way to hat B, now points to B, the names differ and A is taken back. A
        // type that is no longer worn gives null and is taken back too, while an unchanged cloth
        // is left alone. Names without data or category are passed over.
        if (cloth && category && (!now || *now != name)) {
            uiManager->TakeBack(*cloth, *category, characterController->MainAnimator().PlaceOf(*category));
        }
    }
}

// ---- Leaving

void DressUpManager::HandleBackButtonClick() {
    if (uiManager->Buttons().IsPressingAnyButton()) {
        return;
    }
    // Open popups take the first press. Only a press that finds none open leaves the room.
    if (uiManager->Popups().IsAnyPopupOpen()) {
        uiManager->Popups().CloseAllPopups(true);
    } else {
        LoadHubScene();
    }
}

void DressUpManager::LoadHubScene() {
    Leave(Utils::SceneFromHub(CurrentArea()));
}

void DressUpManager::LoadClawGame() {
    Utils::TempDataManager::Instance().hasActivatedClothesHintPopup = true;
    Leave(Scene::ClawMinigame);
}

void DressUpManager::Leave(Scene scene) {
    // The routine waits 1.8 seconds before it loads. Whatever is asked for in that time finds it
    // running and is dropped, so the first scene wins.
    if (!leaving.IsRunning()) {
        leaving = StartRoutine(StartLoadingScene(scene));
    }
}

engine::Routine DressUpManager::StartLoadingScene(Scene scene) {
    constexpr float WAIT_FOR_SCENE_LOAD = 1.8f;
    uiManager->HideUI();
    completeFX->Play();
    characterController->MainAnimator().PlayCharExitAnimation(FindFarewell());
    co_yield engine::Seconds(WAIT_FOR_SCENE_LOAD);
    GetSceneLoader().LoadScene(scene, true);
}

std::string DressUpManager::FindFarewell() const {
    const EquipedClothes& worn = characterController->Outfit().SelectedClothes();
    if (worn.IsEmpty()) {
        return "";
    }
    // std::prev needs at least one entry, which the check above ensures.
    const auto& [type, name] = *std::prev(worn.end());
    const auto cloth = SkinManagement::ClothesDataContainer::Current().GetItemData(type, name);
    if (cloth && !cloth->farewell.empty()) {
        return cloth->farewell;
    }
    // A cloth without a farewell of its own takes that of its category: Hat gives "FarewellInHat".
    // Without a category the text is empty, as it is for a pet that wears nothing.
    const auto category = clothCategoryRelationsData->GetCategory(type);
    return category ? "FarewellIn" + engine::NameOf(*category) : "";
}

// Runs whichever scene comes next, since it hangs on the loading screen and not on the way out
// that was taken.
void DressUpManager::UnloadAssetsAndSaveData() {
    characterController->SaveOutfit();
    backgroundController->UnloadBackground();
    uiManager->ClearClothesPanelData();
    Utils::TempDataManager::Instance().hasReturnedFromDressUp = true;
}

}  // namespace DressUp
