#pragma once

#include "engine/interface/PointerEvent.h"
#include "game/ClawMinigame/Items/ItemBase.h"

namespace ClawMinigame {

/// A soap bubble with an item in it. It waits until the machine is empty enough, rises through it, and comes
/// again if nobody has burst it. The items manager drives it.
class ItemBubble : public engine::Component, public engine::PointerClickHandler {
public:
    /// Whoever listens takes the item, which is still at its place in the bubble, and answers true. Else it
    /// stays there.
    engine::Event<bool(ItemBase& item)> BubbleClicked;

    /// It comes when at most this share of the items is left, after the delay in seconds.
    void Init(ItemBase& newItem, float newShowDelay, float ceilingY, float newThreshold);
    void SetBubbleSprite(engine::AssetRef<engine::Texture> sprite) {
        bubbleRenderer->sprite = std::move(sprite);
    }
    /// With the share of the items that are left in the machine.
    void UpdateManually(float fill);

    /// None when it is free.
    ItemBase* Item() const { return item.Get(); }
    float Delay() const { return showDelay; }
    float Threshold() const { return threshold; }
    bool IsDeactivated() const { return state == State::Deactivated; }

    FIELDS(ItemBubble, engine::Component, bubbleRenderer)

private:
    enum class State { Waiting, Showing, Hiding, Deactivated };

    void OnPointerClick(engine::PointerEvent&) override;

    void Enter(State newState);
    void ShowUp();
    void Rise();
    void Pulsate();
    void Hide();

    engine::Ref<engine::SpriteRenderer> bubbleRenderer;

    engine::Ref<ItemBase> item;
    float threshold = 1;
    float showDelay = 0;
    float moveSpeed = 0;  // of its way, a second
    float scale = 1;
    engine::Vec3 initialPosition{0};
    engine::Vec3 targetPosition{0};
    State state{};
    float secondsInState = 0;
    bool hasAppeared = false;
    bool isPulsating = false;
};

}  // namespace ClawMinigame
