/*
 * Puts the bands in the descending order both renderers expect; the line comes last because its
 * points start from the rectangle's height.
 */
#include "framework/Base/Performance/Graph.h"

#include <algorithm>

namespace Varnholt {

void Graph::Init() {
    std::ranges::stable_sort(sections, std::ranges::greater(), &GraphVerticalSection::value);
    backgroundRenderer->Init(sections, textPrefab, secondsToSave);
    engine::RectOf(Owner()).SetHeight(backgroundRenderer->GetRect().Size().y + bottomPadding);
    lineRenderer->Init(secondsToSave, sections);
}

}  // namespace Varnholt
