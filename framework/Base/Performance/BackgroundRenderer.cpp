/*
 * Draws the coloured bands behind a graph and places their labels. Init takes the sections, sets
 * the height to the sum of their sizes and spreads the time labels over the width; Draw then
 * stacks one quad per section. Both go through the sections from last to first, upwards from the
 * bottom, and must keep the same order for labels and bands to match.
 */
#include "framework/Base/Performance/BackgroundRenderer.h"

#include <ranges>

namespace Varnholt {

void BackgroundRenderer::Init(const std::vector<GraphVerticalSection>& newSections,
                              const engine::AssetRef<engine::Template>& text, float secondsToSave) {
    sections = newSections;
    float height = 0;
    for (const GraphVerticalSection& section : sections | std::views::reverse) {
        height += static_cast<float>(section.size);
        if (text) {
            auto& value = text->Copy<engine::Text>(&Owner());
            // The height already includes this section, so the label sits half its own height
            // below the band's upper edge.
            value.GetRect().SetAnchoredY(height - value.GetRect().Size().y / 2);
            value.SetText(std::to_string(section.value));
        }
    }
    GetRect().SetHeight(height);
    // At least 1, so that a single label does not divide by zero.
    const float steps = std::max(static_cast<float>(horizontalSection.size()) - 1, 1.0f);
    for (size_t i = 0; i < horizontalSection.size(); ++i) {
        const float share = static_cast<float>(i) / steps;
        horizontalSection[i]->GetRect().SetAnchoredX(share * GetRect().Size().x);
        // Five labels over 10 seconds read -10s, -7s, -5s, -2s and -0s, since fractions are cut
        // off.
        horizontalSection[i]->SetText(fmt::format("-{}s", static_cast<int>(secondsToSave * (1 - share))));
    }
}

void BackgroundRenderer::Draw(engine::DrawList& list, const engine::Color& shade) {
    const engine::Rect rect = GetRect().LocalRect();
    float low = rect.position.y;
    for (const GraphVerticalSection& section : sections | std::views::reverse) {
        const float high = low + static_cast<float>(section.size);
        const engine::Vec2 corners[] = {
            {rect.position.x, low}, {rect.position.x, high}, {rect.Max().x, high}, {rect.Max().x, low}};
        // One quad has four vertices, which the four corners fill in order around the band.
        engine::Vertex* vertex = list.AddQuads(nullptr, 1);
        for (const engine::Vec2 corner : corners) {
            vertex->position = GetTransform().ToWorld({corner, 0});
            vertex->color = section.color * color * shade;
            ++vertex;
        }
        low = high;
    }
}

}  // namespace Varnholt
