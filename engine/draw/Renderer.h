#pragma once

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

    /// Whether any camera saw it in the last frame. It begins as seen.
    bool IsVisible() const { return isVisible; }
    /// Raised when it comes into the view of the first camera, or leaves that of the last.
    Event<void(bool isVisible)> VisibilityChanged;

    FIELDS(Renderer, Component, sortingLayer, sortingOrder)

private:
    bool isVisible = true;
};

}  // namespace engine
