/*
 * Loads and saves pictures as RGBA surfaces, and packs rectangles onto one sheet. Arrange orders
 * the pieces by height and tries one width after another; for each, Stack lays them over a skyline
 * that holds the height used so far in each column of STEP pixels. The places go into the pieces
 * themselves, so each call of Stack replaces those of the call before.
 */
#include "tools/pagemaker/Sheet.h"

#include <algorithm>
#include <fstream>
#include <numeric>
#include <stdexcept>

namespace {

constexpr int LARGEST = 4096;  // that every phone can show
constexpr int STEP = 4;        // places are multiples of it, which makes the search short

int StepsFor(int length) {
    return (length + STEP - 1) / STEP;
}

// Each takes the lowest free place above those before it. Gives the height that they need.
int Stack(std::vector<Piece>& pieces, const std::vector<size_t>& order, int width) {
    std::vector<int> skyline(static_cast<size_t>(StepsFor(width)));
    for (const size_t i : order) {
        Piece& piece = pieces[i];
        const auto steps = StepsFor(piece.width);
        auto best = skyline.end();
        int lowest = 0;
        for (auto from = skyline.begin(); skyline.end() - from >= steps; ++from) {
            // Starting here instead of one column to the left trades that column for another on
            // the right. With both equally high, the top can't get lower.
            if (from != skyline.begin() && from[0] == from[-1]) {
                continue;
            }
            const int top = *std::max_element(from, from + steps);
            if (best == skyline.end() || top < lowest) {
                best = from;
                lowest = top;
            }
        }
        // There is a best place only if the piece is no wider than the sheet; Arrange sees to that
        // by starting at the widest.
        piece.x = static_cast<int>(best - skyline.begin()) * STEP;
        piece.y = lowest;
        // Gaps under the piece are given up. Its height is rounded up, so 10 pixels raise the
        // skyline by 12.
        std::fill(best, best + steps, lowest + StepsFor(piece.height) * STEP);
    }
    return *std::ranges::max_element(skyline);
}

}  // namespace

Surface MakeSurface(int width, int height) {
    return {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface};
}

Surface LoadPicture(const std::string& file) {
    const Surface loaded(IMG_Load(file.c_str()), SDL_FreeSurface);
    if (!loaded) {
        throw std::runtime_error(file + ": " + IMG_GetError());
    }
    return {SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface};
}

void SavePicture(SDL_Surface& surface, const std::string& file) {
    if (IMG_SavePNG(&surface, file.c_str()) != 0) {
        throw std::runtime_error(file + ": " + IMG_GetError());
    }
}

nlohmann::ordered_json ReadNotes(const std::string& file) {
    std::ifstream notes(file);
    return notes ? nlohmann::ordered_json::parse(notes) : nlohmann::ordered_json::object();
}

SheetSize Arrange(std::vector<Piece>& pieces) {
    std::vector<size_t> order(pieces.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, std::greater(), [&](size_t i) { return pieces[i].height; });
    // Needs at least one piece.
    const int widest = std::ranges::max_element(pieces, {}, &Piece::width)->width;
    SheetSize best;
    // A widest piece of 50 gives the widths 52, 68, 84 and so on. Of equally small sheets the
    // narrowest stays.
    for (int width = StepsFor(widest) * STEP; width <= LARGEST; width += 4 * STEP) {
        const int height = Stack(pieces, order, width);
        if (height <= LARGEST && (best.width == 0 || width * height < best.width * best.height)) {
            best = {width, height};
        }
    }
    if (best.width == 0) {
        throw std::runtime_error("these pictures do not fit on one page");
    }
    // The pieces hold the places of the last width tried, so the best one is laid out again.
    Stack(pieces, order, best.width);
    return best;
}
