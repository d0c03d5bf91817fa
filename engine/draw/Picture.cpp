/*
 * Turns a PNG of the content into pixels for the chip, and those into a packed form and back. Read
 * checks the file, decodes it, multiplies the colours by alpha and then builds the chain of
 * halves, along which Pack, Unpack and MemoryUse walk. ReadSize takes only the numbers from the
 * header and leaves the pixels empty; Unpack can fill them in later through `whole`.
 */
#include "engine/draw/Picture.h"

#include <png.h>

#include <cstring>
#include <stdexcept>
#include <utility>

#include "engine/content/FieldReader.h"
#include "engine/files/ContentFiles.h"

namespace engine {

namespace {

constexpr std::string_view PNG = ".png";

std::string ReadFile(const std::string& file) {
    if (std::optional<std::string> content = ContentFiles::Read(file)) {
        return *std::move(content);
    }
    throw std::runtime_error(file + ": there is no such picture");
}

// What the build may have written down about a picture.
template <class Facts>
Facts ReadBeside(const std::string& picture, std::string_view ending) {
    // Without such a file the facts keep their defaults. The last four characters are cut off
    // unchecked: "art/cat.png" becomes "art/cat.notes".
    Facts facts;
    const std::string file = picture.substr(0, picture.size() - PNG.size()).append(ending);
    if (const std::optional<std::string> text = ContentFiles::Read(file)) {
        FieldReader(file, "").ReadFields(ParseJson(*text), facts);
    }
    return facts;
}

// A number of the format, the highest byte first.
uint32_t NumberAt(std::string_view png, size_t place) {
    uint32_t number = 0;
    for (size_t i = 0; i < 4; ++i) {
        // Without the cast a byte from 128 up could be negative as a char and would set all the
        // higher bits. The bytes 0, 0, 1, 44 give 300.
        number = number << 8 | static_cast<uint8_t>(png[place + i]);
    }
    return number;
}

// Where the header tells the size.
constexpr size_t WIDTH_PLACE = 16;
constexpr size_t HEIGHT_PLACE = 20;

// Whether it is a PNG of a sane size whose parts all lie inside the file. The library would read on for ever
// when one claims to be longer.
bool IsWhole(std::string_view png) {
    constexpr size_t SIGNATURE = 8;
    constexpr size_t FRAME = 12;         // length, name and check sum of a part
    constexpr uint32_t LARGEST = 16384;  // no chip takes more pixels in a row
    // The length comes first, since NumberAt reads its four bytes without a check.
    if (png.size() < HEIGHT_PLACE + 4 || png.substr(1, 3) != "PNG" ||
        std::max(NumberAt(png, WIDTH_PLACE), NumberAt(png, HEIGHT_PLACE)) > LARGEST) {
        return false;
    }
    // Goes from part to part by the length that each one claims. A file that ends before its IEND
    // is not whole.
    for (size_t place = SIGNATURE; place + FRAME <= png.size();) {
        const size_t length = NumberAt(png, place);
        if (place + FRAME + length > png.size()) {
            return false;
        }
        if (png.substr(place + 4, 4) == "IEND") {
            return true;
        }
        place += FRAME + length;
    }
    return false;
}

bool Decode(const std::string& png, Picture& picture) {
    png_image source{};
    source.version = PNG_IMAGE_VERSION;
    if (!IsWhole(png) || !png_image_begin_read_from_memory(&source, png.data(), png.size())) {
        return false;
    }
    source.format = PNG_FORMAT_RGBA;
    // Has to come before the pixels are read: the library writes width times height times 4 bytes
    // into this room.
    picture.SetSize(static_cast<int>(source.width), static_cast<int>(source.height));
    return png_image_finish_read(&source, nullptr, picture.pixels.data(), 0, nullptr) != 0;
}

void MultiplyByAlpha(std::vector<uint8_t>& pixels) {
    for (size_t i = 0; i < pixels.size(); i += 4) {
        const unsigned alpha = pixels[i + 3];
        for (size_t color = i; color < i + 3; ++color) {
            // The 127 makes it round to the nearest: 101 at alpha 128 is 50.7 and gives 13055 /
            // 255 = 51.
            pixels[color] = static_cast<uint8_t>((pixels[color] * alpha + 127) / 255);
        }
    }
}

}  // namespace

PictureNotes Picture::ReadNotes(const std::string& file) {
    return ReadBeside<PictureNotes>(file, ".notes");
}

PictureParts Picture::ReadParts(const std::string& file) {
    return ReadBeside<PictureParts>(file, ".parts");
}

void Picture::SetSize(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
    pixels.resize(static_cast<size_t>(width) * static_cast<size_t>(height * pixelSize));
}

void Picture::AddColors() {
    const std::vector<uint8_t> white = std::move(pixels);
    pixelSize = 4;
    pixels.clear();
    pixels.reserve(2 * white.size());
    for (size_t i = 0; i < white.size(); i += 2) {
        // White that is multiplied by its alpha has that alpha in all four bytes, so one byte of
        // each pair is enough: 128, 128 becomes 128 four times.
        pixels.insert(pixels.end(), 4, white[i]);
    }
}

void Picture::MakeHalves() {
    for (Picture* whole = this; whole->width > 1 || whole->height > 1; whole = whole->half.get()) {
        whole->half = std::make_shared<Picture>();
        Picture& half = *whole->half;
        // Odd sizes round down: 5 by 3 becomes 2 by 1, then 1 by 1. The fifth column and the third
        // row are left out.
        half.SetSize(std::max(1, whole->width / 2), std::max(1, whole->height / 2));
        // At a width of 1 the pixel is its own neighbour, as the only row is its own lower one at
        // a height of 1, so nothing outside is read.
        const int right = whole->width > 1 ? 4 : 0;  // bytes to the neighbour
        for (int y = 0; y < half.height; ++y) {
            const uint8_t* upper = whole->Row(2 * y);
            const uint8_t* lower = whole->Row(std::min(2 * y + 1, whole->height - 1));
            uint8_t* to = half.Row(y);
            for (int x = 0; x < half.width; ++x, upper += 4 + right, lower += 4 + right) {
                for (int i = 0; i < 4; ++i) {
                    *to++ = static_cast<uint8_t>(
                        (upper[i] + upper[i + right] + lower[i] + lower[i + right] + 2) / 4);
                }
            }
        }
    }
}

void Picture::Pack() {
    for (Picture* each = this; each; each = each->half.get()) {
        const std::vector<uint8_t> whole = std::exchange(each->pixels, {});
        for (size_t i = 0; i < whole.size(); i += sizeof(uint32_t)) {
            uint32_t pixel;
            std::memcpy(&pixel, &whole[i], sizeof(pixel));
            // Runs go on across the ends of rows: 64 by 64 pixels of one colour become a single
            // pair of 8 bytes instead of 16384.
            if (each->packed.empty() || each->packed.back().second != pixel) {
                each->packed.emplace_back(0, pixel);
            }
            ++each->packed.back().first;
        }
        each->packed.shrink_to_fit();
    }
}

void Picture::Unpack() {
    if (whole) {
        // This takes over the size, the notes and the halves as well. When nothing comes, the
        // pixels stay empty, and Texture::MakeRoom reads the file itself.
        if (const auto read = std::static_pointer_cast<Picture>(whole())) {
            *this = std::move(*read);
        }
    }
    for (Picture* each = this; each; each = each->half.get()) {
        if (each->packed.empty()) {
            continue;
        }
        each->SetSize(each->width, each->height);
        uint8_t* to = each->pixels.data();
        for (const auto& [count, pixel] : std::exchange(each->packed, {})) {
            for (uint32_t i = 0; i < count; ++i, to += sizeof(pixel)) {
                std::memcpy(to, &pixel, sizeof(pixel));
            }
        }
    }
}

// Zero after ReadSize, which is how Texture::TakeHalf sees that there is nothing to halve yet.
size_t Picture::MemoryUse() const {
    return pixels.size() + packed.size() * sizeof(packed[0]) + (half ? half->MemoryUse() : 0);
}

std::shared_ptr<Picture> Picture::Read(const std::string& file) {
    auto picture = std::make_shared<Picture>();
    if (!Decode(ReadFile(file), *picture)) {
        throw std::runtime_error(file + ": this is not a PNG picture");
    }
    picture->notes = ReadNotes(file);
    // Must come before the halves: averages of colours that are not multiplied would let those of
    // clear pixels bleed into the edges.
    MultiplyByAlpha(picture->pixels);
    picture->MakeHalves();
    return picture;
}

std::shared_ptr<Picture> Picture::ReadSize(const std::string& file) {
    const std::string png = ReadFile(file);
    if (!IsWhole(png)) {
        throw std::runtime_error(file + ": this is not a PNG picture");
    }
    auto picture = std::make_shared<Picture>();
    picture->width = static_cast<int>(NumberAt(png, WIDTH_PLACE));
    picture->height = static_cast<int>(NumberAt(png, HEIGHT_PLACE));
    picture->notes = ReadNotes(file);
    return picture;
}

}  // namespace engine
