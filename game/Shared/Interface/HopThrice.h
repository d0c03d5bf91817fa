/*
 * Lets an element hop: 6 loops of 0.16 seconds are three ways up and three back, 0.96 seconds in
 * all. It should stand at homeY when called, since it returns to where it started.
 */
#pragma once

#include "engine/interface/RectTransform.h"

namespace Shared {

/// Over here! Nothing happens while it moves.
inline void HopThrice(engine::RectTransform& thing, float homeY, float height) {
    constexpr float TIME = 0.16f;
    constexpr int THRICE = 6;
    constexpr int VERTICAL = 1;
    if (!thing.IsTweening()) {
        thing.TweenAnchored(VERTICAL, homeY + height, TIME)
            .SetEase(engine::Ease::OutQuad)
            .SetLoops(THRICE, engine::Loop::Yoyo);
    }
}

}  // namespace Shared
