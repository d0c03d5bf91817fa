/*
 * Dims the world with one coloured sprite and lifts the excepted renderers above it by their
 * sorting order, 3 over 2. ShowExcept gives the previous ones their order back, notes that of the
 * new ones and calls Show; PlayAlphaAnimation then brings the colour in. Hide restores the orders
 * at once while the sprite fades out behind. CanHit reads the same lists, so touch follows what
 * was lifted.
 */
#include "game/HubArea/View/WorldFade.h"

#include "game/HubArea/Things/RenderedObjectBase.h"

namespace HubArea {

namespace {

constexpr int FADE_ORDER = 2;
constexpr int LIFTED_ORDER = 3;
constexpr int HIDING_ORDER = -1;  // behind all that stands: what was bright shall not go dark at the end

}  // namespace

WorldFade& WorldFade::Show() {
    isHiding = false;
    if (usualZ) {
        SetPositionZ(*usualZ);
    }
    fadeRenderer->sortingOrder = FADE_ORDER;
    // Also stops a fade-out, whose completion would switch the object off.
    fadeRenderer->KillTweens();
    // One that is still fading out keeps its colour, so the dimming goes on from there without a
    // jump.
    if (!Owner().IsActive()) {
        fadeRenderer->color = engine::CLEAR;
        Owner().SetActive(true);
    }
    return *this;
}

WorldFade& WorldFade::ShowExcept(const std::vector<RenderedObjectBase*>& renderers) {
    // Must come before the orders are noted, or a renderer that is still lifted would have 3
    // remembered as its own.
    ResetObjects();
    if (IsVisible()) {
        Hidden.Raise();
    }
    for (RenderedObjectBase* each : renderers) {
        if (each) {
            excludedObjects.push_back({each, each->SortingOrder()});
            each->SetSortingOrder(LIFTED_ORDER);
        }
    }
    return Show();
}

WorldFade& WorldFade::LetFingersReach(const std::vector<const RenderedObjectBase*>& renderers) {
    reachableObjects.assign(renderers.begin(), renderers.end());
    return *this;
}

WorldFade& WorldFade::SetColoringMode(ColoringType type) {
    if (type != coloringMode) {
        coloringMode = type;
        ApplyVisual();
    }
    return *this;
}

void WorldFade::ApplyVisual() {
    const FadeVisual& visual = CurrentVisualType();
    fadeRenderer->sprite = visual.sprite;
    // Replaces the scale that SetPositionZ has made, so choose the mode before the depth in a
    // chain.
    GetTransform().SetScale(visual.rendererScale);
}

WorldFade& WorldFade::SetPositionZ(float z) {
    const engine::Vec3 eye = GetTransform().Parent()->Position();
    const engine::Vec3 way = GetTransform().Position() - eye;
    usualZ = usualZ.value_or(eye.z + way.z);
    // With the parent at -10 and the fade at 0, a z of 10 gives 20 / 10 = 2: twice as far and
    // twice as large. The two must not share a depth.
    const float farther = (z - eye.z) / way.z;
    GetTransform().SetPosition(eye + way * farther);
    GetTransform().SetScale(GetTransform().LocalScale() * farther);  // the camera sees no difference
    return *this;
}

WorldFade& WorldFade::PlayAlphaAnimation(float alpha, float time) {
    fadeRenderer->TweenColor(CurrentVisualType().color.WithAlpha(alpha), time);
    return *this;
}

void WorldFade::Hide() {
    if (!Owner().IsActive()) {
        return;
    }
    isHiding = true;
    fadeRenderer->sortingOrder = HIDING_ORDER;
    fadeRenderer->KillTweens();
    fadeRenderer->TweenColor(engine::CLEAR, DEFAULT_TIME).OnComplete(this, [this] {
        Owner().SetActive(false);
    });
    ResetObjects();
    Hidden.Raise();
}

bool WorldFade::CanHit(const engine::Transform& object) const {
    if (!IsRunning() || isHiding) {
        return true;
    }
    // With nothing lifted, depth alone decides, and reachableObjects isn't asked.
    if (excludedObjects.empty()) {
        return object.Position().z < GetTransform().Position().z;
    }
    const auto is = [&](const engine::Ref<const RenderedObjectBase>& renderer) {
        return renderer && &renderer->GetTransform() == &object;
    };
    const auto isLifted = [&](const LiftedRenderer& each) { return is(each.renderer); };
    return std::ranges::any_of(excludedObjects, isLifted) || std::ranges::any_of(reachableObjects, is);
}

// Backwards, since one that was named twice had its own order only the first time.
void WorldFade::ResetObjects() {
    reachableObjects.clear();
    // One of order 0 that was named twice is noted with 0 and then 3; going back sets 3 first and
    // 0 last.
    while (!excludedObjects.empty()) {
        const LiftedRenderer last = excludedObjects.back();
        excludedObjects.pop_back();
        if (last.renderer) {
            last.renderer->SetSortingOrder(last.sortingOrder);
        }
    }
}

}  // namespace HubArea
