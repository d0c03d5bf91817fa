/*
 * Puts the hint on the target, switches it on, plays its sound and starts the chosen animation on
 * track 0.
 */
#include "game/Map/HintMap.h"

#include "game/Sound/Sounds.h"

namespace Map {

void HintMap::Show(const engine::Transform& target, Shared::HintAnimations animation) {
    GetTransform().SetPosition(target.Position());
    Owner().SetActive(true);
    Sound::PlaySound(Sound::UISounds::HintShow, uiSoundsPackData);
    animator->PlayAnimationOnTrack(animation, 0, true);
}

}  // namespace Map
