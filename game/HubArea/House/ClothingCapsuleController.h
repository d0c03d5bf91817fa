#pragma once

#include "game/Enums/ClothingCapsuleType.h"
#include "game/HubArea/House/CapsuleHandler.h"
#include "game/HubArea/House/ClothDisplay.h"
#include "game/HubArea/House/ICapsuleController.h"
#include "game/SavedData/CapsuleSpotData.h"

namespace HubArea::House {

/// A capsule with a cloth in it. It lies on a spot of the house like a pet's, but opens at the third tap
/// whenever the player likes. The house sets it up and opens it.
class ClothingCapsuleController : public TouchableObjectBase, public ICapsuleController {
public:
    /// The same object may hold one capsule after another. The spot tells what is in it and how far it has
    /// come.
    void Init(const SavedData::CapsuleSpotData& spot, int newSpotId);

    Enums::ClothingCapsuleType CapsuleType() const { return capsuleType; }
    Enums::ClothType ClothType() const { return clothType; }

    /// What the player has won, while the capsule opens.
    void ShowUnlockedCloth(const std::string& iconPath, Enums::ClothType type, const std::string& text);

    int SpotId() const override { return spotId; }
    CapsuleHandler& Handler() override { return handler.value(); }
    bool IsReady() const override { return true; }
    void UpdateManually() override {}

    bool CallOnTouchEventsManually() const override { return false; }
    void OnTouchStart() override {}
    void OnTouchEnd() override {}

    FIELDS(ClothingCapsuleController, TouchableObjectBase, parts, clothDisplay)

private:
    CapsuleParts parts;
    ClothDisplay clothDisplay;

    Enums::ClothingCapsuleType capsuleType{};
    Enums::ClothType clothType{};
    int spotId = 0;
    std::optional<CapsuleHandler> handler;
};

}  // namespace HubArea::House
