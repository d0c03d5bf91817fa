#pragma once

#include "engine/colliders/BoxCollider.h"
#include "engine/content/Template.h"
#include "engine/interface/PointerEvent.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonRenderer.h"

namespace DynamicGiftbox {

enum class Shape { Square = 0, Round = 1, Flat = 2 };
ENUM_NAMES(Shape, Square, Round, Flat)

/// How a gift box is wrapped: two skins and the animation that colours it.
struct GiftBoxVisualPattern {
    std::string pattern;
    std::string bow;
    std::string color;
};

/// Where one shape of the box begins and ends, for its collider.
struct ColliderArea {
    Shape shape{};
    engine::Ref<engine::BoneFollower> topBoneFollower;
    engine::Ref<engine::BoneFollower> botBoneFollower;
    float topOffset = 0;
    float botOffset = 0;

    FIELDS(ColliderArea, engine::NoBase, shape, topBoneFollower, botBoneFollower, topOffset, botOffset)
};

/// A wrapped gift box, put together from the skins of one skeleton. It wobbles by itself, answers to touches,
/// and a click opens it.
class GiftBoxVisual : public engine::Component,
                      public engine::PointerDownHandler,
                      public engine::PointerUpHandler,
                      public engine::PointerClickHandler {
public:
    /// When a click has opened it.
    engine::Event<void()> Unboxed;
    /// When it falls open and shows what is in it.
    engine::Event<void()> Burst;

    /// Dresses the box as it is set, and fits its collider.
    void InitializeGiftBox();

    void PlayIdleAnimations();
    void PlayClickAnimation();
    /// It swells, bursts, fades and is then destroyed, or only switched off.
    void PlayUnboxAnimation(bool disableOnly);

    GiftBoxVisualPattern GetPattern() const { return {patternSkin, bowSkin, colorAnim}; }
    /// Seen the next time the box is dressed.
    void ApplyPattern(const GiftBoxVisualPattern& pattern);
    /// Wraps it anew by chance; only seen at once when it is to update.
    GiftBoxVisualPattern RandomizePattern(bool update);

    /// A picture of it in the interface, of the usual size.
    void ShowOn(engine::SkeletonPlayer& picture) const;

    void ChangeSize(float newWidth, float newHeight, float newScale);
    void ChangeShape(Shape newShape);
    void SetAlpha(float alpha) { skeletonAnimation->color.a = engine::Clamp01(alpha); }

    engine::SkeletonRenderer& SkeletonAnimation() const { return *skeletonAnimation; }

    void OnPointerDown(engine::PointerEvent&) override;
    void OnPointerUp(engine::PointerEvent&) override;
    void OnPointerClick(engine::PointerEvent&) override;

    FIELDS(GiftBoxVisual, engine::Component, shape, patternSkin, bowSkin, ribbonSkin, colorAnim, width,
           height, scale, yOffset, xOffset, yColliderOffset, xColliderOffset, colliderAreas,
           destroyParentAfterUnbox, container, openParticles, boundsCollider, skeletonAnimation)

private:
    void OnStarted() override;
    void OnDisabled() override;

    void DressInSkins();
    void SetProportions();
    void PlayProportion(int smallerTrack, const char* smaller, int largerTrack, const char* larger,
                        float value);
    void FitCollider();
    void ShowAtRest();

    Shape shape{};
    std::string patternSkin;
    std::string bowSkin;
    std::string ribbonSkin;  // only worn by flat boxes
    std::string colorAnim;
    float width = 0.5f;  // from 0, slim, to 1, wide
    float height = 0.5f;
    float scale = 1;
    float yOffset = 0;  // of the box within its object
    float xOffset = 0;
    float yColliderOffset = 0;  // by how much the collider is larger than the box
    float xColliderOffset = 0;
    std::vector<ColliderArea> colliderAreas;  // one for each shape
    bool destroyParentAfterUnbox = false;
    engine::Ref<engine::Transform> container;          // carries the skeleton
    engine::AssetRef<engine::Template> openParticles;  // with GiftBoxOpenParticles
    engine::Ref<engine::BoxCollider> boundsCollider;
    engine::Ref<engine::SkeletonRenderer> skeletonAnimation;

    bool isOpening = false;  // and does not answer to touches any more
};

}  // namespace DynamicGiftbox
