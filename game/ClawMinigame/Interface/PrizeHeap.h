#pragma once

#include "engine/interface/Image.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/ClawMinigame/Data/CollectedItemData.h"

namespace ClawMinigame {

/// Small prizes that drop into a basket one after the other, each as it was won.
class PrizeHeap : public engine::Component {
public:
    void Fill(const std::vector<CollectedItemData>& prizes);

    FIELDS(PrizeHeap, engine::Component, things, basket)

private:
    void Drop(engine::Image& thing, engine::Vec2 place, float size, float delay);

    std::vector<engine::Ref<engine::Image>> things;  // from back to front; no more than these are shown
    engine::Ref<engine::SkeletonGraphic> basket;
};

}  // namespace ClawMinigame
