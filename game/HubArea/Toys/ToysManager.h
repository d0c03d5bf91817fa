#pragma once

#include "game/HubArea/Data/ToyDataVariantHolder.h"
#include "game/HubArea/Toys/GiftBoxes.h"
#include "game/HubArea/Toys/OccupiableObjectsManager.h"
#include "game/HubArea/Toys/ToySpotlight.h"
#include "game/HubArea/Toys/ToysEnergy.h"
#include "game/Utils/CharacterMetadata.h"

namespace HubArea::Toys {

/// Owns the toys of an area and the gift boxes of those that the player does not have yet. It brings pets in
/// and out and turns taps into charge. The hub manager drives it.
class ToysManager : public OccupiableObjectsManager<ToyType, ToyBase, ToyData> {
public:
    engine::Event<void()> PetEntered;  // any toy, brought by the player or by a lesson
    engine::Event<void(ToyBase&)> PetLeft;
    engine::Event<void()> ToyInteracted;  // a pet has left by itself or by the player, or its toy was tapped
    engine::Event<void()> ToyUnlocked;
    /// A pet is in a wardrobe, which stands there, and wants to be dressed.
    engine::Event<void(const Utils::CharacterMetadata& pet, engine::Vec3 wardrobe)>
        WardrobeInteractionStarted;

    void Init(GridSystem& grid, const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData,
              Effects::HubAreaEffectManager& effects, WorldFade& fade, PombitsManager& pombits,
              engine::AssetRef<Sound::HubSoundsPackData> hubSounds);
    void OnEnableManual(InputManager& inputManager) override;
    void OnDisableManual() override;
    /// When the content is there, before the pets.
    void InitializeToys(const ToyDataVariantHolder& prices);
    void UpdateManually();
    void LateUpdateManually();

    // ---- Pets

    /// Only when it may, and has not just left the toy.
    void BeginToyInteraction(CharControllerBase& pet, ToyBase& toy);
    /// The same, but nobody is told. False when the toy does not take the pet.
    bool TrySeat(CharControllerBase& pet, ToyBase& toy);
    /// False when the pet was in none of the toys.
    bool EndToyInteraction(CharControllerBase& pet, bool immediately);
    /// The player finds the best pets at play, as many as it takes to fill the battery, unless there is
    /// something better to do with them.
    void TryFillToysWithChars();
    /// The fewer pets an area has, the more energy its toys give. For whenever their number has changed.
    void TrySetToysEnergyMultiplier();
    /// Whether trails fly to the battery by themselves. Not while the pets celebrate.
    void ToggleEnergyTrails(bool isOn) { energy->ToggleTrails(isOn); }
    /// Whether toys can be touched.
    void ToggleToyColliders(bool areOn);

    // ---- Gift boxes

    GiftBoxes& Gifts() { return *giftBoxes; }
    /// Pays for the toy and puts it in the place of its box. False when the player can't.
    bool TryOpenGiftBox(GiftBox& box);

    FIELDS(ToysManager, OccupiableObjectsManager, giftBoxPrefab, toyEffectsData)

protected:
    /// A toy has been placed. Areas with toys that need more than the others prepare them here.
    virtual void InitializeSpawnedToy(ToyBase& toy);

private:
    ToyBase& SpawnToy(const ToyData& data);
    void OnCharDragStarted(CharControllerBase& pet) { EndToyInteraction(pet, false); }
    void HandleToyTouchEvent(OccupiableObject& object, engine::Vec3 touchPosition);
    void HandleTapOnOccupiedToy(ToyBase& toy);
    void PlayInteractionEffect(ToyBase& toy);
    void UpdateMusicLevel();
    void SetMusicLevel(float level);

    void ShowDropHints(CharControllerBase& pet);
    void HideDropHints(CharControllerBase& pet);

    engine::AssetRef<engine::Template> giftBoxPrefab;  // a GiftBox
    engine::AssetRef<ToyEffectsData> toyEffectsData;   // what taps on most toys bring up

    engine::AssetRef<EnergyAccumulationDataHolder> energyData;
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    engine::Ref<PombitsManager> pombitsManager;
    std::optional<GiftBoxes> giftBoxes;  // from Init on, like the next two
    std::optional<ToysEnergy> energy;
    std::optional<ToySpotlight> spotlight;
    float musicLevel = 1;  // how loud the toys let the area's music be
};

}  // namespace HubArea::Toys
