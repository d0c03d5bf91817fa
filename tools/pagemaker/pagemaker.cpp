#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "tools/pagemaker/Sheet.h"

/// Puts pictures on one page, so that the game draws them in one go:
///
///     pagemaker [--copies] DRAWN CONTENT PAGE PICTURE...
///
/// The pictures are PNG files of the folder DRAWN, named without their ending. The page becomes a PNG of the
/// folder CONTENT, and the notes of each picture there tell where on the page it lies. Those of copies lie in
/// a folder with the page's name, so that the picture itself stays as it is.
namespace {

constexpr int MARGIN = 4;  // around each picture, in the colours of its edge

void Copy(const SDL_Surface& from, const Piece& piece, SDL_Surface& page) {
    for (int y = -MARGIN; y < from.h + MARGIN; ++y) {
        const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(from.pixels) +
                                                            std::clamp(y, 0, from.h - 1) * from.pitch);
        auto* to = reinterpret_cast<uint32_t*>(static_cast<uint8_t*>(page.pixels) +
                                               (piece.y + MARGIN + y) * page.pitch) +
                   piece.x + MARGIN;
        for (int x = -MARGIN; x < from.w + MARGIN; ++x) {
            to[x] = row[std::clamp(x, 0, from.w - 1)];
        }
    }
}

void MakePage(const std::string& drawn, const std::string& content, const std::string& page,
              const std::vector<std::string>& names, bool areCopies) {
    std::vector<Surface> pictures;
    std::vector<Piece> pieces;
    for (const std::string& name : names) {
        pictures.push_back(LoadPicture(drawn + "/" + name + ".png"));
        pieces.push_back({pictures.back()->w + 2 * MARGIN, pictures.back()->h + 2 * MARGIN});
    }
    const SheetSize size = Arrange(pieces);
    if (areCopies) {
        std::filesystem::remove_all(content + "/" + page);  // it may have held others before
    }
    const Surface sheet = MakeSurface(size.width, size.height);
    for (size_t i = 0; i < names.size(); ++i) {
        Copy(*pictures[i], pieces[i], *sheet);
        nlohmann::ordered_json notes = ReadNotes(drawn + "/" + names[i] + ".notes");
        notes["page"] = page;
        notes["place"] = {pieces[i].x + MARGIN, pieces[i].y + MARGIN, pictures[i]->w, pictures[i]->h};
        const std::filesystem::path file =
            content + (areCopies ? "/" + page : "") + "/" + names[i] + ".notes";
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << notes << "\n";
        const std::string parts = names[i] + ".parts";
        if (!areCopies && std::filesystem::exists(drawn + "/" + parts)) {
            std::filesystem::copy_file(drawn + "/" + parts, content + "/" + parts,
                                       std::filesystem::copy_options::overwrite_existing);
        }
    }
    SavePicture(*sheet, content + "/" + page + ".png");
}

}  // namespace

int main(int count, char** words) {
    try {
        std::vector<std::string> arguments(words + 1, words + count);
        const bool areCopies = std::erase(arguments, "--copies") > 0;
        if (arguments.size() < 4) {
            throw std::runtime_error("pagemaker [--copies] DRAWN CONTENT PAGE PICTURE...");
        }
        MakePage(arguments[0], arguments[1], arguments[2], {arguments.begin() + 3, arguments.end()},
                 areCopies);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "pagemaker: " << error.what() << "\n";
        return 1;
    }
}
