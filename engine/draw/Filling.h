#pragma once

#include "engine/draw/Quads.h"

namespace engine {

/// From where a picture fills up while it is not yet whole: from the left, from below, or like the hand of a
/// clock.
enum class FillDirection { Right, Up, Round };
ENUM_NAMES(FillDirection, Right, Up, Round)

/// Adds the first part of a picture, from 0 for none of it to 1 for all. The rest is as with AddPicture; one
/// that fills up in a round is stretched to its area.
void AddFilledPicture(DrawList& list, const Texture* texture, const Matrix& matrix, const Rect& area,
                      const AreaColors& colors, PictureMode mode, float scale, FillDirection direction,
                      float amount);

}  // namespace engine
