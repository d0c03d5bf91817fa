/*
 * Breaks a string into lines, places four corners for each letter and draws them in up to three
 * layers. The setters only mark the text as outdated; the work waits until Draw or Rebuild calls
 * PlaceLetters, which picks the size, breaks the lines and aligns them. Measures of the font and
 * widths of lines are multiples of the font size, so they are multiplied by the size in use, and a
 * room is divided by it. Draw then fetches one glyph for each character, and the layers read both
 * lists by the same index.
 */
#include "engine/interface/Text.h"

#include <limits>

#include "engine/interface/Canvas.h"

namespace engine {

namespace {

constexpr float ENDLESS = std::numeric_limits<float>::max();

// Letters are drawn in a few sizes and shrunk a little on the screen, so that a growing text does not need
// new pictures all the time.
int PixelsToDraw(float pixelsOnScreen) {
    constexpr float SMALLEST = 16;
    constexpr float LARGEST = 256;
    constexpr float STEP = 1.25f;
    float pixels = SMALLEST;
    // The sizes run 16, 20, 25, 31.25 and so on, so 30 pixels on the screen are drawn with 31.
    while (pixels < pixelsOnScreen && pixels < LARGEST) {
        pixels *= STEP;
    }
    return static_cast<int>(pixels);
}

// Needs at least one line, since the result of the search is dereferenced unchecked.
float WidestOf(const std::vector<TextLine>& lines) {
    return std::ranges::max_element(lines, {}, &TextLine::width)->width;
}

}  // namespace

void Text::SetText(std::string newText) {
    isOutdated |= newText != text;
    text = std::move(newText);
}

void Text::SetSize(float newSize) {
    isOutdated |= newSize != size;
    size = newSize;
}

void Text::SetAutoSized(bool autoSized) {
    isOutdated |= autoSized != isAutoSized;
    isAutoSized = autoSized;
}

float Text::PreferredWidth() const {
    return !font ? 0 : WidestOf(Break(ReadLetters(text, hasTags), size, ENDLESS)) * size;
}

float Text::PreferredHeight() const {
    return !font ? 0 : HeightOf(Break(ReadLetters(text, hasTags), size, GetRect().Size().x).size(), size);
}

void Text::Rebuild() {
    PlaceLetters();
    // PlaceLetters has just set this. When Draw places the letters it stays set, so code that
    // bends the text learns that its corners were replaced.
    hasChanged = false;
}

void Text::PlaceLetters() {
    const Rect room = GetRect().LocalRect();
    placedRoom = room.size;
    isOutdated = false;
    hasChanged = true;
    characters.clear();
    lines.clear();
    if (!font) {
        return;
    }
    const std::vector<Letter> letters = ReadLetters(text, hasTags);
    placedSize = isAutoSized ? FindFittingSize(letters, room.size) : size;
    const std::vector<TextLine> broken = Break(letters, placedSize, room.size.x);
    const float height = HeightOf(broken.size(), placedSize);
    // The upper edge of the whole block. In a room from -50 to 50, a height of 60 with alignment
    // 0.5 gives -50 + 40 * 0.5 + 60 = 30, so the block reaches from -30 to 30.
    float top = room.position.y + (room.size.y - height) * alignment.y + height;
    for (const TextLine& line : broken) {
        const float width = line.width * placedSize;
        const float left = room.position.x + (room.size.x - width) * alignment.x;
        const float lineHeight = font->LineHeight() * placedSize;
        // Must come before PlaceLine, which takes the index of the last entry as the line number
        // of its characters.
        lines.push_back({{left, top - lineHeight}, {width, lineHeight}});
        PlaceLine(letters, line, {left, top - font->LineTop() * placedSize});
        top -= lineHeight * lineSpacing;
    }
}

void Text::PlaceLine(const std::vector<Letter>& letters, const TextLine& line, Vec2 pen) {
    for (size_t i = line.first; i < line.end; ++i) {
        const float advance = AdvanceAt(letters, i, *font);
        const Rect area = font->Area(letters[i].code, outlineWidth / placedSize);
        Vec2 min = pen + area.position * placedSize;
        if (letters[i].fixedWidth > 0) {
            // Centres the letter in its fixed room: with an advance of 0.6, its own of 0.4 and
            // size 50, it moves 5 to the right.
            min.x += (advance - font->Advance(letters[i].code)) / 2 * placedSize;
        }
        const Vec2 max = min + area.size * placedSize;
        const int lineNumber = static_cast<int>(lines.size()) - 1;
        characters.push_back({letters[i],
                              {Vec3(min, 0), Vec3(min.x, max.y, 0), Vec3(max, 0), Vec3(max.x, min.y, 0)},
                              pen.y,
                              lineNumber});
        pen.x += advance * placedSize;
    }
}

std::vector<TextLine> Text::Break(const std::vector<Letter>& letters, float tried, float room) const {
    // At size 48 a room of 480 holds 10 font sizes, which is the unit that lines are measured in.
    return BreakLines(letters, *font, isWrapping ? room / tried : ENDLESS);
}

float Text::HeightOf(size_t lineCount, float tried) const {
    // Spacing counts only between lines: three lines of 60 with spacing 0.5 take 60 * (1 + 2 *
    // 0.5) = 120. The count must be at least 1, as it is unsigned.
    return font->LineHeight() * tried * (1 + static_cast<float>(lineCount - 1) * lineSpacing);
}

float Text::FindFittingSize(const std::vector<Letter>& letters, Vec2 room) const {
    constexpr int STEPS = 8;
    const auto fits = [&](float tried) {
        const std::vector<TextLine> broken = Break(letters, tried, room.x);
        return WidestOf(broken) * tried <= room.x && HeightOf(broken.size(), tried) <= room.y;
    };
    if (fits(size)) {
        return size;
    }
    // Halves the range between a size that is taken to fit and one that does not. Eight steps
    // narrow 16 to 48 down to an eighth of a unit. The lower end is returned, which is
    // smallestSize itself when nothing larger that was tried fits.
    float fitting = smallestSize;
    float tooLarge = size;
    for (int i = 0; i < STEPS; ++i) {
        const float middle = (fitting + tooLarge) / 2;
        (fits(middle) ? fitting : tooLarge) = middle;
    }
    return fitting;
}

void Text::Draw(DrawList& list, const Color& shade) {
    if (IsOutdated()) {
        PlaceLetters();
    }
    const float opacity = color.a * shade.a;
    if (characters.empty() || opacity <= 0) {
        return;
    }
    const auto* canvas = Owner().GetInParents<Canvas>();
    // Depends on how large the text is seen, so the glyphs are fetched at each drawing even when
    // no letter has moved.
    const int pixels = PixelsToDraw(placedSize * canvas->Fineness(GetTransform()));
    glyphs.clear();
    for (const Character& each : characters) {
        glyphs.push_back(&font->Draw(each.letter.code, pixels, outlineWidth / placedSize));
    }
    // No outline may cover the letter beside it, so each layer is drawn for all letters before the next.
    const auto shape = outlineWidth > 0 ? &Glyph::outlinePart : &Glyph::part;
    if (shadowColor.a > 0) {
        // Squared, so that the shadow fades faster than the letters: at an opacity of 0.5 it has
        // 0.25.
        DrawLayer(list, {shape, shadowColor, shadowOffset}, shade.WithAlpha(opacity * opacity));
    }
    if (outlineWidth > 0) {
        // In a text that fades, the places where outlines overlap would show, so they go first.
        DrawLayer(list, {shape, outlineColor}, shade.WithAlpha(opacity * opacity));
    }
    // The opacity already contains the alpha of the colour, which would otherwise count twice.
    DrawLayer(list, {&Glyph::part, color.WithAlpha(1), Vec2(0), true}, shade.WithAlpha(opacity));
}

void Text::DrawLayer(DrawList& list, const Layer& layer, const Color& shade) const {
    const Matrix& matrix = GetTransform().WorldMatrix();
    for (size_t i = 0; i < characters.size(); ++i) {
        if (!glyphs[i]->page) {
            continue;
        }
        const Character& character = characters[i];
        const Color seen = layer.hasOwnColors ? character.letter.color.value_or(layer.color) : layer.color;
        const Color32 mixed = seen * shade;
        const Vec2 min = (glyphs[i]->*layer.part).position;
        const Vec2 max = (glyphs[i]->*layer.part).Max();
        // In the order of the corners, from the lower left by way of the upper left. The lower
        // corners take max.y, as the picture's y runs downwards.
        const Vec2 places[] = {{min.x, max.y}, min, {max.x, min.y}, max};
        Vertex* vertex = list.AddQuads(glyphs[i]->page, 1);
        for (size_t corner = 0; corner < 4; ++corner, ++vertex) {
            // The offset is added before the matrix, so a shadow turns and grows with its text.
            const Vec3 place = character.corners[corner] + Vec3(layer.offset, 0);
            vertex->position = Vec3(matrix * Vec4(place, 1));
            vertex->uv = places[corner];
            vertex->color = mixed;
        }
    }
}

}  // namespace engine
