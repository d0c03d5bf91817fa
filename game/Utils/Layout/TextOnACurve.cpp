/*
 * Checks the text in each late update and, when it or the curve has changed, lays it out straight
 * and moves every letter by the matrix from Bend. The rebuild must come first, because the corners
 * are changed in place and letters already bent would be bent again.
 */
#include "game/Utils/Layout/TextOnACurve.h"

namespace Utils {

void TextOnACurve::LateUpdate() {
    auto& text = *Get<engine::Text>();
    if (!isBent || text.HasChanged()) {
        text.Rebuild();
        BendLetters(text);
        isBent = true;
    }
}

void TextOnACurve::BendLetters(engine::Text& text) const {
    const std::vector<engine::Rect>& lines = text.Lines();
    if (lines.empty()) {
        return;
    }
    const auto left = [](const engine::Rect& line) { return line.position.x; };
    const auto right = [](const engine::Rect& line) { return line.Max().x; };
    // The edges are those of all lines together, so a shorter line keeps its place relative to the
    // longest.
    const float min = std::ranges::min(lines, {}, left).position.x;
    const float max = std::ranges::max(lines, {}, right).Max().x;
    for (engine::Text::Character& letter : text.Characters()) {
        const float middle = (letter.corners[0].x + letter.corners[2].x) / 2;
        const float drop = lines[0].position.y - lines[static_cast<size_t>(letter.line)].position.y;
        // The floor of 1 avoids dividing by zero when the text has no width.
        const float share = (middle - min) / std::max(max - min, 1.0f);
        const engine::Matrix way = Bend({middle, share, drop, text.Characters().size() / lines.size()});
        for (engine::Vec3& corner : letter.corners) {
            // Moves the middle of the baseline to the origin, the point about which Bend's matrix
            // turns.
            corner -= engine::Vec3(middle, letter.baseline, 0);
            corner = engine::Vec3(way * engine::Vec4(corner, 1));
        }
    }
}

}  // namespace Utils
