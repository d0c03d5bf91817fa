/*
 * Carries an item up to the ceiling in a bubble, again and again, until a click is accepted.
 * UpdateManually drives the states: waiting, showing, hiding, and then waiting once more as long
 * as the item is still there, or deactivated when it is not. Enter restarts secondsInState, on
 * which the delays, the rise and the end of hiding depend.
 */
#include "game/ClawMinigame/Items/ItemBubble.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"

namespace ClawMinigame {

using engine::Vec3;

namespace {

constexpr float PULSATE_ANIMATION_TIME = 0.45f;
constexpr float HIDE_ANIMATION_TIME = 0.15f;

float ScaleFor(ItemSize size) {
    switch (size) {
        case ItemSize::Medium:
            return 0.55f;
        case ItemSize::Small:
            return 0.25f;
        case ItemSize::Big:
            break;
    }
    return 1;
}

}  // namespace

void ItemBubble::Init(ItemBase& newItem, float newShowDelay, float ceilingY, float newThreshold) {
    constexpr float SLOWEST = 0.045f;
    constexpr float FASTEST = 0.115f;
    constexpr float INITIAL_ITEM_SCALE_OFFSET = 1.1f;
    item = newItem;
    showDelay = newShowDelay;
    threshold = newThreshold;
    moveSpeed = engine::Random::Between(SLOWEST, FASTEST);
    // The bubble must already be in its place when this is called, since each new rise starts from
    // here.
    initialPosition = GetTransform().Position();
    targetPosition = {initialPosition.x, ceilingY, initialPosition.z};
    scale = ScaleFor(newItem.Size());
    engine::Transform& inside = newItem.GetTransform();
    // The smaller the bubble, the more is added: an item of scale 1 becomes 1.85 in a small one,
    // 1.55 in a medium one and 1.1 in a big one.
    inside.SetScale(inside.LocalScale() + INITIAL_ITEM_SCALE_OFFSET - scale);
    Enter(State::Waiting);
    Owner().SetActive(false);
    hasAppeared = false;
}

void ItemBubble::Enter(State newState) {
    state = newState;
    secondsInState = 0;
}

void ItemBubble::UpdateManually(float fill) {
    switch (state) {
        case State::Waiting:
            // The first time, it waits until the fill has sunk to the threshold, and the delay
            // does not run meanwhile: with a threshold of 0.5, a fill of 0.6 holds it back. Once
            // it has appeared, the fill no longer matters.
            if (!hasAppeared && threshold < fill) {
                return;
            }
            if (secondsInState >= showDelay) {
                ShowUp();
            }
            break;
        case State::Showing:
            // Not before the growing of ShowUp is over, as both animate the same scale.
            if (!isPulsating && secondsInState >= PULSATE_ANIMATION_TIME) {
                Pulsate();
            }
            Rise();
            break;
        case State::Hiding:
            // A bubble that keeps its item need not wait for the end of the shrinking, because
            // ShowUp stops what is left of it. An empty one is switched off only after it has
            // shrunk.
            if (item) {
                Enter(State::Waiting);
            } else if (secondsInState >= HIDE_ANIMATION_TIME) {
                Owner().SetActive(false);
                Enter(State::Deactivated);
            }
            break;
        case State::Deactivated:
            return;
    }
    secondsInState += engine::Time::Delta();
}

void ItemBubble::ShowUp() {
    Owner().SetActive(true);
    GetTransform().KillTweens();
    GetTransform().SetPosition(initialPosition);
    GetTransform().SetScale(0);
    GetTransform().TweenScale(scale, PULSATE_ANIMATION_TIME).SetEase(engine::Ease::OutBack);
    Enter(State::Showing);
    hasAppeared = true;
}

void ItemBubble::Rise() {
    constexpr float ALMOST = 0.025f;
    if (GetTransform().Position().y >= targetPosition.y - ALMOST) {
        Hide();
        return;
    }
    // The speed is a share of the way per second, so the height does not change the duration:
    // 0.045 takes about 22 seconds, 0.115 about 9.
    const float way = engine::Clamp01(secondsInState * moveSpeed);
    GetTransform().SetPosition(engine::Lerp(initialPosition, targetPosition, way));
}

void ItemBubble::Pulsate() {
    const Vec3 high = Vec3(0.96f, 1.04f, 1) * scale;
    const Vec3 wide = Vec3(1.03f, 0.97f, 1) * scale;
    isPulsating = true;
    engine::TweenSequence sequence = engine::TweenSequence::Make(&GetTransform());
    for (const Vec3& shape : {high, wide}) {
        sequence.Append(
            GetTransform().TweenScale(shape, PULSATE_ANIMATION_TIME).SetEase(engine::Ease::InOutSine));
    }
    // Repeats without end, until Hide kills the tweens of the transform.
    sequence.SetLoops(-1, engine::Loop::Yoyo);
}

void ItemBubble::Hide() {
    isPulsating = false;
    GetTransform().KillTweens();
    GetTransform().TweenScale(0, HIDE_ANIMATION_TIME).SetEase(engine::Ease::InBack);
    Enter(State::Hiding);
}

void ItemBubble::OnPointerClick(engine::PointerEvent&) {
    // The event is raised last, so listeners hear only of clicks that count. If they refuse, the
    // bubble goes on as before; if they accept, the item is let go before hiding, and that leads
    // to Deactivated instead of another round.
    if (state != State::Hiding && state != State::Deactivated && item && BubbleClicked.Raise(*item)) {
        item = nullptr;
        Hide();
    }
}

}  // namespace ClawMinigame
