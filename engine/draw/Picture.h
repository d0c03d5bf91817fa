#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Maths.h"
#include "engine/base/OrderedMap.h"

namespace engine {

/// What the build wrote down about a picture. Most need no notes.
struct PictureNotes {
    float scale = 1;  // pixels for each unit of the drawing
    Vec4 slice{0};  // left, top, right and bottom border of a picture that stretches, in units of the drawing

    std::string page;  // the picture that this one lies on, together with others; empty for one of its own
    Rect place;        // there, in pixels from the upper left corner

    FIELDS(PictureNotes, NoBase, scale, slice, page, place)
};

/// Where the parts of a skeleton have gone that the build cut out of its drawing; none in one that it left
/// whole.
struct PictureParts {
    struct Part {
        Rect drawn;  // what of the drawing it shows, in units; empty when nothing is drawn there
        Rect place;  // where that lies in the picture, in pixels
        FIELDS(Part, NoBase, drawn, place)
    };
    Vec2 size{1};  // of the picture, in pixels
    OrderedMap<std::string, Part> parts;

    FIELDS(PictureParts, NoBase, size, parts)
};

/// Pixels in the order of the graphics chip: rows from top to bottom, red, green, blue and alpha in a byte
/// each, with the colours already multiplied by their alpha.
struct Picture {
    int width = 0;
    int height = 0;
    int pixelSize = 4;  // in bytes; as long as all of it is white, the alpha twice will do
    std::vector<uint8_t> pixels;
    std::vector<std::pair<uint32_t, uint32_t>> packed;  // in place of pixels: how many are alike, and which
    std::function<std::shared_ptr<void>()> whole;  // gives the same with its pixels, when a worker has them
    std::shared_ptr<Picture> half;                 // the same at half the size, down to a single pixel
    int rowsOnChip = 0;
    PictureNotes notes;

    /// Makes room for the pixels; new ones are clear.
    void SetSize(int newWidth, int newHeight);
    uint8_t* Row(int y) {
        return pixels.data() + static_cast<size_t>(y) * static_cast<size_t>(width * pixelSize);
    }
    void MakeHalves();
    /// Makes it small, with its halves, while nobody draws it: areas of one colour take hardly any room.
    void Pack();
    void Unpack();
    size_t MemoryUse() const;
    /// Gives white pixels room for colours.
    void AddColors();

    static PictureNotes ReadNotes(const std::string& file);
    static PictureParts ReadParts(const std::string& file);
    /// Reads a PNG of the content. Throws when it is missing or wrong. May run on any thread.
    static std::shared_ptr<Picture> Read(const std::string& file);
    /// The same without its pixels, which is much faster.
    static std::shared_ptr<Picture> ReadSize(const std::string& file);
};

}  // namespace engine
