#pragma once

#include <vector>

#include "engine/interface/Graphic.h"
#include "framework/Base/Performance/GraphVerticalSection.h"

namespace Varnholt {

/// The line of a graph: the newest values, which run out at the left. Its rectangle is that of the bands, and
/// each band is a scale of its own.
class UILineRenderer : public engine::Graphic {
public:
    /// Begins a new line. The bands come from the uppermost down.
    void Init(float secondsToSave, const std::vector<GraphVerticalSection>& newSections);
    /// Does nothing until it is time for the next point.
    void AddValue(float value);

    /// Of the bands that the lowest and the highest point are in.
    const engine::Color& MinValueColor() const { return minValueColor; }
    const engine::Color& MaxValueColor() const { return maxValueColor; }

    /// How high a value stands, in interface units.
    float HeightOf(float value) const;

    void Draw(engine::DrawList& list, const engine::Color& shade) override;

    FIELDS(UILineRenderer, engine::Graphic, dataLength, lineWidth, startValue)

private:
    engine::Color ColorAt(float height) const;

    int dataLength = 60;   // how many points there are
    float lineWidth = 2;   // in interface units
    float startValue = 0;  // where the points begin, as a share of the height

    std::vector<GraphVerticalSection> sections;
    std::vector<float> heights;       // of the points, the oldest first
    std::ptrdiff_t filledPoints = 0;  // the newest ones, which stand for a value
    float totalSectionsSize = 0;
    float secondsForPoint = 0;
    double lastUpdated = 0;
    engine::Color minValueColor = engine::WHITE;
    engine::Color maxValueColor = engine::WHITE;
};

}  // namespace Varnholt
