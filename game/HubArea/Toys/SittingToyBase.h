#pragma once

#include "game/HubArea/Toys/JumpingToyBase.h"

namespace HubArea::Toys {

/// A toy on which the pet bounces, or first takes a rest. A tap ends the rest. With nobody on it, it is idle.
class SittingToyBase : public JumpingToyBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void OnTouchStart() override;

    FIELDS(SittingToyBase, JumpingToyBase, sitTarget)

protected:
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;

    /// The pet, which sits in its slot, bounces once. Ends with OnJumpState.
    virtual engine::Wait Jump() = 0;
    /// How the toy looks when it is free.
    virtual void PlayIdle() = 0;
    /// How the toy looks under a pet that rests.
    virtual void PlaySitPose() = 0;
    /// Takes the pet from wherever it is to its place of rest.
    void SitDown();

private:
    engine::Wait PlayState() override;

    engine::Ref<engine::Transform> sitTarget;  // where the pet rests

    bool isRestDue = false;
    bool isResting = false;
};

}  // namespace HubArea::Toys
