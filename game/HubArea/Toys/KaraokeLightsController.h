#pragma once

#include "game/HubArea/Effects/LightAnimator.h"

namespace HubArea::Toys {

enum class KaraokeLightsMode { Off, BlinkAll, BlinkAlternate };

/// The lamps over the karaoke's stage. They blink together while nobody sings, and otherwise by turns.
class KaraokeLightsController : public engine::Component {
public:
    void SetLightsMode(KaraokeLightsMode mode);

    FIELDS(KaraokeLightsController, engine::Component, lightAnimators, fadeDuration)

private:
    std::vector<engine::Ref<LightAnimator>> lightAnimators;  // from one end to the other
    float fadeDuration = 0.5f;                               // seconds from dark to bright
};

}  // namespace HubArea::Toys
