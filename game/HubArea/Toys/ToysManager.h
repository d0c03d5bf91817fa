#pragma once

#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Data/ToyDataVariantHolder.h"
#include "game/HubArea/OccupiableObjectsManager.h"
#include "game/HubArea/Toys/GiftBox.h"
#include "game/HubArea/Toys/ToyBase.h"
#include "game/HubArea/Toys/ToyData.h"

namespace HubArea {
class PombitsManager;
}

namespace HubArea::Toys {

/// Owns the toys of an area and the gift boxes of those that the player does not have yet. It brings pets in
/// and out, turns taps into charge, and sends the toys' energy to the battery. The hub manager drives it.
class ToysManager : public OccupiableObjectsManager<ToyType, ToyBase, ToyData> {
public:
    void Init(GridSystem& grid, const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData,
              Effects::HubAreaEffectManager& effects, WorldFade& fade, PombitsManager& pombits,
              engine::AssetRef<Sound::HubSoundsPackData> hubSounds);
    void OnEnableManual(InputManager& inputManager) override;
    void OnDisableManual(InputManager& inputManager) override;
    /// When the content is there, before the pets.
    void InitializeToys(const ToyDataVariantHolder& prices);
    void UpdateManually();

    // ---- Pets

    /// Only when it may, and has not just left the toy.
    void BeginToyInteraction(CharControllerBase& pet, ToyBase& toy);
    /// False when the pet was in none of the toys.
    bool EndToyInteraction(CharControllerBase& pet, bool immediately);
    /// The fewer pets an area has, the more energy its toys give. For whenever their number has changed.
    void TrySetToysEnergyMultiplier();

    // ---- Gift boxes

    /// Those that are still closed.
    const std::vector<GiftBoxBase*>& Gifts() const { return giftBoxes; }
    /// Pays for the toy and puts it in the place of its box. False when the player can't.
    bool TryOpenGiftBox(GiftBox& box);
    /// When the player's materials have changed.
    void UpdateGiftBoxPriceTags();

    FIELDS(ToysManager, OccupiableObjectsManager, giftBoxPrefab)

private:
    void SpawnToy(const ToyData& data);
    void SpawnGiftBox(const ToyData& data, int price);

    void HandleGiftBoxTouchEvent(GiftBoxBase& box, engine::Vec3 touchPosition);
    void BeginGiftBoxInteraction(CharControllerBase& pet, GiftBoxBase& box);
    void OnCharDragStarted(CharControllerBase& pet) { EndToyInteraction(pet, false); }
    void HandleToyTouchEvent(OccupiableObject& object, engine::Vec3 touchPosition);
    void HandleTapOnOccupiedToy(ToyBase& toy);
    void SpawnEnergyTrail(ToyBase& toy);

    void ShowFade(ToyBase& toy, float alpha);
    void HideFade();
    void OnFadeHidden() { isFadeVisible = false; }

    engine::AssetRef<engine::Template> giftBoxPrefab;  // a GiftBox

    engine::AssetRef<EnergyAccumulationDataHolder> energyData;
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    engine::Ref<WorldFade> worldFade;
    engine::Ref<PombitsManager> pombitsManager;
    std::vector<GiftBoxBase*> giftBoxes;

    float energyUpdateDelay = 0;      // seconds since the battery was last told
    float energyTrailSpawnDelay = 0;  // seconds since trails last flew by themselves
    bool isFadeVisible = false;       // the world is dimmed for a toy
    float fadeTimer = 0;              // seconds since the last tap that dimmed it
};

}  // namespace HubArea::Toys
