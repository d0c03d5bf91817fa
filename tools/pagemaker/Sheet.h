#pragma once

#include <SDL_image.h>

#include <memory>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

/// What the tools share that put many pictures into one.

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Surface MakeSurface(int width, int height);
/// Red, green, blue and alpha in a byte each. Throws when there is no such picture.
Surface LoadPicture(const std::string& file);
void SavePicture(SDL_Surface& surface, const std::string& file);

/// What the build wrote down about a picture (PictureNotes of the engine); empty when there is nothing.
nlohmann::ordered_json ReadNotes(const std::string& file);

/// Something that wants a place of its own on a sheet.
struct Piece {
    int width = 0;
    int height = 0;
    int x = 0;  // of its upper left corner
    int y = 0;
};

struct SheetSize {
    int width = 0;
    int height = 0;
};

/// Finds a place for each, and the smallest sheet for all.
SheetSize Arrange(std::vector<Piece>& pieces);
