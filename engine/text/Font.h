#pragma once

#include <unordered_map>

#include "engine/base/Maths.h"
#include "engine/content/Assets.h"
#include "engine/draw/Texture.h"

struct FT_FaceRec_;

namespace engine {

/// The picture of a letter, alone and with the outline around it, on a page that many letters share.
struct Glyph {
    const Texture* page = nullptr;  // none for a letter that shows nothing
    Rect part;                      // on the page, from 0 to 1, the upper left corner first
    Rect outlinePart;
};

/// A typeface. All its measures are shares of the size in which a text is written.
class Font : public Asset {
public:
    static constexpr std::string_view ENDING = ".otf";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    ~Font() override;

    /// From the baseline of one line to that of the next.
    float LineHeight() const { return lineHeight; }
    /// The upper edge of a line, seen from its baseline. Capital letters stand in the middle of the line.
    float LineTop() const { return (lineHeight + capitalHeight) / 2; }

    /// How far a letter moves the pen on.
    float Advance(char32_t letter) { return Measure(letter).advance; }
    /// How much nearer two letters stand than their widths say; below 0 for nearer.
    float Kerning(char32_t left, char32_t right) const;
    /// What a letter covers with an outline of this width, seen from the pen on the baseline.
    Rect Area(char32_t letter, float outline);

    /// The letter as it looks when its size takes up so many pixels. The picture fills exactly the letter's
    /// area.
    const Glyph& Draw(char32_t letter, int pixels, float outline);

private:
    struct Measures {
        float advance = 0;
        Rect box;  // around the letter itself
    };
    const Measures& Measure(char32_t letter);
    Glyph DrawNew(char32_t letter, int pixels, float outline);

    FT_FaceRec_* face = nullptr;
    std::string content;  // of the file, which the face reads from
    float lineHeight = 1;
    float capitalHeight = 0.7f;
    std::unordered_map<char32_t, Measures> measures;
    std::unordered_map<uint64_t, Glyph> glyphs;
};

}  // namespace engine
