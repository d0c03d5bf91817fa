#pragma once

#include <string>

namespace Playthrough {

/// Keeps what a long play looks like: a picture every other second, named by the seconds that have passed on
/// the game's clock.
namespace Film {

/// Before the game starts, or it reads no pictures.
void Start(const std::string& folder);

/// The driver calls it after each frame.
void AddFrame();

}  // namespace Film

}  // namespace Playthrough
