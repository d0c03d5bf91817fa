#pragma once

#include <vector>

#include "engine/base/Maths.h"

namespace engine {

class Camera;
class Canvas;
class CanvasGroup;
class DrawList;
class Graphic;
class Object;
class RectMask;
class Renderer;

/// The elements of one canvas in the order of drawing. They are taken from the tree only when it has changed.
class CanvasElements {
public:
    /// Renderers of the world that stand among the elements, such as particles, are drawn with them. They
    /// need a camera, and are left out without one.
    void Draw(const Canvas& canvas, DrawList& list, const Camera* camera);

    /// The topmost one that takes a touch at this point of the screen; none when there is none.
    Graphic* FindAt(const Canvas& canvas, Vec2 screenPoint);

private:
    /// An object on the canvas and those of its components that count here; each may be none.
    struct Element {
        const Object* object;
        Graphic* graphic;
        Renderer* renderer;
        const CanvasGroup* group;
        const RectMask* mask;
        size_t end;  // the next element that does not lie below this one
    };

    void Refresh(const Canvas& canvas);
    void Collect(const Object& object);
    void DrawRange(size_t first, size_t end, const Color& shade, DrawList& list, const Camera* camera) const;

    std::vector<Element> elements;
    unsigned treeChanges = 0;  // when they were taken from the tree
};

}  // namespace engine
