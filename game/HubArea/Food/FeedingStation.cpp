/*
 * Runs the counter where pets are fed. UpdateFoodItems loads the saved food and deals it out to
 * the places on the counter, and UpdateState opens or closes the blinds to match. A piece is eaten
 * in one of two ways: dropped on a pet, through OnFoodEndDragOnChar, or by a pet that takes a
 * seat, through HandleOccupiedSeat. Both end in Consume, which books the piece, pays energy and
 * refills its place. Init has to come first, for the data and the closed position of the blinds.
 */
#include "game/HubArea/Food/FeedingStation.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/tweens/Swings.h"
#include "game/Enums/FoodType.h"
#include "game/HubArea/Chars/OccupiableObjectsHelper.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"
#include "game/HubArea/Input/FoodDragModule.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using SavedData::SavedDataManager;

namespace {

bool IsShown(const engine::Ref<FoodItem>& item) {
    return item->Owner().IsActive();
}

bool IsReady(const engine::Ref<FoodItem>& item) {
    return item->IsReady();
}

void Crave(const CharControllerBase& pet) {
    constexpr float MIX_DURATION = 0.15f;
    // Asked again here, because this runs some time after the pet was chosen and it may have
    // become busy.
    if (pet.CanBeFed()) {
        pet.Animator().TryPlayEmotion("Craves", MIX_DURATION);
    }
}

}  // namespace

void FeedingStation::Init(engine::AssetRef<FoodItemsData> foods, Effects::HubAreaEffectManager& effects,
                          EnergyUpdateHandler& energyHandler,
                          engine::AssetRef<Sound::HubSoundsPackData> newHubSounds) {
    // This is the closed position. It must be noted before UpdateFoodItems below, which may
    // already start to move the blinds.
    initialBlindsPosition = blinds->GetTransform().Position();
    foodItemsData = std::move(foods);
    fxManager = effects;
    energyUpdateHandler = energyHandler;
    hubSounds = std::move(newHubSounds);
    for (const auto& seat : seats) {
        // The seats ask these two whenever they need to know, so the answers follow the food on
        // the counter.
        seat->SetData({this, [this] { return CanManuallyOccupyAnySeat(); }},
                      {this, [this] { return CanAutoOccupyAnySeat(); }}, characterSoundsPack);
    }
    UpdateFoodItems();
}

void FeedingStation::OnEnableManual() {
    for (const auto& seat : seats) {
        subscriptions.Add(seat->Occupied, this, &FeedingStation::HandleOccupiedSeat);
        // The station may have stayed open only for this pet, so it looks again whether to close.
        subscriptions.Add(seat->Unoccupied, this, &FeedingStation::UpdateState);
    }
}

// ---- The counter

void FeedingStation::UpdateFoodItems() {
    // What is not on the counter yet. Drawing a piece lowers these amounts, while the saved
    // inventory goes down only in Consume.
    waitingFood = SavedDataManager::Instance().HubData().food.GetInventoryFoods();
    std::erase_if(waitingFood, [&](const SavedData::FoodData& food) {
        const bool isKnown = foodItemsData->foodMap.Contains(food.type);
        if (!isKnown) {
            engine::LogError("There is no such food: {}", engine::NameOf(food.type));
        }
        return !isKnown;
    });
    for (const auto& item : foodItems) {
        TryReinitializeFoodItem(*item);
    }
    UpdateState();
}

void FeedingStation::TryReinitializeFoodItem(FoodItem& item) {
    if (const std::optional<FoodType> food = DrawWaitingFood()) {
        item.Init(*food);
    } else {
        item.Disable();
    }
}

