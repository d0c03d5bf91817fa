#pragma once

#include <string>

/// What people copy and paste. Without a window the game keeps it to itself.
namespace engine::Clipboard {

void SetText(const std::string& text);
std::string Text();

}  // namespace engine::Clipboard
