#pragma once

#include "engine/base/Curve.h"
#include "game/HubArea/Beach/BeachAnimators.h"
#include "game/HubArea/Beach/NonInteractableHouseChar.h"

namespace HubArea::Beach {

/// A crab that dances, blinks, and digs itself into the sand for a while. One that has no house lives by its
/// own clock.
class Crab : public NonInteractableHouseChar {
public:
    void Init(const BeachHouseController& house) override;
    void UpdateManually();

    FIELDS(Crab, NonInteractableHouseChar, crabAnimator, blinkCurve, autoCrabLogic)

private:
    void OnCreated() override;
    void Update() override;

    void PlayIdleAnimation() override;
    void PlayActiveAnimation() override { Dance(); }
    void PlayPartyAnimation() override { Dance(); }
    void PlayWalkAnimation() override;
    void ArrivedInDJSpot() override;

    void Settle();
    void Dance();
    void UpdateBlinking();
    void Hide();
    void Show(Arrival onAppeared);

    engine::Ref<CrabAnimator> crabAnimator;
    engine::Curve blinkCurve;    // it blinks where this comes near 1
    bool autoCrabLogic = false;  // it has no house

    float timeTillNextAction = 0;
    float blinkTime = 0;  // along the curve
    float blinkCooldown = 0;
    bool isHidden = false;
    float timeToShow = 0;
};

}  // namespace HubArea::Beach
