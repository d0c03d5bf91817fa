#pragma once

#include "engine/tweens/Tween.h"
#include "game/HubArea/Toys/ToyData.h"
#include "game/Sound/CustomizableSound.h"

namespace HubArea::Toys {

/// What is heard while a toy performs. Whoever shows that begins and ends it, since sounds outlive the scene.
class DebutSounds : public engine::Tracked {
public:
    /// The debut must live as long.
    void Begin(const Debut& debut);
    void End();

private:
    std::vector<engine::Tween> waiting;
    Sound::CustomizableSound music;
};

}  // namespace HubArea::Toys