// Each piece has the same chance.
std::optional<FoodType> FeedingStation::DrawWaitingFood() {
    int pieces = 0;
    for (const SavedData::FoodData& food : waitingFood) {
        pieces += food.amount;
    }
    // Amounts of 2 and 3 make 5 pieces. A draw of 3 passes the first food, leaves 1 and takes the
    // second. An entry at 0 never matches, so with nothing left the result is empty.
    int drawn = engine::Random::Below(pieces);
    for (SavedData::FoodData& food : waitingFood) {
        if (drawn < food.amount) {
            --food.amount;
            return food.type;
        }
        drawn -= food.amount;
    }
    return std::nullopt;
}

void FeedingStation::UpdateState() {
    const bool hasFood = std::ranges::any_of(foodItems, IsShown);
    const auto isTaken = [](const engine::Ref<SeatSpot>& seat) { return seat->IsOccupied(); };
    // An open station stays open while there is food or a pet in a seat, so the last eater can
    // finish. A closed one opens as soon as there is food.
    if (isOpen ? hasFood || std::ranges::any_of(seats, isTaken) : !hasFood) {
        return;
    }
    isOpen = !isOpen;
    const engine::Vec3 hidden = blindsHidePoint->Position();
    AnimateBlinds(isOpen ? initialBlindsPosition : hidden, isOpen ? hidden : initialBlindsPosition);
    for (const auto& seat : seats) {
        seat->ToggleVisibility(isOpen);
    }
}

void FeedingStation::AnimateBlinds(engine::Vec3 from, engine::Vec3 to) {
    constexpr float BLINDS_MOVE_TIME = 0.9f;
    sleeper->Animations().ClearAll();
    sleeper->GetSkeleton().Reset();
    // A movement still under way is dropped and the blinds jump to the start of the new one, so
    // two tweens never fight over them.
    blinds->GetTransform().KillTweens();
    blinds->GetTransform().SetPosition(from);
    blinds->GetTransform()
        .TweenPosition(to, BLINDS_MOVE_TIME)
        .SetEase(engine::Ease::OutSine)
        .OnComplete(this, [this] {
            // Reads isOpen when the blinds arrive, not when they set off.
            if (const auto track = sleeper->Play(isOpen ? "Open" : "Asleep", true)) {
                track->BeginAnywhere();  // or each visit would begin with the same joke
            }
        });
}

// ---- Food in the player's hand

void FeedingStation::OnFoodDragStart(FoodItem& item) {
    Sound::PlaySound(Sound::HubSound::Tap, hubSounds, item.GetCenterPosition(), 1);
    item.ResetPosition();
    for (const auto& other : foodItems) {
        if (other != &item && other->IsReady()) {
            other->PlayShakeAnimation();
        }
    }
}

void FeedingStation::OnFoodDrag(FoodItem& item, engine::Vec2 fingerPosition) {
    constexpr float POS_Y_ON_DRAG = 1;
    constexpr float DEPTH_OFFSET_ON_DRAG = 0.25f;  // brings it before the pets
    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Vec3 place = item.GetTransform().Position();
    // The depth of a point at height 1 above the item's present spot. The finger gives the other
    // two coordinates, so the food stays under it on the screen.
    const float depth = camera.WorldToScreen({place.x, POS_Y_ON_DRAG, place.z}).z;
    const engine::Vec3 position = camera.ScreenToWorld({fingerPosition, depth - DEPTH_OFFSET_ON_DRAG});
    // The flag is false while the food is held over a pet that cannot be fed.
    item.DragTo(position, !FindRefuser(position));
}

void FeedingStation::OnFoodOverlapWithCharStart(FoodItem&, CharControllerBase& pet) {
    eater = pet;
    pet.OnFoodHoverBegin();
}

void FeedingStation::OnFoodOverlapWithCharEnd(FoodItem&, CharControllerBase& pet) {
    eater = nullptr;
    pet.OnFoodHoverEnd();
}

