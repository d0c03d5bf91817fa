#pragma once

#include "game/HubArea/Toys/HammockSpineAnimator.h"
#include "game/HubArea/Toys/SittingToyBase.h"
#include "game/Sound/Data/BeachToySound.h"

namespace HubArea::Toys {

/// The pet lies in the cloth or bounces on it, and the palms that hold it bend along.
class Hammock : public SittingToyBase {
public:
    void PlayScaleUpAnimation() override;

    FIELDS(Hammock, SittingToyBase, animator, soundsPack)

private:
    engine::Wait Jump() override;
    void PlayIdle() override;
    void PlaySitPose() override;
    void OnInteractionInterrupted() override { SitDown(); }
    void PlayJumpSound() override;

    engine::Ref<HammockSpineAnimator> animator;
    engine::AssetRef<Sound::BeachToysSoundsPackData> soundsPack;
};

}  // namespace HubArea::Toys
