#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/effects/Streak.h"
#include "engine/interface/RectTransform.h"
#include "game/Utils/HideableComponent.h"

namespace Effects {

/// Called when a trail has arrived, with its number and the place that it flew to.
using TrailArrival = engine::Callback<void(int trail, engine::Vec3 target)>;

/// How one of the numbered trails flies.
struct TrailFlight {
    int trail = 0;
    float scale = 1;
    engine::Vec3 start{0};
    float duration = 0.4f;
    float delay = 0.2f;
    TrailArrival whenArrived{};
};

/// A small glowing thing that flies on an arc to show that something was collected or spent. Its object is
/// only active while it flies.
class Trail : public Utils::HideableComponent {
public:
    /// To a place in the world, or to an interface element wherever that goes. Ends a flight that is under
    /// way, whose arrival is then never told.
    void Spawn(const TrailFlight& newFlight, engine::Vec3 place);
    void Spawn(const TrailFlight& newFlight, engine::RectTransform& element, const engine::Camera& viewer);

    /// Until the next flight.
    void SetCustomSprite(engine::AssetRef<engine::Texture> sprite);
    void SetTarget(engine::RectTransform& element) { target = element; }
    void SetScale(float scale) { GetTransform().SetScale(scale); }
    void SetTrailLength(float seconds) { trailRenderer->duration = seconds; }
    void ToggleGlow(bool isOn) { glowRenderer->Owner().SetActive(isOn); }

    bool IsInteractable() const override { return false; }
    void SetAlpha(float alpha) override;
    void ToggleRaycast(bool) override {}

    /// The place in the world that is seen behind an interface element.
    static engine::Vec3 GetTargetWorldPosition(const engine::RectTransform& element,
                                               const engine::Camera& camera);

    FIELDS(Trail, HideableComponent, trailRenderer, mainRenderer, glowRenderer, randomHeightOffset)

private:
    void Reset();
    void StartFlight();
    void Move();
    void Shrink();
    void Arrive();
    /// Trails with even numbers fly over the straight way, those with odd ones under it.
    float GetRandomParabolaHeight() const;
    engine::Vec3 Aim();

    engine::Ref<engine::Streak> trailRenderer;
    engine::Ref<engine::SpriteRenderer> mainRenderer;
    engine::Ref<engine::SpriteRenderer> glowRenderer;  // on an object of its own
    engine::Vec2 randomHeightOffset{-0.5f, 0.5f};      // how much the height of the arc may differ

    // While it wears another picture, in that one's own colours and size.
    engine::AssetRef<engine::Texture> defaultSprite;
    engine::Color defaultColor;
    std::optional<engine::Vec2> defaultSize;
    engine::Ref<engine::RectTransform> target;  // none when it flies to a fixed place
    engine::Ref<const engine::Camera> camera;
    engine::Vec3 aim{0};
    TrailFlight flight;
    float height = 0;
    float progress = 0;
};

}  // namespace Effects
