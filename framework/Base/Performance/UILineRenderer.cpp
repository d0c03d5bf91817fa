/*
 * Keeps a fixed row of point heights and draws it as a line that moves left as time passes. Init
 * must come first, since it sets the bands, the points and the seconds for each point. AddValue
 * shifts the row, turns the value into a height and picks the indicator colours from the lowest
 * and highest filled points; Draw reads the heights alone.
 */
#include "framework/Base/Performance/UILineRenderer.h"

#include <algorithm>
#include <ranges>

#include "engine/base/Time.h"

namespace Varnholt {

void UILineRenderer::Init(float secondsToSave, const std::vector<GraphVerticalSection>& newSections) {
    sections = newSections;
    totalSectionsSize = 0;
    for (const GraphVerticalSection& section : sections) {
        totalSectionsSize += static_cast<float>(section.size);
    }
    const int points = std::max(dataLength, 0);
    heights.assign(static_cast<size_t>(points), GetRect().Size().y * startValue);
    secondsForPoint = secondsToSave / static_cast<float>(std::max(points, 1));
    filledPoints = 0;
    lastUpdated = 0;
}

void UILineRenderer::AddValue(float value) {
    const double passed = std::floor((engine::Time::RealNow() - lastUpdated) / secondsForPoint);
    // With 60 points for 60 s, a value 2.5 s after the last fills two points. The upper limit
    // keeps the shift shorter than the row, and a call that comes too early gives 0.
    const auto newPoints =
        static_cast<std::ptrdiff_t>(std::clamp(passed, 0.0, std::max(dataLength - 1.0, 0.0)));
    if (newPoints == 0) {
        return;
    }
    std::shift_left(heights.begin(), heights.end(), newPoints);
    std::fill(heights.end() - newPoints, heights.end(), HeightOf(value));
    filledPoints = std::min<std::ptrdiff_t>(filledPoints + newPoints, dataLength);
    // At least one point is filled here, so the range is not empty. Points still at the start
    // value are left out and cannot decide the colours.
    const auto [lowest, highest] = std::minmax_element(heights.end() - filledPoints, heights.end());
    minValueColor = ColorAt(*lowest);
    maxValueColor = ColorAt(*highest);
    lastUpdated = engine::Time::RealNow();
}

float UILineRenderer::HeightOf(float value) const {
    const float height = GetRect().Size().y;
    // Starting at 1 avoids a division by zero when there are no bands or their values are all 0.
    int largest = 1;
    for (const GraphVerticalSection& section : sections) {
        largest = std::max(largest, section.value);
    }
    const float share = std::clamp(value / static_cast<float>(largest), 0.0f, 1.0f);
    if (share <= 0 || share >= 1 || sections.size() < 2) {
        return height * share;
    }
    float below = 0;  // the sizes of the bands that the value has passed
    float low = 0;
    for (const GraphVerticalSection& section : sections | std::views::reverse) {
        const auto high = static_cast<float>(section.value);
        const auto size = static_cast<float>(section.size);
        if (value <= high) {
            // Say the tops are 30 and 60, the sizes 20 and 40, and the rectangle 60 high: 45 is
            // halfway through the upper band, so it stands at 20 + 0.5 * 40 = 40.
            return height * (below + (value - low) / (high - low) * size) / totalSectionsSize;
        }
        below += size;
        low = high;
    }
    return height * below / totalSectionsSize;
}

engine::Color UILineRenderer::ColorAt(float height) const {
    float below = 0;
    for (const GraphVerticalSection& section : sections | std::views::reverse) {
        below += static_cast<float>(section.size);
        // The small surplus keeps a point on a band's upper edge in that band despite rounding.
        if (below > 0 && height * totalSectionsSize <= below * GetRect().Size().y * 1.0001f) {
            return section.indicatorColor;
        }
    }
    return engine::WHITE;
}

void UILineRenderer::Draw(engine::DrawList& list, const engine::Color& shade) {
    if (heights.size() < 2) {
        return;
    }
    const engine::Rect rect = GetRect().LocalRect();
    const float step = rect.size.x / static_cast<float>(heights.size() - 1);
    engine::Vertex* vertex = list.AddQuads(nullptr, static_cast<int>(heights.size()) - 1);
    for (size_t i = 0; i + 1 < heights.size(); ++i) {
        const engine::Vec2 from = rect.position + engine::Vec2(step * static_cast<float>(i), heights[i]);
        const engine::Vec2 to =
            rect.position + engine::Vec2(step * static_cast<float>(i + 1), heights[i + 1]);
        const engine::Vec2 way = glm::normalize(to - from);
        // At right angles to the line, half its width to either side.
        const engine::Vec2 side = engine::Vec2(-way.y, way.x) * (lineWidth / 2);
        for (const engine::Vec2 corner : {from - side, from + side, to + side, to - side}) {
            vertex->position = GetTransform().ToWorld({corner, 0});
            vertex->color = color * shade;
            ++vertex;
        }
    }
}

}  // namespace Varnholt
