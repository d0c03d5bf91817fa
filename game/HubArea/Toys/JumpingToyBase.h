#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/TrackEntry.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"

namespace HubArea::Toys {

/// A toy on which a pet bounces.
class JumpingToyBase : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;

    void OnTouchStart() override;

    FIELDS(JumpingToyBase, ToyStatesManagerBase, jumpTargetBlob, jumpTargetAdult, jumpEase, shadowRenderer)

protected:
    void OnInteractionEnded(CharControllerBase&) override { ToggleShadow(false); }
    void OnInteractionResumed() override {}

    virtual void PlayJumpSound() = 0;
    /// What the pet does in the air has a part for the toy.
    virtual void OnCalledByJump(const std::string& /*movement*/) {}
    /// The pet jumps once, along with what the toy has just begun to play. Tells when it is down again.
    engine::Wait OnJumpState(const engine::TrackEntryPtr& toyEntry);
    void ToggleShadow(bool isOn) { shadowRenderer->Owner().SetActive(isOn); }

private:
    /// As pets jump on this toy, if they have a way of their own for it.
    engine::TrackEntryPtr PlayJump(CharControllerBase& pet) const;
    void PlayJumpShadowAnimation(float duration);

    engine::Ref<engine::Transform> jumpTargetBlob;  // the highest place of a young pet
    engine::Ref<engine::Transform> jumpTargetAdult;
    engine::Curve jumpEase;  // the way up
    engine::Ref<engine::SpriteRenderer> shadowRenderer;

    engine::Vec3 initialShadowScale{1};
};

}  // namespace HubArea::Toys
