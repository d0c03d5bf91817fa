#pragma once

#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/UI/UIManager.h"

namespace HubArea {

/// The hub as a visitor of the house knows it. The hub's manager fills it in.
struct HouseVisitHub {
    engine::Component& host;  // it runs on its object
    Enums::HubAreaType area;
    UIManager& uiManager;
    PombitsManager& pombitsManager;
    House::HouseController& house;
    engine::Callback<bool()> isPlayerBusy;
    engine::Callback<void(engine::Vec3 chest)> openThings;
};

/// A pet that is dropped on the house goes in, leaps out again and shows what it has been doing there. Then
/// the chest with the player's things comes flying after it, and the pet holds it up until he has touched it
/// or had time to look at it. The movements are those of pet_house.
class HouseVisit : public engine::Tracked {
public:
    explicit HouseVisit(HouseVisitHub hub) : hub(std::move(hub)) {}

    void Begin(CharControllerBase& pet);

private:
    engine::Routine Play(CharControllerBase& pet);
    engine::Routine GoIn(CharControllerBase& pet) const;
    engine::Routine TellJoke(CharControllerBase& pet);
    engine::Routine HoldThings(CharControllerBase& pet) const;
    /// Whether there is still anybody to hold the chest, and any use in it.
    bool CanHoldThings(const CharControllerBase& pet) const;

    HouseVisitHub hub;
    engine::Ref<CharControllerBase> visitor;  // the last one
    engine::RoutineHandle visit;
};

}  // namespace HubArea
