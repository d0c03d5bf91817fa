/*
 * Shows or hides the pieces of a house stage and remembers where they stand. Pieces without a
 * graphic are skipped throughout.
 */
#include "game/HubArea/House/HouseStageGraphics.h"

namespace HubArea::House {

namespace {

void SetActive(const std::vector<HouseUpgradeObject>& pieces, bool isActive) {
    for (const HouseUpgradeObject& each : pieces) {
        if (each.graphic) {
            each.graphic->SetActive(isActive);
        }
    }
}

}  // namespace

void HouseStageGraphics::Init() {
    for (auto* pieces : {&graphics, &graphicsToRemove}) {
        for (HouseUpgradeObject& each : *pieces) {
            // startingPos isn't among the FIELDS, so it has to be read from the scene here.
            if (each.graphic) {
                each.startingPos = each.graphic->GetTransform().Position();
            }
        }
    }
}

void HouseStageGraphics::SetObjectsActive(bool isActive) const {
    SetActive(graphics, isActive);
    // Hiding a stage leaves the pieces it replaced as they are.
    if (isActive) {
        SetActive(graphicsToRemove, false);
    }
}

}  // namespace HubArea::House
