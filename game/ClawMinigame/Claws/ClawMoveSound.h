#pragma once

#include "engine/tweens/Tween.h"
#include "game/Sound/CustomizableSound.h"
#include "game/Sound/Data/ClawSound.h"

namespace ClawMinigame {

/// The motor of a claw: the faster it drives, the higher and louder it hums.
class ClawMoveSound : public engine::Tracked {
public:
    void Start(const engine::AssetRef<Sound::ClawSoundsPackData>& soundsPack);
    /// Once a frame while the claw drives. The speed is about 1 at its highest.
    void Update(float speed);
    void FadeOut();

private:
    Sound::CustomizableSound sound;
    engine::Tween fade;
    float smoothedSpeed = 0;
};

}  // namespace ClawMinigame
