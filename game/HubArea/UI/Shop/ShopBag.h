#pragma once

#include <deque>

#include "game/Animation/ManualBasicObjectAnimator.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// Shows what the player has bought while the shop was open: each thing flies into the bag, and looks out of
/// it. The shop's popup drives it.
class ShopBag : public engine::Component {
public:
    /// Once, before anything is shown.
    void Init();
    void Clear();

    /// While one thing flies, no other can follow.
    bool IsReady() const { return !flight.IsRunning(); }
    void AddItem(const Shared::ItemGraphicData& picture);
    /// Whatever looks out of it hops: here I am!
    void CallAttention();
    void UpdateManually();

    FIELDS(ShopBag, engine::Component, items, flyingItem, sparkles)

private:
    std::vector<engine::Ref<Shared::ItemGraphic>> items;  // the places; the last one is filled first
    engine::Ref<Shared::ItemGraphic> flyingItem;
    std::vector<engine::Ref<Animation::ManualBasicObjectAnimator>> sparkles;

    std::vector<engine::Vec2> places;  // of the items at rest
    std::deque<size_t> filled;         // the oldest comes first
    engine::Tween flight;
};

}  // namespace HubArea
