#pragma once

#include "engine/base/Subscriptions.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Data/FoodItemsData.h"
#include "game/HubArea/Energy/EnergyUpdateHandler.h"
#include "game/HubArea/Food/FoodItem.h"
#include "game/HubArea/Food/SeatSpot.h"
#include "game/SavedData/InventoryData.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea {

/// Feeds the pets of an area. The counter shows the food that the player has; it is dragged onto pets, or
/// eaten by those that sit down. Each piece charges the battery. Without food, blinds cover the counter. The
/// manager of the hub's objects owns it.
class FeedingStation : public InteractableWorldObject {
public:
    engine::Event<void(FoodType)> FoodEaten;  // before its energy goes into the battery
    engine::Event<void()> CharAte;            // on a seat

    void Init(engine::AssetRef<FoodItemsData> foods, Effects::HubAreaEffectManager& effects,
              EnergyUpdateHandler& energyHandler, engine::AssetRef<Sound::HubSoundsPackData> newHubSounds);
    void OnEnableManual();
    void OnDisableManual() { subscriptions.End(); }

    /// When food has come or gone by another way than through here.
    void UpdateFoodItems();

    /// The player brings a pet: it sits down, or eats where it is when all seats are taken.
    void OccupyStation(CharControllerBase& pet);
    bool CanManuallyOccupyAnySeat() const;
    /// Pets that come by themselves leave the last pieces to the player.
    bool CanAutoOccupyAnySeat() const;
    bool isAutoSeatOccupancyEnabled = true;

    // ---- Food in the player's hand

    void OnFoodDragStart(FoodItem& item);
    void OnFoodDrag(FoodItem& item, engine::Vec2 fingerPosition);
    void OnFoodDragStop(FoodItem& item);
    void OnFoodOverlapWithCharStart(FoodItem& item, CharControllerBase& pet);
    void OnFoodOverlapWithCharEnd(FoodItem& item, CharControllerBase& pet);
    void OnFoodEndDragOnChar(FoodItem& item, CharControllerBase& pet);

    /// "Here is the food!"
    void ShowStationHint();

    const std::vector<engine::Ref<SeatSpot>>& Seats() const { return seats; }
    const std::vector<engine::Ref<FoodItem>>& FoodItems() const { return foodItems; }

    float ScaleOnTouch() const override { return 1.15f; }
    void OnTouchEnd() override;

    FIELDS(FeedingStation, InteractableWorldObject, foodItems, seats, blinds, blindsHidePoint, sleeper,
           characterSoundsPack)

private:
    void OnScaleDownAnimationComplete() override;

    /// A pet in reach that can't eat now, if there is none that can.
    CharControllerBase* FindRefuser(engine::Vec3 position) const;
    /// It hops towards whoever can eat it, or else the player.
    static void LetCall(FoodItem& item);
    /// The food that one pet heads back shows which one would like it.
    static void SendToEater(FoodItem& item, engine::Vec3 droppedAt, const CharControllerBase& refuser);
    /// The nearest pet that can eat now.
    static CharControllerBase* FindEater(engine::Vec3 place);
    /// The next piece takes the place of one that was eaten.
    void TryReinitializeFoodItem(FoodItem& item);
    std::optional<FoodType> DrawWaitingFood();
    /// Takes the piece out of what the player has, and charges the battery.
    void Consume(FoodItem& item, const CharControllerBase& pet);

    void HandleOccupiedSeat(SeatSpot& seat, CharControllerBase& pet);

    /// Opens or covers the counter.
    void UpdateState();
    void AnimateBlinds(engine::Vec3 from, engine::Vec3 to);

    std::vector<engine::Ref<FoodItem>> foodItems;  // the places on the counter
    std::vector<engine::Ref<SeatSpot>> seats;
    engine::Ref<engine::SpriteRenderer> blinds;      // they begin closed
    engine::Ref<engine::Transform> blindsHidePoint;  // where they are when it is open
    engine::Ref<engine::SkeletonRenderer> sleeper;   // what goes on at the station, and its answer to taps

    engine::AssetRef<Sound::CharacterSoundsPackData> characterSoundsPack;

    engine::AssetRef<FoodItemsData> foodItemsData;
    engine::AssetRef<Sound::HubSoundsPackData> hubSounds;
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    engine::Ref<EnergyUpdateHandler> energyUpdateHandler;

    engine::Subscriptions subscriptions;
    engine::Ref<CharControllerBase> eater;         // opens its mouth for what the player holds
    std::vector<SavedData::FoodData> waitingFood;  // what has no place on the counter yet
    engine::Vec3 initialBlindsPosition{0};
    bool isOpen = false;
};

}  // namespace HubArea
