/*
 * Cuts the parts out of a picture and packs them closely into a new one of the same name. Cut
 * reads the cells of the parts from the skeleton, shrinks each with FindDrawn to what is visible,
 * and lets Arrange find places for the different areas. It then copies the pixels and writes down
 * where each part was and where it is now. The file must hold the picture with its parts still at
 * their cells when this begins, since the result overwrites it.
 */
#include <array>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>

#include "tools/pagemaker/Sheet.h"

/// Moves the parts of a skeleton's picture together and leaves out all that is empty, in place:
///
///     partcutter PICTURE.png NAME.skeleton.json
///
/// PICTURE.parts tells the game where each has gone.
namespace {

using Json = nlohmann::ordered_json;

constexpr int MARGIN = 2;  // clear pixels around each part

/// In pixels.
struct Area {
    int left = 0;
    int top = 0;
    int right = 0;
    int bottom = 0;

    // Lets an Area be the key of a map, by which Cut finds parts that show the same.
    auto operator<=>(const Area&) const = default;
};

// Counts on four bytes for each pixel with alpha last, as LoadPicture delivers them. Rows lie
// pitch bytes apart, which can be more than their pixels take.
uint8_t AlphaAt(const SDL_Surface& surface, int x, int y) {
    return static_cast<const uint8_t*>(surface.pixels)[y * surface.pitch + 4 * x + 3];
}

// What is drawn inside a cell, with a clear edge as far as there is room for one.
Area FindDrawn(const SDL_Surface& surface, const std::array<float, 4>& cell, float scale) {
    // From the units of the skeleton to pixels, kept inside the picture. At a scale of 0.5, a cell
    // at 100 that is 40 wide covers the pixels from 50 up to 70.
    const auto pixel = [&](float place, int end) {
        return std::clamp(static_cast<int>(std::lround(place * scale)), 0, end);
    };
    const Area whole{pixel(cell[0], surface.w), pixel(cell[1], surface.h),
                     pixel(cell[0] + cell[2], surface.w), pixel(cell[1] + cell[3], surface.h)};
    // Inside out at first, so that the first visible pixel sets all four sides.
    Area drawn{whole.right, whole.bottom, whole.left, whole.top};
    for (int y = whole.top; y < whole.bottom; ++y) {
        for (int x = whole.left; x < whole.right; ++x) {
            if (AlphaAt(surface, x, y) > 0) {
                // Right and bottom are exclusive: a lone pixel at x = 10 gives 9 to 12, which is
                // itself and a clear one on either side.
                drawn = {std::min(drawn.left, x - 1), std::min(drawn.top, y - 1),
                         std::max(drawn.right, x + 2), std::max(drawn.bottom, y + 2)};
            }
        }
    }
    // Still inside out, so nothing was visible. The part keeps an area of no size, and its piece
    // is just the margins.
    if (drawn.left > drawn.right) {
        return {whole.left, whole.top, whole.left, whole.top};
    }
    // The clear edge must not reach into a neighbouring cell.
    return {std::max(drawn.left, whole.left), std::max(drawn.top, whole.top),
            std::min(drawn.right, whole.right), std::min(drawn.bottom, whole.bottom)};
}

Json ReadParts(const std::string& skeletonFile, const std::string& page) {
    std::ifstream file(skeletonFile);
    const Json skeleton = Json::parse(file, nullptr, true, true);
    for (const Json& skin : skeleton.at("skins")) {
        if (skin.value("page", "") == page) {
            return skeleton.at("sheets").at(skin.at("sheet").get<std::string>()).at("parts");
        }
    }
    return Json::object();  // drawn already, but no skin wears it yet
}

void Cut(const std::string& file, const std::string& skeleton) {
    const std::filesystem::path path(file);
    const std::filesystem::path partsFile = std::filesystem::path(path).replace_extension(".parts");
    // Goes first, so that no old places remain if there turns out to be nothing to cut or
    // something fails.
    std::filesystem::remove(partsFile);
    const auto scale =
        ReadNotes(std::filesystem::path(path).replace_extension(".notes")).value("scale", 1.0f);
    const Surface picture = LoadPicture(file);

    std::map<std::string, Area> parts;
    std::map<Area, size_t> pieceOf;  // some parts show the same
    std::vector<Piece> pieces;
    const Json cells = ReadParts(skeleton, path.stem());
    for (const auto& [name, part] : cells.items()) {
        const Area drawn = FindDrawn(*picture, part.at("cell"), scale);
        parts[name] = drawn;
        // The index is taken before the piece is added and so is that of the new piece. An area
        // seen before adds none.
        if (pieceOf.emplace(drawn, pieces.size()).second) {
            pieces.push_back({drawn.right - drawn.left + 2 * MARGIN, drawn.bottom - drawn.top + 2 * MARGIN});
        }
    }
    if (parts.empty()) {
        return;
    }

    const SheetSize size = Arrange(pieces);
    const Surface sheet = MakeSurface(size.width, size.height);
    // Copies colour and alpha as they are. Blending onto the empty sheet would darken
    // half-transparent pixels: a red of 200 at alpha 128 would become about 100.
    SDL_SetSurfaceBlendMode(picture.get(), SDL_BLENDMODE_NONE);
    for (const auto& [area, i] : pieceOf) {
        const SDL_Rect from{area.left, area.top, area.right - area.left, area.bottom - area.top};
        SDL_Rect to{pieces[i].x + MARGIN, pieces[i].y + MARGIN, from.w, from.h};
        SDL_BlitSurface(picture.get(), &from, sheet.get(), &to);
    }
    Json notes{{"size", {size.width, size.height}}};
    for (const auto& [name, area] : parts) {
        const Piece& piece = pieces[pieceOf.at(area)];
        const auto width = static_cast<float>(area.right - area.left);
        const auto height = static_cast<float>(area.bottom - area.top);
        // "drawn" is in the units of the skeleton's cells, hence divided by the scale, while
        // "place" is in pixels of the new sheet.
        notes["parts"][name] = {
            {"drawn", {area.left / scale, area.top / scale, width / scale, height / scale}},
            {"place", {piece.x + MARGIN, piece.y + MARGIN, width, height}}};
    }
    // Saved before the notes, so that a failure here leaves no places for a sheet that was not
    // written.
    SavePicture(*sheet, file);
    std::ofstream(partsFile) << notes << "\n";
}

}  // namespace

int main(int count, char** words) {
    try {
        if (count != 3) {
            throw std::runtime_error("partcutter PICTURE.png NAME.skeleton.json");
        }
        Cut(words[1], words[2]);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "partcutter: " << words[1] << ": " << error.what() << "\n";
        return 1;
    }
}
