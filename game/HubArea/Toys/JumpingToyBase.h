#pragma once

#include <vector>

#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/TrackEntry.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"

namespace HubArea::Toys {

/// A toy on which a pet bounces. Most jumps are small; a big trick comes now and then, and when the toy has
/// just been charged to the brim. Both are movements of the pet that bear the toy's name:
/// "JumpFrontNoShadow..." and "Trick...". Where small jumps differ in height, each has its number behind the
/// name.
class JumpingToyBase : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;

    void OnTouchStart() override;

    FIELDS(JumpingToyBase, ToyStatesManagerBase, jumpTargetBlob, jumpTargetAdult, jumpEase, shadowRenderer,
           jumpHeights, jumpsPerTrick)

protected:
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionResumed() override {}

    virtual void PlayJumpSound() = 0;
    /// What the pet does in the air has a part for the toy, or goes on through the next jumps.
    virtual void OnCalledByJump(const std::string& movement);
    /// The pet jumps once, along with what the toy has just begun to play. Tells when it is down again.
    engine::Wait OnJumpState(const engine::TrackEntryPtr& toyEntry);
    void ToggleShadow(bool isOn) { shadowRenderer->Owner().SetActive(isOn); }

private:
    /// As pets jump on this toy, if they have a way of their own for it. Whoever has just got on begins with
    /// what only its kind can do.
    engine::TrackEntryPtr PlayJump(CharControllerBase& pet);
    std::string ChooseJump(const CharControllerBase& pet);
    void PlayJumpShadowAnimation(float duration);

    engine::Ref<engine::Transform> jumpTargetBlob;  // the highest place of a young pet
    engine::Ref<engine::Transform> jumpTargetAdult;
    engine::Curve jumpEase;  // the way up
    engine::Ref<engine::SpriteRenderer> shadowRenderer;

    std::vector<float> jumpHeights;  // of one jump after the other, if they differ; 1 leads to the target
    int jumpsPerTrick = 24;

    engine::Vec3 initialShadowScale{1};
    bool isFirstJump = true;
    bool isTrick = false;  // the present jump
    bool isFull = false;   // likewise, its toy
    float jumpHeight = 1;
    size_t nextHeight = 0;
    int jumpsUntilTrick = 8;  // soon after the player has come in
};

}  // namespace HubArea::Toys
