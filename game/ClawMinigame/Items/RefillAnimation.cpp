/*
 * Lets one tween from 0 to 1 drive the fall of all new items. TryPlay notes where each lies, lifts
 * it, shrinks it and takes it out of the physics; Show brings it back down, and End restores it
 * and calls the stored callback. The list of drops is the state between these steps, and End
 * empties it.
 */
#include "game/ClawMinigame/Items/RefillAnimation.h"

namespace ClawMinigame {

using engine::Ease;
using engine::Vec2;

namespace {

constexpr size_t MAX_COUNT = 1000;
constexpr float HEIGHT = 3.5f;

}  // namespace

void RefillAnimation::TryPlay(const std::vector<engine::Ref<ItemBase>>& newItems,
                              engine::Callback<void()> whenStarted, engine::Callback<void()> whenEnded) {
    constexpr float TIME = 3.5f;
    constexpr float DELAY = 0.8f;
    // Show divides by 1 - count / MAX_COUNT, which would be zero at 1000 items. On this way out
    // neither callback is called.
    if (newItems.size() >= MAX_COUNT) {
        engine::LogWarning(
            "Unable to play items refill animation. Items count for optimal animation has reached max "
            "limit!");
        return;
    }
    for (const engine::Ref<ItemBase>& each : newItems) {
        if (each && !each->IsStatic()) {
            drops.push_back({each, Vec2(each->GetTransform().Position())});
        }
    }
    // The index decides when an item starts to fall, so the order here is the order of the fall.
    std::ranges::stable_sort(drops, {}, [](const Drop& each) { return each.end.y; });
    for (const Drop& each : drops) {
        each.item->Collider().SetEnabled(false);
        each.item->SetPhysicsType(engine::BodyType::Kinematic);
        each.item->SetPosition(each.end + Vec2(0, HEIGHT));
        each.item->GetTransform().SetScale(0);
    }
    const auto start = [this, whenStarted = std::move(whenStarted), whenEnded = std::move(whenEnded)] {
        whenStarted();
        ended = whenEnded;
    };
    tween = engine::Tween::Value(this, 0, 1, TIME, {this, &RefillAnimation::Show})
                .SetDelay(DELAY)
                .SetEase(Ease::Linear)
                .OnStart(this, start)
                .OnComplete(this, &RefillAnimation::End);
}

void RefillAnimation::Show(float progress) {
    // Starts lie a thousandth of the tween apart and each fall takes equally long. With 200 items
    // that is 0.8, so the last one starts at 0.199 and lands at 0.999, just before the end.
    const float duration = 1 - static_cast<float>(drops.size()) / MAX_COUNT;
    for (size_t i = 0; i < drops.size(); ++i) {
        const float share = std::min((progress - static_cast<float>(i) / MAX_COUNT) / duration, 1.0f);
        if (share > 0) {
            const float way = engine::Clamp01(engine::Evaluate(Ease::OutBounce, share));
            drops[i].item->SetPosition(drops[i].end + Vec2(0, HEIGHT * (1 - way)));
            // The scale isn't clamped as the way is, so it may swell past 1 for a moment.
            drops[i].item->GetTransform().SetScale(engine::Evaluate(Ease::OutElastic, share));
        }
    }
}

void RefillAnimation::Finish() {
    tween.Kill();
    End();
}

void RefillAnimation::End() {
    for (const Drop& each : std::exchange(drops, {})) {
        each.item->GetTransform().SetScale(1);
        each.item->SetPosition(each.end);
        each.item->Collider().SetEnabled(true);
        each.item->SetPhysicsType(engine::BodyType::Dynamic);
    }
    // Taken out before it is called, so that it runs once and a callback set meanwhile is kept.
    std::exchange(ended, nullptr)();
}

}  // namespace ClawMinigame
