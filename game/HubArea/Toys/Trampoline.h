#pragma once

#include "game/HubArea/Toys/SittingToyBase.h"
#include "game/HubArea/Toys/TrampolineSpineAnimator.h"
#include "game/Sound/Data/HomeToySound.h"

namespace HubArea::Toys {

/// Throws the pet up, the higher the more it is charged, and flashes its lamps.
class Trampoline : public SittingToyBase {
public:
    void PlayScaleUpAnimation() override;

    FIELDS(Trampoline, SittingToyBase, animator, soundsPack)

private:
    engine::Wait Jump() override;
    void PlayIdle() override;
    void PlaySitPose() override;
    void OnInteractionInterrupted() override {}
    void PlayJumpSound() override;

    engine::Ref<TrampolineSpineAnimator> animator;
    engine::AssetRef<Sound::HomeToysSoundsPackData> soundsPack;

    TrampolineAnimations currentJumpAnim{};  // how it bounced last
};

}  // namespace HubArea::Toys
