#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace engine {

/// A picture that bends in the wind, such as a plant. Its field `look` tells how: "_WindSpeed",
/// "_TimeOffset", "_WaveSize" (how much neighbours differ), "_WaveAlongX" and "_WaveAlongZ" (the strengths of
/// four waves, from slow to quick), "_SineIntensity" (an even swing), "_MaskIntensity" (1 holds the lower
/// edge in place) and "_FlipMask" (1 holds the upper one instead). Without "_WindSpeed" it stands still.
class SwayingSprite : public SpriteRenderer {
public:
    void Draw(DrawList& list, const Camera& camera) override;

    FIELDS(SwayingSprite, SpriteRenderer)
};

}  // namespace engine