CharControllerBase* FeedingStation::FindRefuser(engine::Vec3 position) const {
    constexpr float LENGTH = 100;
    // A pet that the food already overlaps goes first, so a busy neighbour behind it does not
    // refuse.
    if (eater) {
        return nullptr;
    }
    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Vec2 finger(camera.WorldToScreen(position));
    const auto isBusy = [](const engine::Collider& each) {
        const auto* pet = each.Get<CharControllerBase>();
        return pet && !pet->CanBeFed();
    };
    // Tries one ray after another around the finger, with offsets in shares of the screen's
    // height. The first hit wins, so the order of REACH matters.
    for (const engine::Vec2 way : FoodDragModule::REACH) {
        if (const engine::ColliderHit hit =
                engine::Colliders::FindNearest(camera.ScreenRay(finger + way * camera.PixelSize().y), LENGTH,
                                               TouchTags::CHARACTER, isBusy)) {
            return hit.collider->Get<CharControllerBase>();
        }
    }
    return nullptr;
}

void FeedingStation::OnFoodDragStop(FoodItem& item) {
    // This and the place of the drop have to be read before the item returns, which changes both.
    const bool isTapped = item.IsHeldOverPlace();
    const engine::Vec3 droppedAt = item.GetTransform().Position();
    item.ReturnToInitialPosition();
    if (isTapped) {
        LetCall(item);
    } else if (CharControllerBase* pet = FindRefuser(droppedAt)) {
        SendToEater(item, droppedAt, *pet);
        pet->HeadBack();
    }
    // Cleared last, since FindRefuser above still reads it.
    eater = nullptr;
}

void FeedingStation::LetCall(FoodItem& item) {
    constexpr engine::Vec3 TO_PLAYER{0, 0, -1};
    const engine::Vec3 place = item.GetTransform().Position();
    const CharControllerBase* pet = FindEater(place);
    // With no hungry pet in reach, it hops towards the player instead.
    item.HopTowards(pet ? pet->GetTransform().Position() : place + TO_PLAYER);
}

void FeedingStation::SendToEater(FoodItem& item, engine::Vec3 droppedAt, const CharControllerBase& refuser) {
    const engine::Vec3 place = refuser.GetTransform().Position();
    std::optional<engine::Vec3> goal;
    // Searches around the refuser, which cannot be found itself because it does not pass CanBeFed.
    if (CharControllerBase* pet = FindEater(place)) {
        goal = pet->GetTransform().Position();
        // The pet shows its craving after the time that the food takes to reach it.
        engine::Tween::Call(pet, FoodItem::TIME_TO_EATER, [pet] { Crave(*pet); });
    }
    // Without a goal, the item learns only where it was dropped and who refused it.
    item.BounceOff(droppedAt, refuser.TopOfHead(), place, goal);
}

CharControllerBase* FeedingStation::FindEater(engine::Vec3 place) {
    constexpr float REACH = 12;
    std::vector<engine::Collider*> found;
    engine::Colliders::FindWithin(place, REACH, TouchTags::CHARACTER, found);
    std::vector<CharControllerBase*> pets;
    for (const engine::Collider* each : found) {
        // Other colliders with the same tag may have no controller; they are passed over, like
        // pets that cannot eat now.
        if (auto* pet = each->Get<CharControllerBase>(); pet && pet->CanBeFed()) {
            pets.push_back(pet);
        }
    }
    return PombitsDetector::FindClosestPombit(pets, place, REACH);
}

void FeedingStation::OnFoodEndDragOnChar(FoodItem& item, CharControllerBase& pet) {
    // Must come before Consume, which may put another food into the same item.
    pet.EatFood(item.Type(), false);
    Consume(item, pet);
    // The refill may have found nothing, and then this can close the station.
    UpdateState();
}

