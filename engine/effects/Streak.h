#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/effects/Keys.h"
#include "engine/effects/Ribbon.h"

namespace engine {

/// The trail that a moving thing leaves behind for a moment. It is empty when its object becomes active, so
/// the object can be moved unseen before.
class Streak : public Renderer {
public:
    float duration = 0.5f;  // how long each point stays
    float startWidth = 1;   // at the object
    float endWidth = 0;
    Color startColor;
    Color endColor = CLEAR;
    Keys alphaKeys;               // from the object to the end, on top of the colours
    float pointDistance = 0.05f;  // a new point comes after so much way
    AssetRef<Texture> texture;
    bool isGlowing = false;  // adds its light to what lies below

    void Clear() { points.clear(); }

    /// Its points in the world, the oldest first.
    struct Point {
        Vec3 position;
        double time;
    };
    const std::vector<Point>& Points() const { return points; }
    /// The way from its end to the object.
    float Length() const;

    Bounds WorldBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

    FIELDS(Streak, Renderer, duration, startWidth, endWidth, startColor, endColor, alphaKeys, pointDistance,
           texture, isGlowing)

private:
    void OnEnabled() override { Clear(); }
    void LateUpdate() override;

    std::vector<Point> points;
    std::vector<RibbonPoint> ribbon;  // kept for its memory
};

}  // namespace engine
