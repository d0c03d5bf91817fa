#include <SDL_image.h>

#include <algorithm>
#include <fstream>
#include <iostream>
#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>
#include <vector>

/// Puts pictures on one page, so that the game draws them in one go:
///
///     pagemaker DRAWN CONTENT PAGE PICTURE...
///
/// The pictures are PNG files of the folder DRAWN, named without their ending. The page becomes a PNG of the
/// folder CONTENT, and the notes of each picture there tell where on the page it lies.
namespace {

constexpr int LARGEST_PAGE = 4096;  // that every phone can show
constexpr int MARGIN = 4;           // around each picture, in the colours of its edge

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

struct Picture {
    std::string name;
    Surface surface;
    int x = 0;
    int y = 0;

    int Width() const { return surface->w + 2 * MARGIN; }
    int Height() const { return surface->h + 2 * MARGIN; }
};

Surface Load(const std::string& file) {
    const Surface loaded(IMG_Load(file.c_str()), SDL_FreeSurface);
    if (!loaded) {
        throw std::runtime_error(file + ": " + IMG_GetError());
    }
    return {SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface};
}

// In rows from the top, the tall ones first. Gives the height that they need.
int Arrange(std::vector<Picture>& pictures, int width) {
    int x = 0;
    int top = 0;
    int rowHeight = 0;
    for (Picture& each : pictures) {
        if (x + each.Width() > width) {
            x = 0;
            top += std::exchange(rowHeight, 0);
        }
        each.x = x + MARGIN;
        each.y = top + MARGIN;
        x += each.Width();
        rowHeight = std::max(rowHeight, each.Height());
    }
    return top + rowHeight;
}

// The width that leaves the smallest page.
int FindWidth(std::vector<Picture>& pictures) {
    const int widest = std::ranges::max_element(pictures, {}, &Picture::Width)->Width();
    int best = 0;
    for (int width = widest; width <= LARGEST_PAGE; width += 16) {
        const int height = Arrange(pictures, width);
        if (height <= LARGEST_PAGE && (best == 0 || width * height < best * Arrange(pictures, best))) {
            best = width;
        }
    }
    if (best == 0) {
        throw std::runtime_error("these pictures do not fit on one page");
    }
    return best;
}

void Copy(const Picture& picture, SDL_Surface& page) {
    const SDL_Surface& from = *picture.surface;
    for (int y = -MARGIN; y < from.h + MARGIN; ++y) {
        const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(from.pixels) +
                                                            std::clamp(y, 0, from.h - 1) * from.pitch);
        auto* to =
            reinterpret_cast<uint32_t*>(static_cast<uint8_t*>(page.pixels) + (picture.y + y) * page.pitch) +
            picture.x;
        for (int x = -MARGIN; x < from.w + MARGIN; ++x) {
            to[x] = row[std::clamp(x, 0, from.w - 1)];
        }
    }
}

void WriteNotes(const Picture& picture, const std::string& drawn, const std::string& content,
                const std::string& page) {
    nlohmann::ordered_json notes = nlohmann::ordered_json::object();
    if (std::ifstream old(drawn + "/" + picture.name + ".notes"); old) {
        notes = nlohmann::ordered_json::parse(old);
    }
    notes["page"] = page;
    notes["place"] = {picture.x, picture.y, picture.surface->w, picture.surface->h};
    std::ofstream(content + "/" + picture.name + ".notes") << notes << "\n";
}

void MakePage(const std::string& drawn, const std::string& content, const std::string& page,
              const std::vector<std::string>& names) {
    std::vector<Picture> pictures;
    for (const std::string& name : names) {
        pictures.push_back({name, Load(drawn + "/" + name + ".png")});
    }
    std::ranges::stable_sort(pictures, std::greater(), &Picture::Height);
    const int width = FindWidth(pictures);
    const int height = Arrange(pictures, width);
    const Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32),
                        SDL_FreeSurface);
    for (const Picture& each : pictures) {
        Copy(each, *sheet);
        WriteNotes(each, drawn, content, page);
    }
    if (IMG_SavePNG(sheet.get(), (content + "/" + page + ".png").c_str()) != 0) {
        throw std::runtime_error(page + ": " + IMG_GetError());
    }
}

}  // namespace

int main(int count, char** words) {
    try {
        const std::vector<std::string> arguments(words + 1, words + count);
        if (arguments.size() < 4) {
            throw std::runtime_error("pagemaker DRAWN CONTENT PAGE PICTURE...");
        }
        MakePage(arguments[0], arguments[1], arguments[2], {arguments.begin() + 3, arguments.end()});
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "pagemaker: " << error.what() << "\n";
        return 1;
    }
}
