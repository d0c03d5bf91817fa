#pragma once

#include <memory>

#include "engine/draw/Texture.h"

/// Textures that the letters of all fonts share. Another one is begun when the last is full.
namespace engine::GlyphPages {

/// A free place on a page.
struct Place {
    Texture* page;
    int x, y;
};
Place Reserve(int width, int height);

/// Pixels along each side of a page.
inline constexpr float PAGE_SIZE = 1024;

}  // namespace engine::GlyphPages
