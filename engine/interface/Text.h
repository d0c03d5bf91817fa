#pragma once

#include "engine/interface/Graphic.h"
#include "engine/text/Lines.h"

namespace engine {

/// Writing on a canvas, with an outline and a shadow if wanted. Its letters are seen in the colour of the
/// element, unless a tag says otherwise (see ReadLetters). Without a font it shows nothing. A text in the
/// world stands on a canvas of its own: its object has a Canvas of the kind World beside the Text.
class Text : public Graphic {
public:
    Text() { isTouchTarget = false; }

    const std::string& Content() const { return text; }
    void SetText(std::string newText);
    void SetSize(float newSize);
    /// Whether the text shrinks until it fits into its rectangle.
    void SetAutoSized(bool autoSized);

    /// The width that it needs on one line, and the height that it needs in the width it has.
    float PreferredWidth() const;
    float PreferredHeight() const;

    /// One letter as it will be drawn. Code may bend a text by moving the corners.
    struct Character {
        Letter letter;
        std::array<Vec3, 4> corners;  // lower left, upper left, upper right, lower right, seen from the pivot
        float baseline;
        int line;
    };
    std::vector<Character>& Characters() { return characters; }
    /// The places of the lines, as tall as the font's lines are.
    const std::vector<Rect>& Lines() const { return lines; }

    /// Whether the letters were placed anew, or have to be, since the last call of Rebuild.
    bool HasChanged() const { return hasChanged || IsOutdated(); }
    /// Places all letters now, straight as they were.
    void Rebuild();

    void Draw(DrawList& list, const Color& shade) override;

    FIELDS(Text, Graphic, text, hasTags, font, size, isAutoSized, smallestSize, isWrapping, lineSpacing,
           alignment, outlineWidth, outlineColor, shadowOffset, shadowColor)

private:
    bool IsOutdated() const { return isOutdated || placedRoom != GetRect().Size(); }
    void PlaceLetters();
    void PlaceLine(const std::vector<Letter>& letters, const TextLine& line, Vec2 pen);

    /// The lines of the text when it is written in this size in so wide a room.
    std::vector<TextLine> Break(const std::vector<Letter>& letters, float tried, float room) const;
    /// The height of lines written in this size.
    float HeightOf(size_t lineCount, float tried) const;
    float FindFittingSize(const std::vector<Letter>& letters, Vec2 room) const;

    /// The letters are drawn several times, one on top of the other: shadow, outline, the letters themselves.
    struct Layer {
        Rect Glyph::*part;
        Color color;
        Vec2 offset{0};
        bool hasOwnColors = false;  // whether the letters keep the colours that tags give them
    };
    void DrawLayer(DrawList& list, const Layer& layer, const Color& shade) const;

    std::string text;
    bool hasTags = true;  // not for what people have typed
    AssetRef<Font> font;
    float size = 48;
    bool isAutoSized = false;
    float smallestSize = 16;  // of a text that shrinks to fit
    bool isWrapping = false;
    float lineSpacing = 1;
    Vec2 alignment{0.5f};  // 0 is left or below, 1 right or above
    float outlineWidth = 0;
    Color outlineColor;
    Vec2 shadowOffset{0};
    Color shadowColor = CLEAR;

    std::vector<Character> characters;
    std::vector<const Glyph*> glyphs;  // of the characters, as fine as they were last drawn
    std::vector<Rect> lines;
    float placedSize = 0;  // of the letters as they stand
    Vec2 placedRoom{0};    // the size of the rectangle that they were placed in
    bool isOutdated = true;
    bool hasChanged = true;
};

}  // namespace engine
