#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Maths.h"
#include "engine/content/Assets.h"
#include "engine/files/Workers.h"

namespace engine {

struct Picture;
struct PictureNotes;

/// A picture in the memory of the graphics chip. Made from a PNG of the content, which is a drawing until the
/// game is built; its size is that of the drawing, however fine it was made. Several may lie on one page
/// (content/pages.json), which nobody but the painter notices.
class Texture : public Asset {
public:
    static constexpr std::string_view ENDING = ".png";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    /// A clear one for code to write on, such as a page of letters. One that is not smooth keeps its pixels
    /// as squares when it is enlarged.
    static AssetRef<Texture> Create(int width, int height, bool isSmooth = true);
    /// A single white pixel, for what has a colour but no picture.
    static const AssetRef<Texture>& White();

    ~Texture() override;

    /// Width and height in interface units, which are hundredths of a world unit.
    Vec2 Size() const { return size; }

    /// What keeps its size at the edges when the picture stretches, in the same units.
    struct Borders {
        float left = 0, top = 0, right = 0, bottom = 0;
    };
    const Borders& SliceBorders() const { return borders; }

    size_t MemoryUse() const override;

    /// Files whose paths begin like this are shown small from now on, so half their width and height will do
    /// on the chip. A scene says so and takes it back with an empty list: what is drawn already changes its
    /// size as soon as a worker has read it.
    static void ShowSmall(std::vector<std::string> beginnings);

    /// Lets it come to the chip over several frames once it is drawn, and not be seen before. For what nobody
    /// can miss yet; anything else is there when it is first drawn, however long that takes.
    void LetComeLate() const { Sheet().mayComeLate = true; }

    /// Has the chip read one of its halves at a time in place of two, which costs a third less. Only for what
    /// keeps its size on the screen but for the cameras' zooms: while something grows by itself one would see
    /// the change from one to the next.
    void ReadOneHalf() const { Sheet().isBlended = false; }

    /// Four bytes for each pixel, the colours multiplied by their alpha, or one: white of this opacity.
    enum class Pixels { Rgba, Alpha };
    /// Writes on a part of a created texture, row by row from its upper left corner.
    void Write(int x, int y, int width, int height, const uint8_t* pixels, Pixels kind);

    /// What the chip draws it from: itself, or the page that it lies on.
    const Texture& Sheet() const { return page ? *page : *this; }
    /// Its share of the sheet, from the upper left corner.
    const Rect& PlaceOnSheet() const { return place; }

private:
    friend class Painter;

    static std::shared_ptr<Texture> OpenPart(const PictureNotes& notes);

    /// Makes it the one that is drawn with; first brings what has changed to the graphics chip. Another size
    /// can wait until a frame has room for its bytes.
    void Bind(size_t& room) const;
    /// Has a worker unpack it, then hands the chip as much of it as there is room for. True when all is
    /// there.
    bool Bring(size_t& room) const;
    void Select() const;
    void UploadAll() const;
    void MakeRoom() const;
    bool UploadRows(size_t& room) const;
    void UploadChangedRows() const;
    bool IsShownSmall() const;
    /// Lets go the whole of a picture that waits for the chip when half will do.
    void TakeHalf() const;
    void ChangeSize(size_t& room) const;

    Vec2 size{0};
    Borders borders;
    AssetRef<Texture> page;
    Rect place{{0, 0}, {1, 1}};
    std::string file;  // empty for a created one
    bool isSmooth = true;
    mutable std::shared_ptr<Picture> picture;  // of a file only until it is on the chip
    mutable unsigned handle = 0;               // the chip's name for it; 0 before it is first drawn
    mutable size_t bytesOnChip = 0;
    mutable bool isSmall = false;  // on the chip
    mutable Workers::TaskHandle reading;
    mutable std::shared_ptr<Picture> nextPicture;  // the worker's, until the chip takes it
    mutable int changedFrom = 0;                   // the rows that were written since
    mutable int changedTo = 0;
    mutable bool mayComeLate = false;
    mutable bool isBlended = true;  // out of two halves
};

}  // namespace engine
