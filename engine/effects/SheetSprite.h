#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace engine {

/// Shows one cell of a picture that holds the frames of an animation, row by row from the top. Its look tells
/// which: "_GridX" and "_GridY" (how many cells there are), "_CurrentFrame", "_Billboard" (1 turns it to the
/// camera). With "_AutoUpdate" at 1 it steps through the frames by itself, "_AnimationSpeed" a second, and
/// leaves out "_EndFrameOffset" of them at the end. Without a grid it shows the whole picture.
class SheetSprite : public SpriteRenderer {
public:
    void Draw(DrawList& list, const Camera& camera) override;

    FIELDS(SheetSprite, SpriteRenderer)

protected:
    Rect Area() const override;

private:
    int Frame() const;
};

}  // namespace engine
