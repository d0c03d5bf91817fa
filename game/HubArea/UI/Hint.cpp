/*
 * Points one animated hand at a single target and remembers which, so that TryHide for an earlier
 * target leaves the hand alone once Show has moved it on.
 */
#include "game/HubArea/UI/Hint.h"

#include "game/Sound/Sounds.h"

namespace HubArea {

void Hint::Show(TouchableObjectBase& newTarget, Shared::HintAnimations animation) {
    target = newTarget;
    GetTransform().SetPosition(newTarget.GetCenterPosition());
    GetTransform().SetScale(1);
    Owner().SetActive(true);
    Sound::PlaySound(Sound::UISounds::HintShow, uiSoundsPackData);
    animator->PlayAnimationOnTrack(animation, 0, true);
}

void Hint::Hide() {
    target = nullptr;
    Owner().SetActive(false);
}

void Hint::TryHide(const TouchableObjectBase& oldTarget) {
    if (target == &oldTarget) {
        Hide();
    }
}

}  // namespace HubArea
