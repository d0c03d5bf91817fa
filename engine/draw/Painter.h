#pragma once

#include "engine/draw/DrawList.h"

namespace engine {

struct Batch;

/// Hands draw lists to the graphics chip: one kind of vertex for everything, and a program for each
/// kind of batch.
class Painter {
public:
    /// The window calls it once it has a context of OpenGL ES 2.
    static void Open();
    /// False in runs that never draw. May be asked from any thread.
    static bool IsOpen();

    /// Makes the whole screen this colour.
    static void Clear(const Color& color);

    /// Whether anything that is painted shows. When not, it costs no pixels and is only made ready for the
    /// chip, over so many frames that none of them takes long.
    static void SetVisible(bool isVisible);

    /// Whether a frame waits for the pictures that are on their way to the chip. Otherwise it leaves them
    /// out.
    static void SetPatient(bool isPatient);

    /// Whether one plain, opaque quad of the list hides the whole screen. Its places must be pixels.
    static bool IsHidingAll(const DrawList& list);

    /// Draws the list over what is there. Its vertices are used up by this.
    static void Paint(DrawList& list, const Matrix& viewProjection);

    /// How often the chip was told to draw something, in all frames so far.
    static int DrawCalls();

private:
    static bool IsStillComing(const DrawList& list, const Batch& batch);
    static void MultiplyColors(DrawList& list);
    static void SetClip(const DrawList& list, int clip, const Matrix& viewProjection);
};

}  // namespace engine
