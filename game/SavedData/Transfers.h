#pragma once

#include <string>

#include "game/Enums/EnumsFwd.h"
#include "game/SavedData/WaitingItems.h"

/// Everything that goes from one saved place to another, in the player's present area: deliveries, purchases
/// and trades. Each operation writes both sides before it returns, so a save holds both or neither, whenever
/// the game ends. Where one answers false it has changed nothing.
namespace SavedData {

/// A capsule sets off from the claw rewards box or the shop bag to a free spot of the house. The spot is
/// reserved and knows what will hatch there and when. False when the spot is not free or no such capsule
/// waits.
bool MoveToSpot(WaitingItems& from, PombitType capsule, int spotId, int hatchSeconds);
bool MoveToSpot(WaitingItems& from, const ClothingCapsuleReward& capsule, int spotId);

/// The same for what finds no free spot, and for food. A pet's capsule will hatch as long, once it has a
/// spot.
bool MoveToInventory(WaitingItems& from, PombitType capsule, int hatchSeconds);
bool MoveToInventory(WaitingItems& from, ClothingCapsuleReward capsule);
bool MoveToInventory(WaitingItems& from, FoodType food);

/// Brings the inventory's next capsule, clothes first, to a free spot, which then tells what it holds. False
/// when the spot is not free or the inventory is empty.
bool MoveFromInventoryToSpot(int spotId);

/// The player receives all coins, or all materials, of the claw rewards box.
void ReceiveCoins();
void ReceiveMaterials();

/// Takes the coins and puts the goods into the shop bag. False when there are too few coins.
bool Buy(PombitType capsule, int price);
bool Buy(FoodType food, int price);
/// Takes the materials and unlocks the toy. False when there are too few.
bool Buy(ToyType toy, int price);
/// Into the wardrobe.
bool BuyCloth(const std::string& clothId, int price);

/// Takes the food that the offer of this slot costs, and the offer, and puts the capsule into the shop bag.
/// False when there is no offer or too little food.
bool Trade(int slotId);

}  // namespace SavedData
