#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "game/Enums/CapsuleSpotState.h"
#include "game/HubArea/House/CapsuleController.h"
#include "game/HubArea/House/ClothingCapsuleController.h"
#include "game/HubArea/House/CrystalJar.h"
#include "game/HubArea/Things/ForSale.h"
#include "game/Shared/Data/CharactersData.h"

namespace HubArea::House {

using Enums::CapsuleSpotState;

/// A place before the house where a capsule lies until the player opens it. Locked ones show their price
/// instead, and can be tapped. The house owns them all; every change of the state is written at once.
class CapsuleSpot : public ForSale {
public:
    engine::Event<void(CapsuleSpot&, CapsuleSpotState)> SpotStateChanged;

    /// Empty again, whatever it held.
    void Init(int newSpotId, CapsuleSpotState newState, int newPrice);

    int SpotId() const { return spotId; }
    int Price() const { return price; }  // in materials
    CapsuleSpotState State() const { return state; }
    bool IsSpotFree() const { return state == CapsuleSpotState::Empty; }
    void SetSpotState(CapsuleSpotState newState);

    /// What lies here; none while the spot is empty, and until a capsule that is under way has arrived.
    ICapsuleController* Capsule() const { return capsule.Get(); }
    /// The same, if there is a pet in it.
    CapsuleController* CharCapsule() const { return dynamic_cast<CapsuleController*>(Capsule()); }
    /// The middle of a capsule on this spot.
    engine::Vec3 GetCapsulePosition() const { return charCapsule->GetCenterPosition(); }

    /// Puts down the capsule that the spot's saved record tells of. False, and nothing changes, when the spot
    /// is locked or holds one already.
    bool TryAddCapsule(const Shared::CharactersData& kinds, bool startTimer);
    /// Puts a pet's capsule that lies here down anew, since its record tells another time.
    void RestartCapsule(const Shared::CharactersData& kinds);
    void ClearCapsule();

    /// The callback comes before the materials are taken. False when there are too few, or it was not locked.
    bool TryBuyAndUnlockSpot(const engine::Callback<void()>& unlocked);
    /// For free. False when it was not locked.
    bool TryUnlockSpot();
    void UpdatePriceVisual();
    bool IsAffordable() const { return state == CapsuleSpotState::Locked && PaidShare() >= 1; }
    bool DreamOfClaw() override { return jar->DreamOfClaw(); }

    /// These do nothing without a pet's capsule.
    void TryStartTimer();
    void TrySkipTimer(int seconds);

    void UpdateManually();

    float ScaleOnTouch() const override { return 1.1f; }
    void OnTouchEnd() override;

    FIELDS(CapsuleSpot, ForSale, charCapsule, clothingCapsule, priceSign, jar, priceText, currencyIcon,
           platform, priceEnoughColor, priceNotEnoughColor, iconNotEnoughColor)

private:
    void PlaceCapsule(const Shared::CharactersData& kinds, bool startTimer);
    void UpdateGraphics();
    /// How much of its price the player has.
    float PaidShare() const;
    /// The sign leaps out of the floor and is gone, and the place for a capsule pops up.
    void PlayUnlocked();

    engine::Ref<CapsuleController> charCapsule;  // both lie ready here
    engine::Ref<ClothingCapsuleController> clothingCapsule;
    engine::Ref<engine::Object> priceSign;
    engine::Ref<CrystalJar> jar;  // on the sign
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Image> currencyIcon;
    engine::Ref<engine::Object> platform;
    engine::Color priceEnoughColor = engine::WHITE;
    engine::Color priceNotEnoughColor = engine::WHITE;
    engine::Color iconNotEnoughColor = engine::WHITE;

    int spotId = 0;
    int price = 0;
    CapsuleSpotState state{};
    engine::Ref<ICapsuleController> capsule;
    engine::Tween signLeap;
};

}  // namespace HubArea::House
