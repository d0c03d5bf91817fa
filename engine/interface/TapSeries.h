#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Maths.h"

/// Children tap on, also when what they have tapped is gone. Such a tap is an echo: it is still meant for
/// what was there, so whatever opens, buys, leaves or spends does not answer it. A series of taps ends with a
/// rest, at another place, and in any case two seconds after the last tap that was answered. The interface
/// keeps to this by itself; who finds fingers in the world by other ways asks here.
namespace engine::TapSeries {

/// A finger comes down. PointerEvents tells of each before anybody answers.
void Press(Vec2 place);
/// Whether the finger that came down last did so as an echo.
bool IsEcho();

/// That press was answered, by something that can be asked whether it would still answer at a place. None for
/// a show, which no finger reaches, and for what has given its place to something else.
void Answer(Callback<bool(Vec2 place)> isStillAt);
/// The finger was dragging, so it has tapped nothing.
void End();

}  // namespace engine::TapSeries
