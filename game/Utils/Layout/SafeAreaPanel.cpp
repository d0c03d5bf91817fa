/*
 * Anchors the panel to the screen's safe area, given as shares of the screen: an area from 100 to
 * 1900 on a width of 2000 gives 0.05 and 0.95. Anchors that already fit are not set again.
 */
#include "game/Utils/Layout/SafeAreaPanel.h"

#include "engine/app/Screen.h"
#include "engine/interface/RectTransform.h"

namespace Utils {

void SafeAreaPanel::Fit() {
    const engine::Rect area = engine::Screen::SafeArea();
    engine::Vec2 min = area.position / engine::Screen::Size();
    engine::Vec2 max = area.Max() / engine::Screen::Size();
    if (isOnlyHorizontal) {
        min.y = 0;
        max.y = 1;
    }
    engine::RectTransform& rect = engine::RectOf(Owner());
    if (rect.AnchorMin() != min || rect.AnchorMax() != max) {
        rect.SetAnchors(min, max);
    }
}

}  // namespace Utils
