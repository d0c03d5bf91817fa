/*
 * Gives pictures a size at once and brings their pixels to the chip later. OpenFile takes a
 * picture that is ready, or reads only its header. Bring then unpacks it on a worker and uploads
 * as many rows as `room` allows, while Bind uploads everything in one go if nothing is there yet.
 * Both go through MakeRoom and UploadRows, which work on the texture that Select has bound.
 * `reading`, `nextPicture` and `bytesOnChip` tell how far it has come. Textures from Create keep
 * their picture, so that Write can change it.
 */
#include "engine/draw/Texture.h"

#include <epoxy/gl.h>

#include <limits>

#include "engine/base/Guard.h"
#include "engine/content/Preload.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"

namespace engine {

namespace {

std::vector<std::string>& SmallOnes() {
    // Never deleted, so it outlives every texture, even those that go at the exit.
    static auto* beginnings = new std::vector<std::string>;
    return *beginnings;
}

// And has the chip read its rows one right after the other.
int FormatOf(const Picture& picture) {
    // A row is a multiple of the pixel size long, so with this alignment the chip expects no
    // padding. Of two bytes, the first serves as red, green and blue, the second as alpha.
    glPixelStorei(GL_UNPACK_ALIGNMENT, picture.pixelSize);
    return picture.pixelSize == 4 ? GL_RGBA : GL_LUMINANCE_ALPHA;
}

}  // namespace

std::shared_ptr<Asset> Texture::OpenFile(const std::string& file) {
    if (const PictureNotes notes = Picture::ReadNotes(file); !notes.page.empty()) {
        return OpenPart(notes);
    }
    std::shared_ptr<Picture> picture;
    if (Preload::IsReady(file)) {
        picture = std::static_pointer_cast<Picture>(Preload::Take(file));
    }
    if (!picture) {
        picture = Picture::ReadSize(file);          // throws with what is wrong
        picture->whole = Preload::TakeLater(file);  // nobody needs the pixels before it is drawn
    }
    auto texture = std::make_shared<Texture>();
    const PictureNotes& notes = picture->notes;
    // Measured before TakeHalf may swap the picture, so a small one still covers the same area.
    // 250 pixels at a scale of 2 are 125 units.
    texture->size = Vec2(picture->width, picture->height) / notes.scale;
    texture->borders = {notes.slice.x, notes.slice.y, notes.slice.z, notes.slice.w};
    // TakeHalf compares this name, so it has to be set before.
    texture->file = file;
    texture->picture = std::move(picture);
    texture->TakeHalf();
    return texture;
}

std::shared_ptr<Texture> Texture::OpenPart(const PictureNotes& notes) {
    auto texture = std::make_shared<Texture>();
    texture->page = Assets::Open<Texture>(notes.page);
    texture->size = notes.place.size / notes.scale;
    texture->borders = {notes.slice.x, notes.slice.y, notes.slice.z, notes.slice.w};
    // Pixels divided by the page's size, which is in units: these are shares of the page as long
    // as its own scale is 1. 512 on a page of 1024 gives 0.5.
    texture->place = {notes.place.position / texture->page->size, notes.place.size / texture->page->size};
    return texture;
}

AssetRef<Texture> Texture::Create(int width, int height, bool isSmooth) {
    auto texture = std::make_shared<Texture>();
    texture->size = {width, height};
    texture->isSmooth = isSmooth;
    texture->picture = std::make_shared<Picture>();
    texture->picture->pixelSize = 2;  // until somebody writes colours
    texture->picture->SetSize(width, height);
    return texture;
}

const AssetRef<Texture>& Texture::White() {
    static const auto* white = [] {
        constexpr uint8_t OPAQUE = 255;
        auto texture = Create(1, 1);
        texture->Write(0, 0, 1, 1, &OPAQUE, Pixels::Alpha);
        return new AssetRef<Texture>(std::move(texture));
    }();
    return *white;
}

Texture::~Texture() {
    if (handle) {
        glDeleteTextures(1, &handle);
    }
}

void Texture::Write(int x, int y, int width, int height, const uint8_t* pixels, Pixels kind) {
    // Needs the picture in memory, which a texture from a file gives up after its upload. The area
    // must lie inside it; nothing here checks that.
    if (kind == Pixels::Rgba && picture->pixelSize < 4) {
        picture->AddColors();
        bytesOnChip = 0;  // what is there has no room for them
    }
    for (int row = y; row < y + height; ++row) {
        uint8_t* to = picture->Row(row) + picture->pixelSize * x;
        if (kind == Pixels::Rgba) {
            std::copy_n(pixels, 4 * width, to);
            pixels += 4 * width;
        } else {
            for (int i = 0; i < width; ++i) {
                to = std::fill_n(to, picture->pixelSize, *pixels++);
            }
        }
    }
    // Equal ends mean that nothing has changed. Rows 10 to 20 and then 40 to 50 become one range
    // from 10 to 50, with what lies between.
    changedFrom = changedFrom == changedTo ? y : std::min(changedFrom, y);
    changedTo = std::max(changedTo, y + height);
}

void Texture::ShowSmall(std::vector<std::string> beginnings) {
    SmallOnes() = std::move(beginnings);
    for (const std::shared_ptr<Asset>& each : Assets::AllHeld()) {
        const auto* texture = dynamic_cast<const Texture*>(each.get());
        if (texture && !texture->reading) {  // the chip may have a part of it
            texture->TakeHalf();
        }
    }
}

void Texture::TakeHalf() const {
    // `isSmall` keeps it from being halved twice. A picture without pixels waits until MakeRoom
    // has them and asks again.
    if (!isSmall && picture && picture->MemoryUse() > 0 && IsShownSmall()) {
        isSmall = true;
        // The copy keeps the half alive while the whole picture that owns it goes. A single pixel
        // has no half and stays.
        picture = picture->half ? std::shared_ptr(picture->half) : picture;
    }
}

bool Texture::IsShownSmall() const {
    return std::ranges::any_of(SmallOnes(), [&](const std::string& each) { return file.starts_with(each); });
}

size_t Texture::MemoryUse() const {
    return bytesOnChip + (picture ? picture->MemoryUse() : 0);
}

void Texture::Bind(size_t& room) const {
    Select();
    // Stays zero until the last row has arrived, so a texture that Bring has only begun is
    // finished here, whatever the room.
    if (bytesOnChip == 0) {
        return UploadAll();
    }
    if (changedFrom < changedTo) {
        UploadChangedRows();
    }
    if (reading || isSmall != IsShownSmall()) {
        ChangeSize(room);
    }
}

void Texture::Select() const {
    if (!handle) {
        glGenTextures(1, &handle);
    }
    glBindTexture(GL_TEXTURE_2D, handle);
}

bool Texture::Bring(size_t& room) const {
    if (!reading) {
        // The worker gets the picture for itself, and an empty one stands in meanwhile. Its
        // pointer is a copy, so the pixels live on even if the texture goes.
        nextPicture = std::exchange(picture, std::make_shared<Picture>());
        reading = Workers::Start([packed = nextPicture] { packed->Unpack(); });
    }
    if (!reading->IsDone() || room == 0) {
        return false;
    }
    Select();
    // MakeRoom empties `nextPicture`, so this happens once; later calls only go on with the rows.
    if (nextPicture) {
        MakeRoom();
        room -= std::min(room, picture->MemoryUse());  // some drivers take as long for it as for the pixels
    }
    return UploadRows(room);
}

void Texture::ChangeSize(size_t& room) const {
    if (!reading) {
        nextPicture = std::make_shared<Picture>();
        // The pixels were given up after the upload, so the file is read again. What is on the
        // chip stays in use until then.
        reading = Workers::Start([to = nextPicture, file = file] { *to = std::move(*Picture::Read(file)); });
    } else if (reading->IsDone() && room > 0) {
        // The new picture is a whole one; TakeHalf in MakeRoom decides afresh whether its half
        // will do.
        isSmall = false;
        UploadAll();
        room -= std::min(room, 2 * bytesOnChip);
    }
}

void Texture::UploadAll() const {
    if (reading) {
        reading->Wait();
    }
    MakeRoom();
    size_t room = std::numeric_limits<size_t>::max();
    UploadRows(room);
}

void Texture::MakeRoom() const {
    if (nextPicture) {
        picture = std::move(nextPicture);
    }
    // Does nothing to pixels that a worker has unpacked already.
    picture->Unpack();
    if (picture->pixels.empty()) {
        picture->SetSize(1, 1);  // clear, should the file be gone or broken by now
        Guard([this] { picture = Picture::Read(file); });
    }
    TakeHalf();
    // Told first: a driver that knows of the halves makes room for all of them at once, and not one by one.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    const int halves = isBlended ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR_MIPMAP_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isSmooth ? halves : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, isSmooth ? GL_LINEAR : GL_NEAREST);
    int level = 0;
    for (Picture* each = picture.get(); each; each = each->half.get()) {
        const int format = FormatOf(*each);
        glTexImage2D(GL_TEXTURE_2D, level++, format, each->width, each->height, 0, format, GL_UNSIGNED_BYTE,
                     nullptr);
        each->rowsOnChip = 0;
    }
}

bool Texture::UploadRows(size_t& room) const {
    int level = 0;
    for (Picture* each = picture.get(); each; each = each->half.get()) {
        const auto rowSize = static_cast<size_t>(each->width * each->pixelSize);
        const int missing = each->height - each->rowsOnChip;
        // Only whole rows go: with 10000 bytes of room and rows of 4096 it is two, and the next
        // call goes on at the third. Room for less than a row brings nothing forward.
        const int rows = static_cast<int>(std::min(room / rowSize, static_cast<size_t>(missing)));
        if (rows > 0) {
            glTexSubImage2D(GL_TEXTURE_2D, level, 0, each->rowsOnChip, each->width, rows, FormatOf(*each),
                            GL_UNSIGNED_BYTE, each->Row(each->rowsOnChip));
        }
        each->rowsOnChip += rows;
        room -= static_cast<size_t>(rows) * rowSize;
        if (rows < missing) {
            return false;
        }
        ++level;
    }
    // No halves of its own, as with textures from Create, so the chip makes them.
    if (level == 1) {
        glGenerateMipmap(GL_TEXTURE_2D);
    }
    // Each half has a quarter of the pixels, and 1 + 1/4 + 1/16 and so on comes to 4/3.
    bytesOnChip = picture->pixels.size() * 4 / 3;  // with its halves
    changedTo = changedFrom = 0;
    reading = nullptr;
    // What came from a file can be read again; what was written by hand exists only here.
    if (!file.empty()) {
        picture = nullptr;
    }
    return true;
}

void Texture::UploadChangedRows() const {
    // Only the full size is sent, so the chip has to make the halves anew, or the picture would
    // look old when drawn small.
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, changedFrom, picture->width, changedTo - changedFrom,
                    FormatOf(*picture), GL_UNSIGNED_BYTE, picture->Row(changedFrom));
    glGenerateMipmap(GL_TEXTURE_2D);
    changedTo = changedFrom = 0;
}

}  // namespace engine