void FeedingStation::Consume(FoodItem& item, const CharControllerBase& pet) {
    constexpr float ENERGY_TRAIL_SCALE = 0.28f;
    constexpr float ENERGY_TRAIL_TIME = 0.4f;
    SavedDataManager::Instance().HubData().food.RemoveFoodFromInventory(item.Type(), 1);
    FoodEaten.Raise(item.Type());
    // With a full battery the food is still used up, but there is neither energy nor a trail.
    if (!energyUpdateHandler->HasReachedMaxEnergy()) {
        const float* energy =
            energyUpdateHandler->EnergyAccumulationData().chargeRatesByFood.Find(item.Type());
        // A food without a rate adds 0, yet its trail still flies.
        energyUpdateHandler->UpdateBatteryStatus(energy ? *energy : 0);
        if (const auto trail = fxManager->TryGetEnergyTrail()) {
            fxManager->SpawnTrail({.trail = *trail,
                                   .scale = ENERGY_TRAIL_SCALE,
                                   .start = pet.GetCenterPosition(),
                                   .duration = ENERGY_TRAIL_TIME,
                                   .delay = 0});
        }
    }
    // Comes last, because the steps above still need the type of the eaten piece.
    TryReinitializeFoodItem(item);
}

// ---- Pets at the station

bool FeedingStation::CanManuallyOccupyAnySeat() const {
    return std::ranges::any_of(foodItems, IsReady);
}

bool FeedingStation::CanAutoOccupyAnySeat() const {
    constexpr int FOOD_AMOUNT_FOR_AUTO_OCCUPANCY = 3;
    // Two pieces are too few for pets to come by themselves, even if both are ready; a pet brought
    // by hand needs just one.
    return isAutoSeatOccupancyEnabled &&
           std::ranges::count_if(foodItems, IsShown) >= FOOD_AMOUNT_FOR_AUTO_OCCUPANCY &&
           std::ranges::any_of(foodItems, IsReady);
}

void FeedingStation::OccupyStation(CharControllerBase& pet) {
    const auto seat = std::ranges::find_if(seats, [](const auto& each) { return !each->IsOccupied(); });
    if (seat != seats.end()) {
        return OccupiableObjectsHelper::HandleObjectOccupationByChar(pet, **seat, false);
    }
    // With each seat taken, the pet eats on the spot: it is put on a walkable cell, its hover ends
    // and it is fed as if the food had been dropped on it. Without a ready piece nothing happens.
    if (const auto food = std::ranges::find_if(foodItems, IsReady); food != foodItems.end()) {
        pet.SetPosToNearestWalkableCell(pet.GetTransform().Position());
        pet.OnFoodHoverEnd();
        OnFoodEndDragOnChar(**food, pet);
    }
}

void FeedingStation::HandleOccupiedSeat(SeatSpot&, CharControllerBase& pet) {
    // Seated pets take from the back of the list, while OccupyStation takes from the front.
    const auto food = std::find_if(foodItems.rbegin(), foodItems.rend(), IsReady);
    if (food != foodItems.rend()) {
        pet.EatFoodWithoutStateChange((*food)->Type(), true);
        // UpdateState is not needed here: the taken seat keeps the station open, and leaving it
        // triggers the check.
        Consume(**food, pet);
        CharAte.Raise();
    }
}

// ---- Touch

void FeedingStation::OnTouchEnd() {
    InteractableWorldObject::OnTouchEnd();
    // While the blinds are closing, a tap does not touch the sleeper, whose animation is set when
    // they arrive.
    if (isOpen || !blinds->GetTransform().IsTweening()) {
        sleeper->PlayAnew(isOpen ? "OpenTapped" : "Tapped", isOpen ? "Open" : "Asleep");
    }
}

void FeedingStation::OnScaleDownAnimationComplete() {
    for (const auto& item : foodItems) {
        // Pieces that are not ready keep their position.
        if (item->IsReady()) {
            item->ResetPosition();
        }
    }
}

void FeedingStation::ShowStationHint() {
    constexpr float AMOUNT = 0.1f;
    constexpr float TIME = 0.5f;
    // A hint during an earlier one would otherwise start from a swollen size and settle there.
    ScalableTransform().KillTweens();
    ScalableTransform().SetScale(1);
    engine::PunchScale(ScalableTransform(), engine::Vec3(AMOUNT), TIME, {.vibrato = 5});
}

}  // namespace HubArea
