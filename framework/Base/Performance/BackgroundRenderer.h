#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/interface/Text.h"
#include "framework/Base/Performance/GraphVerticalSection.h"

namespace Varnholt {

/// The bands behind the line of a graph, with the values at their edges and the seconds below. Its rectangle
/// becomes as tall as the bands are together.
class BackgroundRenderer : public engine::Graphic {
public:
    /// The bands from the uppermost down. Without a template for the texts the values are not written.
    void Init(const std::vector<GraphVerticalSection>& newSections,
              const engine::AssetRef<engine::Template>& text, float secondsToSave);

    void Draw(engine::DrawList& list, const engine::Color& shade) override;

    FIELDS(BackgroundRenderer, engine::Graphic, horizontalSection)

private:
    std::vector<engine::Ref<engine::Text>> horizontalSection;  // along the time, from the left

    std::vector<GraphVerticalSection> sections;
};

}  // namespace Varnholt
