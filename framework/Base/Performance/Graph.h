#pragma once

#include "framework/Base/Performance/BackgroundRenderer.h"
#include "framework/Base/Performance/UILineRenderer.h"

namespace Varnholt {

/// How a value went in the last minute: a line in front of coloured bands.
class Graph : public engine::Component {
public:
    static constexpr bool NEEDS_RECT = true;

    /// Begins anew, and makes its rectangle as tall as the bands and what is written below them.
    void Init();
    void AddValue(float value) { lineRenderer->AddValue(value); }
    /// Of the worst value that can be seen.
    const engine::Color& GetColorForIndicator() const {
        return useMaxValueForIndicator ? lineRenderer->MaxValueColor() : lineRenderer->MinValueColor();
    }

    FIELDS(Graph, engine::Component, sections, backgroundRenderer, lineRenderer, textPrefab, secondsToSave,
           bottomPadding, useMaxValueForIndicator)

private:
    std::vector<GraphVerticalSection> sections;
    engine::Ref<BackgroundRenderer> backgroundRenderer;
    engine::Ref<UILineRenderer> lineRenderer;
    engine::AssetRef<engine::Template> textPrefab;  // a Text, for the values
    float secondsToSave = 60;                       // the time that is seen
    float bottomPadding = 30;
    bool useMaxValueForIndicator = false;  // where much is bad
};

}  // namespace Varnholt
