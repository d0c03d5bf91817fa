#pragma once

#include <string>
#include <vector>

#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// What the popups show of one day's reward.
struct RewardButtonData {
    int dayIndex = 0;  // within the week, from 0
    std::string title;
    int amount = 0;
    engine::Vec2 iconSize{0};
    Shared::ItemGraphicData picture;
    std::vector<Shared::ItemGraphicData> otherPieces{};  // of food
    bool isFriend = false;

    // Known once it is taken:
    engine::Ref<engine::SkeletonGraphic> wrapping{};  // what it was taken from
    std::string giving{};                             // that one's scene
};

}  // namespace HubArea
