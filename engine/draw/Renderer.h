#pragma once

#include "engine/base/Enums.h"
#include "engine/base/Event.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace engine {

class Camera;
class DrawList;

enum class SortingLayer { Default = 0, Collectable = 1, Claw = 2 };
ENUM_NAMES(SortingLayer, Default, Collectable, Claw)

/// A box in the world that holds all of a thing.
struct Bounds {
    Vec3 min{0};
    Vec3 max{0};

    Vec3 Centre() const { return (min + max) * 0.5f; }
    Vec3 Size() const { return max - min; }

    /// Around an area in the plane of the matrix.
    static Bounds Around(const Matrix& matrix, const Rect& area);
};

/// Base of everything that is seen in the world. What stands in a later layer is drawn over what stands in an
/// earlier one; within a layer the order decides, then the depth seen from the camera, then the tree. Below a
/// SortingGroup all renderers sort as one thing.
class Renderer : public Component {
public:
    SortingLayer sortingLayer{};
    int sortingOrder = 0;

    /// Where it is now, for the test whether a camera sees it.
    virtual Bounds WorldBounds() const = 0;
    virtual void Draw(DrawList& list, const Camera& camera) = 0;
    /// Whether it draws all that lies below its object by itself, in an order of its own, as a canvas does.
    virtual bool DrawsChildren() const { return false; }

    /// Whether any camera saw it in the last frame. Whenever it is switched on, it begins as seen.
    bool IsVisible() const { return isVisible || lastSeenRunning != visibilityUpdates; }
    /// Raised when it comes into the view of the first camera, or leaves that of the last.
    Event<void(bool isVisible)> VisibilityChanged;

    FIELDS(Renderer, Component, sortingLayer, sortingOrder)

private:
    friend struct VisibilityKeeper;

    inline static int visibilityUpdates = 0;  // so far

    bool isVisible = true;
    int lastSeenRunning = 0;  // the update in which it was last running
};

/// Makes all renderers on its object and below it sort as one thing, which stands at the place of this
/// object. Among themselves they sort as they always do.
class SortingGroup : public Component {
public:
    SortingLayer sortingLayer{};
    int sortingOrder = 0;

    FIELDS(SortingGroup, Component, sortingLayer, sortingOrder)
};

}  // namespace engine
