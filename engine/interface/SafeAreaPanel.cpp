/*
 * Turns the safe area into anchors from 0 to 1, and sets them only when they differ, so that an
 * unchanged screen moves nothing.
 */
#include "engine/interface/SafeAreaPanel.h"

#include "engine/app/Screen.h"
#include "engine/interface/RectTransform.h"

namespace engine {

void SafeAreaPanel::Fit() {
    const Rect area = Screen::SafeArea();
    Vec2 min = area.position / Screen::Size();
    Vec2 max = area.Max() / Screen::Size();
    // For a widest shape of 2 on 2400 by 1000 this is 0.417, so x runs from 0.083 to 0.917.
    const float widestHalf = widestShape * Screen::Size().y / Screen::Size().x / 2;
    min.x = std::max(min.x, 0.5f - widestHalf);
    max.x = std::min(max.x, 0.5f + widestHalf);
    if (isOnlyHorizontal) {
        min.y = 0;
        max.y = 1;
    }
    RectTransform& rect = RectOf(Owner());
    if (rect.AnchorMin() != min || rect.AnchorMax() != max) {
        rect.SetAnchors(min, max);
    }
}

}  // namespace engine
