/*
 * Gives one sorting order to the main renderer, the additional ones and their groups, so that the
 * object moves through the drawing order as a whole.
 */
#include "game/HubArea/Things/RenderedObjectBase.h"

namespace HubArea {

void RenderedObjectData::SetSortingOrder(int order) const {
    renderer->sortingOrder = order;
    if (sortingGroup) {
        sortingGroup->sortingOrder = order;
    }
}

void RenderedObjectBase::SetSortingOrder(int order) {
    rendererData.SetSortingOrder(order);
    for (const RenderedObjectData& each : additionalRendererData) {
        each.SetSortingOrder(order);
    }
}

}  // namespace HubArea
